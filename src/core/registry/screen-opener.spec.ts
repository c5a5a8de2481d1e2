/*
 * Drives the opener against a real navigation stack and real modal and toast services, with only
 * the loading of code mocked. Each test starts with one page on the stack and an empty registry
 * cache, so the first opening has to load.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { BaseView, NavigationComponent } from '@hb/base-ui/navigation';
import { ModalContainerComponent, ModalService, ToastService } from '@hb/base-ui/overlays';
import { Logger } from '@hb/base-ui/util';
import { provideLazyComponents } from './provide-components';
import { MenuRegistryService } from './registries';
import { ScreenOpener } from './screen-opener';

@Component({
  selector: 'hb-test-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
class PageComponent extends BaseView {}

describe('ScreenOpener', () => {
  // Shared by the tests, but a new injector in each makes the registry ask it again.
  const load = vi.fn(async () => ({ PageComponent }));
  let opener: ScreenOpener;
  let stack: NavigationComponent;

  beforeEach(async () => {
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        provideLazyComponents(MenuRegistryService, { PageComponent: load }),
      ],
    });
    opener = TestBed.inject(ScreenOpener);
    await TestBed.createComponent(ModalContainerComponent).whenStable();
    stack = TestBed.createComponent(NavigationComponent).componentInstance;
    await stack.pushComponent(PageComponent);
  });

  const openPage = () => opener.openPage(stack, MenuRegistryService, 'PageComponent');
  const openDialog = () => opener.openDialog(MenuRegistryService, 'PageComponent');

  it('opens one page for quick taps, then another one from there', async () => {
    // Both taps remember the same top page and wait for the same code. Whichever is first pushes;
    // the other then finds an animation running or a different page on top, and gives up.
    const first = openPage();
    void openPage();
    await vi.waitFor(() => expect(stack.animationInProgress()).toBe(true));
    // This tap comes while the page slides in, so the check for a running animation has to stop
    // it.
    void openPage();
    await first;
    expect(stack.viewStack()).toHaveLength(2);
    // With the animation over, the same name may be opened again: the stack goes from 2 pages to
    // 3.
    await openPage();
    expect(stack.viewStack()).toHaveLength(3);
  });

  it('opens one dialog for quick taps', async () => {
    // Both calls count 0 open dialogs before loading. The first creates one, so the second sees 1
    // > 0 and stops.
    await Promise.all([openDialog(), openDialog()]);
    expect(TestBed.inject(ModalService).modalStackCount).toBe(1);
  });

  it('says so when the code cannot be loaded, and tries again next time', async () => {
    vi.spyOn(Logger, 'log').mockReturnValue();
    // Only one load fails: the first try leaves a toast and a stack of 1, the second brings it to
    // 2.
    load.mockRejectedValueOnce(new Error('offline'));
    await openPage();
    expect(TestBed.inject(ToastService).toasts()).toHaveLength(1);
    expect(stack.viewStack()).toHaveLength(1);
    await openPage();
    expect(stack.viewStack()).toHaveLength(2);
  });
});
