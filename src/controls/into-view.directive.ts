import { afterNextRender, Directive, ElementRef, inject } from '@angular/core';

/** Scrolls an element that appears into view, as far as it is not: a panel may open below the edge. */
@Directive({ selector: '[hbcIntoView]' })
export class IntoViewDirective {
  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => host.scrollIntoView({ block: 'nearest' }));
  }
}
