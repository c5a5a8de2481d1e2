import { InjectionToken, Type } from '@angular/core';

/** The component in which a stack shows toasts. The overlays build on this folder, so the app names it. */
export const TOAST_CONTAINER = new InjectionToken<Type<unknown> | undefined>('TOAST_CONTAINER', {
  providedIn: 'root',
  factory: () => undefined,
});
