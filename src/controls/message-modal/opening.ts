import { DestroyRef, inject, Signal, signal } from '@angular/core';

/** How long the frame grows, as set in `_frame.scss`. */
const OPENING_IN_MS = 300;

/** Becomes true when the empty card of a dialog has grown and its content may appear. */
export function injectIsOpened(): Signal<boolean> {
  const isOpened = signal(false);
  const timer = setTimeout(() => isOpened.set(true), OPENING_IN_MS);
  inject(DestroyRef).onDestroy(() => clearTimeout(timer));
  return isOpened.asReadonly();
}
