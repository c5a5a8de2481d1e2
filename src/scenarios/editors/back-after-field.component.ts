import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ButtonComponent, InputNumberComponent } from '@hb/controls';

/** A device can go back to what it did before, after some time. */
@Component({
  selector: 'hb-back-after-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, InputNumberComponent, TranslatePipe],
  template: `
    <h3>{{ texts() + '.SUB_HEADLINE' | translate }}</h3>
    @if (value() === null) {
      <hbc-button
        shape="hbc-button--medium"
        theme="hbc-button--outline-tertiary"
        [label]="texts() + '.ACTIVATE_BACK_TO_INITIAL' | translate"
        (buttonClicked)="activated.emit()"
      />
    } @else {
      <hbc-input-number
        placeholder="-"
        resetIcon="close"
        restrict="0-9"
        [label]="texts() + '.INPUT_NUMBER_LABEL' | translate"
        [resetLabel]="'SCENARIO_TASK.NOT_BACK' | translate"
        [value]="value()"
        (valueChange)="valueChange.emit($event)"
        (valueReset)="valueChange.emit(null)"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 16px;
      align-items: center;
    }

    h3 {
      align-self: stretch;
      padding-bottom: 8px;
      border-bottom: 1px solid var(--separator-color);
    }

    hbc-input-number {
      width: 100%;
    }
  `,
})
export class BackAfterFieldComponent {
  /** Null while the device stays as it is. The field can be empty, too. */
  readonly value = input.required<number | string | null>();
  /** What the translation keys of the editor begin with. */
  readonly texts = input.required<string>();
  readonly valueChange = output<number | string | null>();
  readonly activated = output<void>();
}
