import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/** The days of the week, as tasks name them. */
export const scenarioWeekdays: readonly { label: string; value: number }[] = [
  { label: 'SCENARIO_TASK.DAYS.MONDAY', value: 1 },
  { label: 'SCENARIO_TASK.DAYS.TUESDAY', value: 2 },
  { label: 'SCENARIO_TASK.DAYS.WEDNESDAY', value: 3 },
  { label: 'SCENARIO_TASK.DAYS.THURSDAY', value: 4 },
  { label: 'SCENARIO_TASK.DAYS.FRIDAY', value: 5 },
  { label: 'SCENARIO_TASK.DAYS.SATURDAY', value: 6 },
  { label: 'SCENARIO_TASK.DAYS.SUNDAY', value: 7 },
];

export interface TimePeriod {
  readonly days?: readonly number[] | null;
  /** For a moment, such as "06:30". */
  readonly at?: string | null;
  /** For a part of the day. */
  readonly from?: string | null;
  readonly to?: string | null;
}

/** Says when a task counts: "Mo-Fr; um 06:30". */
@Injectable({ providedIn: 'root' })
export class ScenarioTimePeriodService {
  private readonly translateService = inject(TranslateService);

  getTimePeriodText(period: TimePeriod): string {
    return this.describeDays(period.days) + this.describeTime(period);
  }

  private describeTime({ at, from = null, to = null }: TimePeriod): string {
    const start = at === undefined ? from : at;
    if (start === null) return '';
    return to === null
      ? this.translateService.instant('SCENARIO_TASK.TIME_TEXT', { from: start })
      : this.translateService.instant('SCENARIO_TASK.TIME_SPAN_TEXT', { from: start, to });
  }

  /** Three and more days in a row read as a range: "Mo-Mi". */
  private describeDays(days: TimePeriod['days']): string {
    const runs: string[][] = [];
    let previous = 0;
    for (const { label, value } of scenarioWeekdays) {
      if (!days?.includes(value)) continue;
      if (value !== previous + 1 || runs.length === 0) runs.push([]);
      runs.at(-1)!.push(this.translateService.instant(label));
      previous = value;
    }
    const texts = runs.flatMap((run) => (run.length > 2 ? `${run[0]}-${run.at(-1)}` : run));
    return texts.length > 0 ? `${texts.join(', ')}; ` : '';
  }
}
