/*
 * Drives the tab bar with three pages of one test type, each of which pushes a root screen onto
 * its own stack when it initialises. `createTabbar` registers the pages, selects the first and
 * then records what the service publishes, so `published` holds later changes only. The tests
 * compare shown pages, the current screen and object identity to tell a kept page from a replaced
 * one.
 */
import { ChangeDetectionStrategy, Component, OnInit, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BaseView } from '../base-view';
import { NavigationService } from '../navigation.service';
import { NavigationComponent } from '../stack/navigation.component';
import { TabPageBase, TabPageDescriptor } from './tab-page-base';
import { TabbarComponent } from './tabbar.component';
import { TabbarService } from './tabbar.service';

@Component({
  selector: 'hbb-test-root',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `root screen`,
})
class RootScreenComponent extends BaseView {
  /**
   * A mock in place of the hook, so that a test can count how often the screen is told that it
   * appears.
   */
  override readonly onViewAppearStarts = vi.fn();
}

@Component({
  selector: 'hbb-test-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NavigationComponent],
  template: `<hbb-navigation />`,
})
class TestPageComponent extends TabPageBase implements OnInit {
  readonly tabPage = signal<TabPageDescriptor>({ title: 'Tab', icon: '#tab', disabled: false });
  /**
   * Decides per page which way a tap on the selected tab goes: true replaces the page, false calls
   * `substitute`.
   */
  readonly resettable = signal(true);
  readonly substitute = vi.fn();

  ngOnInit(): void {
    // Runs with the first change detection of the page, not with its creation. An untouched tab
    // therefore has an empty stack.
    void this.navigationRef().pushComponent(RootScreenComponent);
  }

  override allowTabReset(): boolean {
    return this.resettable();
  }

  override tabResetSubstitute(): void {
    this.substitute();
  }
}

describe('TabbarComponent', () => {
  async function createTabbar() {
    const fixture = TestBed.createComponent(TabbarComponent);
    const element: HTMLElement = fixture.nativeElement;
    const tabbar = fixture.componentInstance;
    tabbar.registerComponents([TestPageComponent, TestPageComponent, TestPageComponent]);
    tabbar.setActiveTabPage(0);
    await fixture.whenStable();
    const published: TabPageBase[] = [];
    // The subject replays nothing, so a late subscriber hears of later selections only.
    TestBed.inject(TabbarService).currentTabPage$.subscribe((page) => published.push(page));
    const page = (position: number) => tabbar.tabPages()[position].instance as TestPageComponent;
    return {
      tabbar,
      published,
      page,
      root: (position: number) => page(position).navigationRef().peekViewStack()!,
      /** The positions of the pages that can be seen. */
      shown: () => [0, 1, 2].filter((tab) => page(tab).elementRef.nativeElement.offsetParent),
      tap: async (position: number) => {
        element.querySelectorAll<HTMLElement>('nav button')[position].click();
        await fixture.whenStable();
      },
    };
  }
  const currentView = () => TestBed.inject(NavigationService).currentView();

  it('initialises a page when it is first selected, and keeps its screens', async () => {
    const { tap, page, root, shown, published } = await createTabbar();
    const firstRoot = root(0);
    expect(page(1).navigationRef().viewStack()).toEqual([]);

    await tap(1);
    expect(shown()).toEqual([1]);
    expect(currentView()).toBe(root(1));
    // Publishing the page finds its stack still empty and tells no screen. The root is pushed
    // afterwards and must hear of its appearance exactly once.
    expect(root(1).onViewAppearStarts).toHaveBeenCalledOnce();
    expect(firstRoot.visible()).toBe(false);

    await tap(0);
    expect(root(0)).toBe(firstRoot);
    expect(currentView()).toBe(firstRoot);
    expect(firstRoot.visible()).toBe(true);
    expect(published).toEqual([page(1), page(0)]);
  });

  it('lets a tab change out of sight, without the back action or a word of appearing', async () => {
    const { tap, page, root } = await createTabbar();
    await tap(1);
    // Tab 1 is selected, so this push happens on a hidden page. It must change neither the current
    // view nor make the new screen visible.
    await page(0).navigationRef().pushComponent(RootScreenComponent);
    expect(currentView()).toBe(root(1));
    expect(root(0).visible()).toBe(false);
    await tap(0);
    expect(currentView()).toBe(root(0));
    expect(root(0).visible()).toBe(true);
  });

  it('starts the selected tab afresh on a tap, or lets its page decide otherwise', async () => {
    const { tap, page, root, shown, published } = await createTabbar();
    const [firstPage, firstRoot] = [page(0), root(0)];
    await tap(0);
    // `page(0)` is read after the tap, so it is the fresh page. A reset publishes that one
    // although the position stays the same.
    expect(published).toEqual([page(0)]);
    expect(page(0)).not.toBe(firstPage);
    expect(currentView()).toBe(root(0));
    expect(root(0)).not.toBe(firstRoot);
    expect(shown()).toEqual([0]);

    page(0).resettable.set(false);
    await tap(0);
    expect(page(0).substitute).toHaveBeenCalledOnce();
    // The count is still 1 from the reset before: the substitute path publishes nothing.
    expect(published).toHaveLength(1);
  });

  it('still shows the old tab when one goes back to it during the slide', async () => {
    const { tabbar, shown } = await createTabbar();
    tabbar.setActiveTabPage(1, true);
    // Checked without waiting, as both pages have to be shown while one slides over the other.
    expect(shown()).toEqual([0, 1]);
    await new Promise((resolve) => setTimeout(resolve, 150));
    tabbar.setActiveTabPage(0, true);
    // When the first slide ends, its clean-up goes by the tab selected by then, 0, and not by the
    // one it started for. Otherwise it would hide the page the user went back to.
    await vi.waitFor(() => expect(shown()).toEqual([0]));
  });

  it('ignores disabled tabs and positions without a tab', async () => {
    const { tabbar, shown, published } = await createTabbar();
    tabbar.setTabDisabled(1, true);
    // Position 1 is disabled, 3 and -1 find no page, and null is turned away as well. Each call
    // returns before the selection changes.
    for (const position of [1, 3, -1, null]) tabbar.setActiveTabPage(position);
    expect(shown()).toEqual([0]);
    expect(published).toEqual([]);
  });

  it('starts from nothing after it was cleared', async () => {
    const { tabbar, tap, root, shown, published } = await createTabbar();
    const firstRoot = root(0);
    tabbar.clearComponents();
    expect(tabbar.selectedIndex()).toBe(-1);
    // Registering works again only because clearing emptied the list; with pages present the call
    // would do nothing.
    tabbar.registerComponents([TestPageComponent, TestPageComponent, TestPageComponent]);
    expect(shown()).toEqual([]);
    tabbar.setActiveTabPage(0);
    // After clearing, the selection starts from -1, and a first selection shows its page without
    // publishing it.
    expect(published).toEqual([]);
    expect(root(0)).not.toBe(firstRoot);
    await tap(1);
    expect(shown()).toEqual([1]);
  });
});
