import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  model,
  output,
  signal,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RestrictDirective, SvgIconComponent } from '@hb/base-ui/components';
import { Logger, LogLevel } from '@hb/base-ui/util';
import type { CheckedText } from './checked-text';
import { keepAllowed } from './keep-allowed';
import { scrollFocusedFieldIntoView } from './scroll-focused-field-into-view';

export type InputType = 'text' | 'password';

/** The class that marks a text field as wrong; for `errorStyle`. */
export const InputErrorStyle = 'hbc-input-large--error';

/** The app's one-line text field, with a floating label and checks that say what is wrong. */
@Component({
  selector: 'hbc-input',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [RestrictDirective, SvgIconComponent, TranslatePipe],
  templateUrl: './input.component.html',
  styleUrl: './input.component.scss',
})
export class InputComponent {
  /** Gets the text, checks it and tells what is wrong with it. */
  readonly checkedText = input<CheckedText | null>(null);
  readonly errorStyle = input('');
  /** A hint below a field with `checkedText`, shown while nothing is wrong. */
  readonly hint = input('');
  readonly isDisabled = input(false);
  readonly isReadonly = input(false);
  /** For screen readers only. What users see is `placeholder`. */
  readonly label = input('');
  readonly minLength = input<number | string | null>();
  readonly minLengthErrorMessage = input('');
  /** The field takes no more than this, unless it has a message for a text that is too long. */
  readonly maxLength = input<number | string | null>();
  readonly maxLengthErrorMessage = input('');
  /** A text must match as a whole, a compiled expression anywhere. */
  readonly pattern = input<string | RegExp | null>('');
  readonly patternErrorMessage = input('');
  readonly name = input('hbc-input');
  readonly placeholder = input('');
  readonly size = input('hbc-input-medium');
  readonly type = model<string>('text');
  readonly additionalPaddingLeft = input<string | null>(null);
  /** The allowed characters as in a regular expression's character class, such as "0-9". */
  readonly restrict = input<string | null>(null);
  readonly showPasswordOption = input(false);
  readonly isAutocapitalized = input('on');
  readonly textInput = input<string | null | undefined>('', { alias: 'text' });

  /** Emits the text after each edit, cut to `maxLength` and without refused characters. */
  readonly textChange = output<string>();
  readonly onFocus = output<FocusEvent>();
  readonly onBlur = output<FocusEvent>();

  /** The text in the field. */
  readonly text = linkedSignal(() => this.textInput() ?? '');
  /** Whether the text passed all checks after the last edit. */
  readonly valid = signal(true);

  /**
   * Browsers hide the blanks around an address from the app in a field of this type. Writing back what
   * they tell would move the cursor while somebody types.
   */
  protected readonly isEmail = computed(() => this.type() === 'email');
  protected readonly isWrong = computed(() => !this.valid() || !!this.checkedText()?.message());
  private readonly expression = computed(() => compile(this.pattern()));

  /** The messages of the checks that the text fails now. */
  protected readonly failures = computed(() => {
    const text = this.text();
    if (!text || this.isDisabled()) return [];
    const expression = this.expression();
    return [
      text.length < Number(this.minLength() ?? 0) && this.minLengthErrorMessage(),
      text.length > Number(this.maxLength() ?? Infinity) && this.maxLengthErrorMessage(),
      expression && text.search(expression) < 0 && this.patternErrorMessage(),
    ].filter((message) => typeof message === 'string');
  });

  protected onChange(value: string): void {
    this.text.set(value);
    this.valid.set(!this.failures().length);
    const maxLength = this.maxLength();
    const cut = maxLength == null ? value : value.slice(0, Number(maxLength));
    const text = keepAllowed(cut, this.restrict());
    this.checkedText()?.type(text);
    this.textChange.emit(text);
  }

  protected setFocus(event: FocusEvent): void {
    scrollFocusedFieldIntoView();
    this.onFocus.emit(event);
  }

  protected removeFocus(event: FocusEvent): void {
    this.checkedText()?.finish();
    this.onBlur.emit(event);
  }

  protected onPasswordShowClicked(): void {
    if (this.type() === 'password') this.type.set('text');
    else if (this.type() === 'text') this.type.set('password');
  }
}

function compile(pattern: string | RegExp | null): RegExp | undefined {
  if (!pattern) return undefined;
  if (pattern instanceof RegExp) return pattern;
  const start = pattern.startsWith('^') ? '' : '^';
  const end = pattern.endsWith('$') ? '' : '$';
  try {
    return new RegExp(start + pattern + end);
  } catch (error) {
    Logger.log(LogLevel.WARNING, 'InputComponent', 'a pattern that is no expression', error);
    return undefined;
  }
}
