import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BaseView, NavigationComponent, NavigationService } from '@hb/base-ui/navigation';
import { ModalContainerComponent, ModalService } from '@hb/base-ui/overlays';
import { OutletModalComponent } from './outlet-modal.component';

@Component({ template: `{{ title() }}` })
class TestScreen extends BaseView {
  readonly title = input<string | null>('untitled');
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
    await vi.waitFor(() => expect(page.querySelector('ng-component')).not.toBeNull());
    return modal;
  }

  it('shows a screen directly, and leaves the screen below current', async () => {
    await open(false, 'Wizard');
    expect(page.textContent).toContain('Wizard');
    expect(page.querySelector('hbb-navigation')).toBeNull();
    expect(navigation.currentView()).toBeUndefined();
  });

  it('makes the screen on its own stack current until it closes', async () => {
    const below = {} as BaseView;
    navigation.currentView.set(below);
    await open(true, null);
    expect(page.textContent).toContain('untitled');
    const screen = navigation.currentView() as TestScreen;
    screen.parentModal?.close();
    expect(navigation.currentView()).toBe(below);
    expect(page.querySelector('hbc-outlet-modal')).toBeNull();

    const later = {} as BaseView;
    navigation.currentView.set(later);
    screen.parentModal?.close();
    expect(navigation.currentView()).toBe(later);
  });

  it('leaves the screen below current that took the place of a removed one', async () => {
    const stack = TestBed.createComponent(NavigationComponent).componentInstance;
    const overview = await stack.pushComponent(TestScreen);
    const removed = await stack.pushComponent(TestScreen);
    const modal = await open(false, 'Remove');
    stack.deleteComponent(removed);
    modal.close();
    expect(navigation.currentView()).toBe(overview);
  });
});
