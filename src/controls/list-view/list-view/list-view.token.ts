import { InjectionToken, Signal } from '@angular/core';

/** What rows ask of the list around them. */
export const LIST_VIEW = new InjectionToken<{ readonly useInverseFontColor: Signal<boolean> }>(
  'LIST_VIEW',
);
