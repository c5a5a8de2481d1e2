/*
 * Shows one text field, or two when the text has to be confirmed, and judges them together. A
 * check runs after the first render and after each change; it reads the texts from the rendered
 * fields, saves the text if all is well, and tells the page the result. The fields check length
 * and pattern themselves, while this component adds the rules for an empty text and for two texts
 * that have to be equal.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  signal,
  viewChildren,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Logger, LogLevel, TranslateIfKeyPipe } from '@hb/base-ui/util';
import { InputComponent } from '@hb/controls';
import { ThingWizardInputBaseComponent } from './thing-wizard-input-base.component';

/** A text, which may have to be typed twice. */
@Component({
  selector: 'hb-thing-wizard-input-text',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [InputComponent, TranslateIfKeyPipe, TranslatePipe],
  template: `
    @for (field of fields(); track field.name) {
      <hbc-input
        size="hbc-input-large"
        [name]="field.name"
        [label]="field.title | translateIfKey"
        [placeholder]="field.placeholder | translateIfKey"
        [type]="type()"
        [showPasswordOption]="confirm() || type() === 'password'"
        [minLength]="minLength()"
        [maxLength]="maxLength()"
        [minLengthErrorMessage]="lengthMessage() | translate: lengths()"
        [maxLengthErrorMessage]="lengthMessage() | translate: lengths()"
        [pattern]="pattern()"
        [patternErrorMessage]="validationRegexErrorMessage() | translateIfKey"
        (textChange)="validate()"
      />
    }
    <p class="hb-thing-wizard-input-text__error" role="alert">
      {{ hasTwoTexts() ? (confirmationNotMatchingMessage() | translateIfKey) : '' }}
    </p>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 16px;
    }

    .hb-thing-wizard-input-text__error {
      margin: 0;
      color: var(--font-color-error);
      font-size: 14px;

      &:empty {
        display: none;
      }
    }
  `,
})
export class ThingWizardInputTextComponent extends ThingWizardInputBaseComponent {
  readonly type = input('text');
  readonly confirm = input(false);
  /** A regular expression. A part of the text has to match it. */
  readonly validation = input<string | null>('');
  /** Only 0 allows an empty text. */
  readonly minLength = input<number | null>(null);
  readonly maxLength = input<number | null>(null);
  readonly title = input('');
  readonly placeholder = input('');
  readonly confirmationTitle = input('');
  readonly confirmationPlaceholder = input('');
  readonly validationRegexErrorMessage = input('');
  readonly validationLengthErrorMessage = input('');
  readonly confirmationNotMatchingMessage = input('');

  protected readonly hasTwoTexts = signal(false);
  /**
   * The order matters: `validate` takes the first rendered field as the text and the second as its
   * confirmation.
   */
  protected readonly fields = computed(() => {
    const field = { name: 'input', title: this.title(), placeholder: this.placeholder() };
    const confirmation = {
      name: 'input confirmation',
      title: this.confirmationTitle(),
      placeholder: this.confirmationPlaceholder(),
    };
    return this.confirm() ? [field, confirmation] : [field];
  });
  protected readonly lengthMessage = this.validationLengthErrorMessage;
  protected readonly lengths = computed(() => ({
    minLength: this.minLength(),
    maxLength: this.maxLength(),
  }));
  /**
   * Null stands for a pattern that asks for at least one character. An expression that cannot be
   * compiled gives null, which leaves the field without a check of its pattern.
   */
  protected readonly pattern = computed(() => compile(this.validation() ?? '^.+$'));
  private readonly inputs = viewChildren(InputComponent);

  constructor() {
    super();
    // The fields exist only after the first render. This first check lets the page know the state
    // before anybody types, and saves an empty text where `minLength` is 0.
    afterNextRender(() => this.validate());
  }

  protected validate(): void {
    // With a single field, the confirmation takes the value of the text, so the comparison holds
    // by itself.
    const [text, confirmation = text] = this.inputs().map((field) => field.text());
    const isSame = text === confirmation;
    // The message appears only once both fields are filled. With "abc" and an empty confirmation
    // the input is invalid, but no error shows yet; with "abc" and "abd" it does.
    this.hasTwoTexts.set(!isSame && !!text && !!confirmation);
    // An empty text passes only with a `minLength` of exactly 0; null does not count as 0.
    const isValid =
      isSame &&
      (text !== '' || this.minLength() === 0) &&
      this.inputs().every((field) => field.valid());
    // Saved before the report, so the variable is set by the time the page hears that it may go
    // on. An invalid text is not saved and leaves the variable as it was.
    if (isValid) this.saveInput(text);
    this.validChange(isValid);
  }
}

/** A document with a defective expression must not keep anybody from going on. */
function compile(source: string): RegExp | null {
  try {
    // Throws on a source such as "[", which is an unclosed character class.
    return new RegExp(source);
  } catch (error) {
    Logger.log(LogLevel.WARNING, 'ThingWizardInputTextComponent', 'no expression', error);
    return null;
  }
}
