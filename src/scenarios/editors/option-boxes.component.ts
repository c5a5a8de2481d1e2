/*
 * Draws a button for each option and reports the value of the one tapped. It keeps no choice of
 * its own: a box looks pressed only once the parent passes the new value back in, and a tap on the
 * pressed box is reported again.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import type { Option } from './task-editors';

/** Two boxes side by side, of which a tap chooses one. */
@Component({
  selector: 'hb-option-boxes',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SvgIconComponent, TranslatePipe],
  template: `
    @for (option of options(); track option.text) {
      <button
        type="button"
        [attr.aria-pressed]="option.value === value()"
        (click)="valueChange.emit(option.value)"
      >
        <hbb-svg-icon [id]="option.iconId ?? null" [size]="56" />
        {{ texts() + '.' + option.text | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      justify-content: center;
      gap: 16px;
    }

    button {
      display: flex;
      flex: 1 1 0;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      max-width: 152px;
      min-height: 92px;
      padding: 8px;
      border: 2px solid var(--functional-color-neutral-20);
      border-radius: 12px;
      color: var(--font-color-secondary);
      font-weight: bold;
    }

    [aria-pressed='true'] {
      --icon-color-normal: currentColor;

      border-color: var(--brand-color-primary);
      background: var(--brand-color-primary);
      color: var(--font-color-inverted);
    }
  `,
})
export class OptionBoxesComponent {
  /**
   * The text of an option must be unique, as the list is tracked by it. It is also the end of a
   * translation key: the text ON under the texts EDITOR gives EDITOR.ON.
   */
  readonly options = input.required<readonly Option[]>();
  /**
   * Compared with ===, so the type has to match as well: '1' does not select an option with the
   * value 1.
   */
  readonly value = input.required<unknown>();
  /** What the translation keys of the editor begin with. */
  readonly texts = input.required<string>();
  readonly valueChange = output<unknown>();
}
