import { DestroyRef, effect, EnvironmentInjector, inject, untracked } from '@angular/core';
import type { BaseView } from '@hb/base-ui/navigation';

/**
 * Closes a page once somebody has deleted what it shows, also while other pages cover it. The page
 * beside a list stays until that of the next entry takes its place. Call it where `inject()` works.
 */
export function closeWithRecord(page: BaseView, isThere: () => boolean): void {
  const watching = effect(() => !isThere() && untracked(() => page.closePage()), {
    // An effect of the page itself would wait until the page shows again.
    injector: inject(EnvironmentInjector),
    manualCleanup: true,
  });
  inject(DestroyRef).onDestroy(() => watching.destroy());
}
