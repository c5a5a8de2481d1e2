import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { isAndroid, isIos, nativeLib } from '@hb/platform';

/** Shows the app light or dark, as the device wants it. */
@Injectable({ providedIn: 'root' })
export class ColorModeService {
  private readonly body = inject(DOCUMENT).body;
  private readonly prefersDark = matchMedia('(prefers-color-scheme: dark)');

  initialize(): void {
    this.prefersDark.addEventListener('change', () => this.setColorMode());
    this.setColorMode();
  }

  setColorMode(): void {
    if (isAndroid()) {
      // Its web view does not know the system's choice.
      nativeLib.isDarkModeEnabled().then(
        (isDark) => this.setDark(isDark),
        (error) => Logger.log(LogLevel.ERROR, 'ColorModeService', 'isDarkModeEnabled error', error),
      );
      return;
    }
    const isDark = this.prefersDark.matches;
    this.setDark(isDark);
    if (isIos()) nativeLib.setStatusBarColor(isDark ? '#292929' : '#FFFFFF');
  }

  private setDark(isDark: boolean): void {
    this.body.classList.toggle('dark', isDark);
  }
}
