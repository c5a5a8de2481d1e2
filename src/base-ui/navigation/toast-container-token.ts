import { InjectionToken, Type } from '@angular/core';

/**
 * The component in which a stack shows toasts. The app provides it, for overlays import this
 * folder.
 */
export const TOAST_CONTAINER = new InjectionToken<Type<unknown> | undefined>('TOAST_CONTAINER', {
  providedIn: 'root',
  factory: () => undefined,
});
