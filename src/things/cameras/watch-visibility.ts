import { inject } from '@angular/core';
import {
  combineLatest,
  distinctUntilChanged,
  fromEvent,
  map,
  type Observable,
  of,
  startWith,
} from 'rxjs';
import { ModalService } from '@hb/base-ui/overlays';

/**
 * Tells whether a camera's view can be seen: its page is not covered, no dialog lies above it, and the
 * app is in front. A stream, since signals of covered pages are not read.
 */
export function injectVisibilityWatch() {
  const modalService = inject(ModalService);
  const isInFront$ = fromEvent(document, 'visibilitychange').pipe(
    startWith(null),
    map(() => !document.hidden),
  );
  return (pageVisible$: Observable<boolean> | null, isInDialog: boolean): Observable<boolean> => {
    const dialogsBelow = isInDialog ? modalService.modalStackCount : 0;
    const isUncovered$ = modalService.modalStackCountStream.pipe(
      map((dialogs) => dialogs <= dialogsBelow),
    );
    return combineLatest([pageVisible$ ?? of(true), isUncovered$, isInFront$]).pipe(
      map((conditions) => conditions.every(Boolean)),
      distinctUntilChanged(),
    );
  };
}
