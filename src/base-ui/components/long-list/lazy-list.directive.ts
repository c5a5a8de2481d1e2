import {
  afterNextRender,
  booleanAttribute,
  DestroyRef,
  Directive,
  ElementRef,
  inject,
  input,
  output,
} from '@angular/core';
import type { LazyContentDirective } from './lazy-content.directive';
import { findScrollParent } from './find-scroll-parent';

/** The part of a frame that drawing may take, in milliseconds. The rest belongs to the browser. */
const DRAWING_TIME = 6;

/**
 * The number of elements that are surely in view. They are drawn with the next frame, before the
 * browser tells which ones are visible.
 */
const FIRST_ELEMENTS = 6;

/**
 * A list of hundreds of elements that opens and scrolls as fast as a short one. Each element has its
 * full size from the start, and draws its `*hbbLazyContent` only near the visible part of the list, unless
 * `drawsAll`.
 */
@Directive({ selector: '[hbbLazyList]' })
export class LazyListDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly contents = new Map<Element, LazyContentDirective>();
  private readonly waiting = new Set<LazyContentDirective>();
  private scroller?: HTMLElement;
  private observer?: IntersectionObserver;
  private frame = 0;
  private isViewKnown = false;
  private isDrawn = false;

  /**
   * For a shorter list whose elements are as high as their content: all are drawn, a few in each
   * frame, and stay. So nothing moves later, while the list is scrolled.
   */
  readonly drawsAll = input(false, { transform: booleanAttribute });
  /** Emits once, when all elements near the visible part are drawn for the first time. */
  readonly drawn = output<void>();

  constructor() {
    afterNextRender(() => this.observe());
    inject(DestroyRef).onDestroy(() => {
      this.observer?.disconnect();
      cancelAnimationFrame(this.frame);
    });
  }

  add(element: Element, content: LazyContentDirective): void {
    this.contents.set(element, content);
    this.observer?.observe(element);
    if (this.contents.size > FIRST_ELEMENTS && !this.drawsAll()) return;
    this.waiting.add(content);
    this.frame ||= requestAnimationFrame(this.drawSome);
  }

  remove(element: Element, content: LazyContentDirective): void {
    this.contents.delete(element);
    this.waiting.delete(content);
    this.observer?.unobserve(element);
  }

  private observe(): void {
    this.scroller = findScrollParent(this.host);
    this.observer = new IntersectionObserver((entries) => this.update(entries), {
      root: this.scroller,
      rootMargin: '100% 0px',
    });
    for (const element of this.contents.keys()) this.observer.observe(element);
  }

  private update(entries: readonly IntersectionObserverEntry[]): void {
    for (const { target, isIntersecting, boundingClientRect } of entries) {
      const content = this.contents.get(target);
      // An element that is being dragged has left the list, and a covered screen has no size.
      const isInPlace = this.scroller!.contains(target) && boundingClientRect.height > 0;
      if (!content || !isInPlace) continue;
      if (isIntersecting) {
        this.waiting.add(content);
      } else if (!this.drawsAll()) {
        this.waiting.delete(content);
        content.clear();
      }
    }
    this.isViewKnown = true;
    this.drawSome();
  }

  private readonly drawSome = (): void => {
    cancelAnimationFrame(this.frame);
    this.frame = 0;
    const end = performance.now() + DRAWING_TIME;
    for (const content of this.waiting) {
      this.waiting.delete(content);
      content.draw();
      if (performance.now() > end) break;
    }
    if (this.waiting.size) {
      this.frame = requestAnimationFrame(this.drawSome);
    } else if (this.isViewKnown && !this.isDrawn) {
      this.isDrawn = true;
      this.drawn.emit();
    }
  };
}
