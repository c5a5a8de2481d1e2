import { Directive, input, Signal } from '@angular/core';

interface Row {
  readonly hasListener: Signal<boolean>;
  readonly disabled: Signal<boolean | undefined>;
  readonly selected: Signal<boolean | undefined>;
}

/**
 * Makes the text cell of a row that reacts to taps a button for keyboards and screen readers. The
 * row itself cannot be one, for it may hold other controls.
 */
@Directive({
  selector: '[hbcRowButton]',
  host: {
    '[attr.role]': "row().hasListener() ? 'button' : null",
    '[attr.tabindex]': 'row().hasListener() && !row().disabled() ? 0 : null',
    '[attr.aria-disabled]': 'row().hasListener() && row().disabled() ? true : null',
    '[attr.aria-pressed]': 'row().hasListener() ? row().selected() : null',
    '(keydown.enter)': 'press($event)',
    '(keydown.space)': 'press($event)',
  },
})
export class RowButtonDirective {
  readonly row = input.required<Row>({ alias: 'hbcRowButton' });

  protected press(event: Event): void {
    const cell = event.currentTarget as HTMLElement;
    if (event.target !== cell) return;
    event.preventDefault(); // Space would scroll the page.
    cell.click();
  }
}
