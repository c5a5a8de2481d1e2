import { inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { fromEvent, interval, map, merge } from 'rxjs';
import { WindowService } from './window.service';

const MINUTE = 60_000;

/** The time for all that grows old on the screen, so that nothing there needs a timer of its own. */
@Injectable({ providedIn: 'root' })
export class ClockService {
  private readonly document = inject(WindowService).nativeWindow.document;

  /** In milliseconds. It goes on every minute, and when the app comes back to the front. */
  readonly now = toSignal(
    merge(interval(MINUTE), fromEvent(this.document, 'visibilitychange')).pipe(
      map(() => Date.now()),
    ),
    { initialValue: Date.now() },
  );
}
