import { nativeLib } from '@hb/platform';
import { globals } from '../storage/global-settings';

/** For a screen that has just been drawn, and that the native login may still cover. */
export function closeLoginView(): void {
  setTimeout(() => nativeLib.closeLoginView(), globals.loginViewHideTimeMs);
}
