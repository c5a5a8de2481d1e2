import { InjectionToken } from '@angular/core';

/**
 * Stands for the screen or dialog that a component belongs to: an object of its own for each view
 * that a navigation stack, the tab bar or the modal service creates. Only its identity counts.
 */
export const VIEW = new InjectionToken<object>('VIEW', {
  providedIn: 'root',
  factory: () => ({}),
});
