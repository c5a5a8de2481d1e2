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
    // The directive's own element is a comment, so its parent is the element in the list.
    const element = inject<ElementRef<Comment>>(ElementRef).nativeElement.parentElement!;
    list.add(element, this);
    inject(DestroyRef).onDestroy(() => list.remove(element, this));
  }

  draw(): void {
    if (this.container.length) return;
    try {
      // Drawn at once, so that the list can measure how long it takes.
      this.container.createEmbeddedView(this.template).detectChanges();
    } catch (error) {
      // After an error only this place stays empty.
      this.clear();
      this.errorHandler.handleError(error);
    }
  }

  clear(): void {
    this.container.clear();
  }
}
