/*
 * Draws a toggle button for each entry of the shared weekday list, the first five in one group and
 * the rest in a second, so that a narrow row wraps between the groups. It keeps no selection of
 * its own: a click emits the day's value, and the button looks pressed once the parent passes a
 * changed `days`.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { scenarioWeekdays } from '../tasks/time-period.service';

/** The days of the week on which a task counts. */
@Component({
  selector: 'hb-weekday-choice',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TranslatePipe],
  template: `
    @for (part of [weekdays.slice(0, 5), weekdays.slice(5)]; track $index) {
      <span>
        @for (day of part; track day.value) {
          <button
            type="button"
            [attr.aria-pressed]="days().includes(day.value)"
            (click)="onToggle.emit(day.value)"
          >
            {{ day.label | translate }}
          </button>
        }
      </span>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: 8px;
    }

    span {
      display: flex;
      gap: 8px;
    }

    button {
      width: 44px;
      height: 44px;
      border-radius: 50%;
      border: 2px solid var(--functional-color-neutral-20);
      font-weight: bold;
    }

    [aria-pressed='true'] {
      border-color: var(--brand-color-primary);
      background: var(--brand-color-primary);
      color: var(--font-color-inverted);
    }
  `,
})
export class WeekdayChoiceComponent {
  /**
   * Order does not matter, as it is read only with `includes`. A change needs a new array: signal
   * inputs compare by identity, so a push into the old one would not show.
   */
  readonly days = input.required<readonly number[]>();
  readonly onToggle = output<number>();

  protected readonly weekdays = scenarioWeekdays;
}
