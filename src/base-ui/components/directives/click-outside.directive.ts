import { DestroyRef, Directive, ElementRef, inject, output } from '@angular/core';

/** Reports each click on the page that is not on the element. */
@Directive({ selector: '[hbbClickOutside]' })
export class ClickOutsideDirective {
  readonly hbbClickOutside = output<MouseEvent>();

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const report = (event: MouseEvent) => {
      // The path dates from before the handlers, which may have removed the clicked element.
      if (!event.composedPath().includes(host)) this.hbbClickOutside.emit(event);
    };
    // Not a host listener, for that would redraw the view at every click anywhere.
    document.addEventListener('click', report);
    inject(DestroyRef).onDestroy(() => document.removeEventListener('click', report));
  }
}
