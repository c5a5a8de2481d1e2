import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ButtonComponent, InputNumberComponent } from '@hb/controls';
import { ScenarioTaskTextService, type TaskDuration } from '@hb/scenarios/data';

/** The time after which a device goes back. `value` is an empty text while its field is empty. */
export type BackAfter = Pick<TaskDuration, 'unit'> & { readonly value: number | string };

export function isTimeMissing({ value }: BackAfter): boolean {
  return Number(value) <= 0; // An empty field counts as 0.
}

/** A device can go back to what it did before, after some time. */
@Component({
  selector: 'hb-back-after-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, InputNumberComponent, TranslatePipe],
  template: `
    <h3>{{ texts() + '.SUB_HEADLINE' | translate }}</h3>
    @if (value(); as backAfter) {
      <hbc-input-number
        placeholder="-"
        resetIcon="close"
        restrict="0-9"
        [label]="unitText()"
        [maxLength]="4"
        [resetLabel]="'SCENARIO_TASK.NOT_BACK' | translate"
        [value]="backAfter.value"
        (valueChange)="valueChange.emit({ value: $event, unit: backAfter.unit })"
        (valueReset)="valueChange.emit(null)"
      />
      @if (isTimeMissing(backAfter)) {
        <p role="alert">{{ 'SCENARIO_TASK.BACK_WITHOUT_TIME' | translate }}</p>
      }
    } @else {
      <hbc-button
        shape="hbc-button--medium"
        theme="hbc-button--outline-tertiary"
        [label]="texts() + '.ACTIVATE_BACK_TO_INITIAL' | translate"
        (buttonClicked)="activated.emit()"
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

    p {
      align-self: stretch;
      color: var(--font-color-error);
    }
  `,
})
export class BackAfterFieldComponent {
  private readonly taskTextService = inject(ScenarioTaskTextService);

  /** Null while the device stays as it is. */
  readonly value = input.required<BackAfter | null>();
  /** What the translation keys of the editor begin with. */
  readonly texts = input.required<string>();
  readonly valueChange = output<BackAfter | null>();
  readonly activated = output<void>();

  protected readonly isTimeMissing = isTimeMissing;
  protected readonly unitText = computed(() =>
    this.taskTextService.getUnitText(this.value()?.unit),
  );
}
