import { ChangeDetectionStrategy, Component, input, linkedSignal, output } from '@angular/core';
import { RestrictDirective, SvgIconComponent } from '@hb/base-ui/components';
import { keepAllowed } from '../input/keep-allowed';
import { scrollFocusedFieldIntoView } from '../input/scroll-focused-field-into-view';

/** A whole number in large digits, with its unit and an icon to reset it. */
@Component({
  selector: 'hbc-input-number',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [RestrictDirective, SvgIconComponent],
  templateUrl: './input-number.component.html',
  styleUrl: './input-number.component.scss',
})
export class InputNumberComponent {
  readonly value = input<number | string | null>(0);
  readonly errorStyle = input('');
  readonly isDisabled = input(false);
  readonly isReadonly = input(false);
  readonly label = input('');
  readonly maxLength = input<number>();
  readonly name = input('hbc-input-number');
  readonly placeholder = input('');
  readonly resetIcon = input<string>();
  /** What the reset icon does, for those who do not see it. */
  readonly resetLabel = input('');
  /** The allowed characters as in a character class, such as "0-9". Without any, texts are reported. */
  readonly restrict = input<string | null>(null);

  /** The number, or an empty text while the field holds none. */
  readonly valueChange = output<number | string>();
  readonly valueReset = output<void>();

  protected readonly text = linkedSignal(() => String(this.value() ?? ''));
  protected readonly scrollIntoView = scrollFocusedFieldIntoView;

  protected onChange(text: string): void {
    this.text.set(text);
    this.valueChange.emit(this.restrict() ? this.filterNewValue(text) : text);
  }

  private filterNewValue(text: string): number | string {
    const value = parseInt(keepAllowed(text, this.restrict()), 10);
    return Number.isNaN(value) ? '' : value;
  }
}
