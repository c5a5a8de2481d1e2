import { afterNextRender, DestroyRef, Directive, ElementRef, inject, output } from '@angular/core';

/** On displays with fractional pixels a list stops just short of its end. */
const END_TOLERANCE = 2;

/**
 * Makes the element a scrolling list, and reports when it is at its end: time to load more. It also
 * reports while the rows do not fill the list, for then nothing scrolls. The rows have to stand in
 * one element, which is as high as they are.
 */
@Directive({
  selector: '[hbbInfiniteScroll]',
  host: { style: 'height: 100vh; overflow-y: scroll' },
})
export class InfiniteScrollDirective {
  readonly onScrolled = output<true>();

  constructor() {
    const list = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Not a host listener, for that would redraw the list in every frame of scrolling.
    const lookForEnd = () => {
      const rest = list.scrollHeight - list.clientHeight - list.scrollTop;
      if (rest <= END_TOLERANCE && list.clientHeight) this.onScrolled.emit(true);
    };
    // Rows that have just been loaded are drawn after this event, and before the next frame shows.
    list.addEventListener('scroll', () => requestAnimationFrame(lookForEnd));
    const sizes = new ResizeObserver(lookForEnd);
    inject(DestroyRef).onDestroy(() => sizes.disconnect());
    afterNextRender(() => [list, ...list.children].forEach((element) => sizes.observe(element)));
  }
}
