import { DestroyRef, inject } from '@angular/core';
import { nativeLib } from '@hb/platform';
import { globals } from '../settings/global-settings';

/** For a new screen that the native login may still cover. A login that follows the screen stays. */
export function closeLoginView(): void {
  const timer = setTimeout(() => nativeLib.closeLoginView(), globals.loginViewHideTimeMs);
  inject(DestroyRef).onDestroy(() => clearTimeout(timer));
}
