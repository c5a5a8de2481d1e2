/*
 * Opens screens in an outlet modal, with and without a navigation stack of its own, and checks
 * which view the navigation service calls current. The second test stacks up further pages, a
 * second home and another modal, then removes them one by one to see the current view fall back
 * correctly.
 */
import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BaseView, NavigationComponent, NavigationService } from '@hb/base-ui/navigation';
import { ModalContainerComponent, ModalService } from '@hb/base-ui/overlays';
import { OutletModalComponent } from './outlet-modal.component';

@Component({ template: `{{ title() }}` })
class TestScreen extends BaseView {
  /**
   * The second test passes null as the title and still expects this default on the page.
   */
  readonly title = input<string | null>('untitled');
  /**
   * Not an input, but a plain property that the modal fills with itself through the params.
   */
  parentModal?: OutletModalComponent;
}

describe('OutletModalComponent', () => {
  let page: HTMLElement;
  let navigation: NavigationService;

  beforeEach(async () => {
    const fixture = TestBed.createComponent(ModalContainerComponent);
    await fixture.whenStable();
    page = fixture.nativeElement;
    navigation = TestBed.inject(NavigationService);
  });

  async function open(hasNavigation: boolean, title: string | null) {
    const modal = TestBed.inject(ModalService).create(OutletModalComponent, {
      componentType: TestScreen,
      params: { title },
      hasNavigation,
    });
    // A component without a selector renders as ng-component. The wait is needed because the modal
    // does not await pushComponent when it puts the screen on its stack.
    await vi.waitFor(() => expect(page.querySelector('ng-component')).not.toBeNull());
    return modal;
  }

  it('shows a screen directly, and leaves the screen below current', async () => {
    await open(false, 'Wizard');
    expect(page.textContent).toContain('Wizard');
    expect(page.querySelector('hbb-navigation')).toBeNull();
    // Without a stack the screen is inserted straight into the outlet, so no view becomes current.
    expect(navigation.currentView()).toBeUndefined();
  });

  it('has the back action for its own stack until it closes, whatever opens beneath', async () => {
    const stack = TestBed.createComponent(NavigationComponent).componentInstance;
    await stack.pushComponent(TestScreen);
    await open(true, null);
    expect(page.textContent).toContain('untitled');
    const screen = navigation.currentView() as TestScreen;
    expect(screen.parentModal).toBeDefined();

    // A message may lead to another page, and a new login to another home.
    const news = await stack.pushComponent(TestScreen);
    const newHome = TestBed.createComponent(NavigationComponent);
    const home = await newHome.componentInstance.pushComponent(TestScreen);
    const notice = await open(false, 'Notice');
    // Three things have opened since: a page on the lower stack, a new home, and a modal without
    // navigation. None of them takes the place of the modal's screen.
    expect(navigation.currentView()).toBe(screen);
    notice.close();
    screen.parentModal!.close();
    expect(page.querySelector('hbc-outlet-modal')).toBeNull();
    // With the modal gone, the stack created last counts. Once that is destroyed too, the first
    // stack's top page, news, is current again.
    expect(navigation.currentView()).toBe(home);
    newHome.destroy();
    expect(navigation.currentView()).toBe(news);
  });
});
