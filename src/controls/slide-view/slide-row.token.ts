import { InjectionToken } from '@angular/core';

/** What a slide asks of the slide view around it. */
export interface SlideRow {
  /** How many pages the slide stands away from its own place. */
  offsetOf(slide: object): number;
  isCurrent(slide: object): boolean;
}

export const SLIDE_ROW = new InjectionToken<SlideRow>('SLIDE_ROW');
