import {
  DestroyRef,
  Directive,
  ElementRef,
  ErrorHandler,
  inject,
  TemplateRef,
  ViewContainerRef,
} from '@angular/core';
import { LazyListDirective } from './lazy-list.directive';

/** What an element of an `hbbLazyList` shows once it is near the visible part of the list. */
@Directive({ selector: '[hbbLazyContent]' })
export class LazyContentDirective {
  private readonly container = inject(ViewContainerRef);
  private readonly template = inject<TemplateRef<unknown>>(TemplateRef);
  private readonly errorHandler = inject(ErrorHandler);

  constructor() {
    const list = inject(LazyListDirective);
    // The directive itself stands at a comment.
    const element = inject<ElementRef<Comment>>(ElementRef).nativeElement.parentElement!;
    list.add(element, this);
    inject(DestroyRef).onDestroy(() => list.remove(element, this));
  }

  draw(): void {
    if (this.container.length) return;
    try {
      // At once, so that the list can tell how long it takes.
      this.container.createEmbeddedView(this.template).detectChanges();
    } catch (error) {
      // The place stays empty, and the others are none the worse.
      this.clear();
      this.errorHandler.handleError(error);
    }
  }

  clear(): void {
    this.container.clear();
  }
}
