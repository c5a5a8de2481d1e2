import { computed, inject, Injectable, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { fromEvent, map, Observable, startWith } from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { isNativeShell } from '@hb/platform';
import { WindowService } from './window.service';

/** Orientations by the names that the device knows. */
export enum ScreenOrientation {
  PORTRAIT = 'portrait',
  LANDSCAPE = 'landscape',
}

/** The types of the language leave `lock` out, since not every browser has it. */
type OrientationLock = Screen['orientation'] & { lock?(orientation: string): Promise<void> };

/** How the device is held, and whether it has room for a list and its detail side by side. */
@Injectable({ providedIn: 'root' })
export class OrientationService {
  private readonly window = inject(WindowService).nativeWindow;
  private maxSmartphoneWidth = 450;

  init(maxSmartphoneWidth: number): void {
    this.maxSmartphoneWidth = maxSmartphoneWidth;
  }

  /** Holds the screen in an orientation, in the native shell only. */
  lock(orientation: ScreenOrientation): void {
    this.nativeLock()
      ?.lock?.(orientation)
      .catch((error: unknown) =>
        Logger.log(LogLevel.WARNING, 'OrientationService', 'lock failed', error),
      );
  }

  lockDefaultOrientation(): void {
    this.lock(this.hasTabletSize() ? ScreenOrientation.LANDSCAPE : ScreenOrientation.PORTRAIT);
  }

  unlock(): void {
    this.nativeLock()?.unlock();
  }

  getOrientation(): ScreenOrientation {
    const { innerHeight, innerWidth, screen } = this.window;
    const isPortrait = isNativeShell()
      ? screen.orientation.type.startsWith(ScreenOrientation.PORTRAIT)
      : innerHeight > innerWidth;
    return isPortrait ? ScreenOrientation.PORTRAIT : ScreenOrientation.LANDSCAPE;
  }

  isPortrait(): boolean {
    return this.getOrientation() === ScreenOrientation.PORTRAIT;
  }

  isLandscape(): boolean {
    return this.getOrientation() === ScreenOrientation.LANDSCAPE;
  }

  hasTabletSize(): boolean {
    return Math.min(this.window.innerHeight, this.window.innerWidth) > this.maxSmartphoneWidth;
  }

  /** Whether a list and its detail stand side by side. A phone held sideways has room too. */
  isTabletMode(): boolean {
    return this.hasTabletSize() || this.isLandscape();
  }

  /**
   * As `isTabletMode`, for the life of a page. A page that began with room for both follows the
   * window. One that began without keeps its form when the device is turned. Call it where
   * `inject()` works.
   */
  followTabletMode(): Signal<boolean> {
    const beganWithRoom = this.isTabletMode();
    // Only the width counts, for the keyboard of a phone changes the height.
    const width = toSignal(
      fromEvent(this.window, 'resize').pipe(map(() => this.window.innerWidth)),
      { initialValue: this.window.innerWidth },
    );
    return computed(() => {
      width();
      return beganWithRoom && this.isTabletMode();
    });
  }

  /** The orientation now and after each turn of the device. */
  orientationChanged(): Observable<ScreenOrientation> {
    return fromEvent(this.window, 'orientationchange').pipe(
      startWith(null),
      map(() => this.getOrientation()),
    );
  }

  private nativeLock(): OrientationLock | undefined {
    return isNativeShell() ? this.window.screen.orientation : undefined;
  }
}
