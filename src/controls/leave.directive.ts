import { DestroyRef, Directive, ElementRef, inject, output } from '@angular/core';

/**
 * Reports that the user turns to something else: the focus leaves the element, or a tap lands
 * beside it. The report comes before the tapped element reacts, so that a last change can still be
 * handed over.
 */
@Directive({
  selector: '[hbcLeave]',
  host: { '(focusout)': 'reportOutside($event.relatedTarget)' },
})
export class LeaveDirective {
  readonly hbcLeave = output<void>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    // Listens for presses, too: a touch on a button or a handle moves no focus and ends in no
    // click.
    const report = (event: PointerEvent) => this.reportOutside(event.target);
    document.addEventListener('pointerup', report, true);
    inject(DestroyRef).onDestroy(() => document.removeEventListener('pointerup', report, true));
  }

  protected reportOutside(target: EventTarget | null): void {
    if (!this.host.contains(target as Node | null)) this.hbcLeave.emit();
  }
}
