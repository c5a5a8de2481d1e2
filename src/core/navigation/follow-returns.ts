import { DOCUMENT, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, fromEvent, merge, type Observable, skip } from 'rxjs';
import { GatewayStatusService } from '../store/gateway-status.service';

/**
 * Emits when what a page has loaded may be old: the gateway can be used again, or the app has come to
 * the front. Ends with the page that calls it, where `inject()` works.
 */
export function followReturns(): Observable<unknown> {
  const isUsable$ = inject(GatewayStatusService).onAllStatusValid();
  return merge(isUsable$.pipe(skip(1), filter(Boolean)), followFront()).pipe(takeUntilDestroyed());
}

/** Emits when the app has come to the front. Call it where `inject()` works. */
export function followFront(): Observable<unknown> {
  const document = inject(DOCUMENT);
  return fromEvent(document, 'visibilitychange').pipe(filter(() => !document.hidden));
}
