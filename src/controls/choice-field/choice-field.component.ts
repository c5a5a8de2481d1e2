import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { ClickDebounceDirective, SvgIconComponent } from '@hb/base-ui/components';

/** A field among text fields whose value is chosen on another page, which a tap opens. */
@Component({
  selector: 'hbc-choice-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ClickDebounceDirective, SvgIconComponent],
  template: `
    <button
      type="button"
      class="hbc-choice-field"
      [disabled]="!hasChoice()"
      (hbbClickDebounce)="onClick.emit()"
    >
      <span class="hbc-choice-field__label">{{ label() }}</span>
      <span class="hbc-choice-field__value">
        @if (colorClass(); as color) {
          <span class="hbc-choice-field__color {{ color }}"></span>
        }
        @if (iconId(); as id) {
          <hbb-svg-icon [id]="id" [size]="24" />
        }
        <span class="hbc-choice-field__text">{{ value() }}</span>
        @if (hasChoice()) {
          <hbb-svg-icon id="chevron-small" [size]="24" />
        }
      </span>
    </button>
  `,
  styleUrl: './choice-field.component.scss',
})
export class ChoiceFieldComponent {
  readonly label = input.required<string>();
  readonly value = input('');
  /** Paints a dot before the value, as "room-red-background" does. */
  readonly colorClass = input<string | null>(null);
  readonly iconId = input<string | null>(null);
  /** False where there is only one value: then the field just shows it. */
  readonly hasChoice = input(true);
  readonly onClick = output<void>();
}
