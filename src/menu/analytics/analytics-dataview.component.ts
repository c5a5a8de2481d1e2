/*
 * Asks for the points of one period at a time and turns them into a chart, statistics and labels.
 * Measurement, items, moment and time frame are signals that together form a request; a change to
 * one of them, or a repetition, sends it, and the newest answer feeds what is drawn. The overall
 * figure has a stream of its own beside that, and is fetched anew only for another selection,
 * after a failure or when the app returns to the front.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { catchError, filter, from, map, type Observable, of, scan, switchMap, tap } from 'rxjs';
import { ChartComponent } from '@hb/base-ui/chart';
import { ClockService, SvgIconComponent } from '@hb/base-ui/components';
import { Logger, LogLevel, NumberUtils } from '@hb/base-ui/util';
import { SegmentedControlComponent } from '@hb/controls';
import { followReturns, LoadStateComponent, PendingSpinnerComponent } from '@hb/core/navigation';
import {
  type AnalyticsAggregation,
  analyticsMeasurements,
  type AnalyticsSelection,
  AnalyticsService,
  type AnalyticsTimeFrame,
} from '@hb/menu/data';
import type { ChartData } from '@hb/platform';
import type { AnalyticsMeasurement } from '@hb/things/data';
import { createChartLabels } from './chart-labels';
import {
  canStepBack,
  canStepForward,
  canTurnTo,
  describePeriod,
  limitMoment,
  stepMoment,
} from './periods';
import { summarize } from './statistics';

/** The values of some items in a chart, period by period, and what they come to. */
@Component({
  selector: 'hb-analytics-dataview',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ChartComponent,
    LoadStateComponent,
    PendingSpinnerComponent,
    SegmentedControlComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './analytics-dataview.component.html',
  styleUrl: './analytics-dataview.component.scss',
})
export class AnalyticsDataviewComponent {
  private readonly analyticsService = inject(AnalyticsService);
  private readonly clock = inject(ClockService);
  private readonly translateService = inject(TranslateService);

  readonly itemUIDs = input.required<readonly string[]>();
  readonly measurement = input.required<AnalyticsMeasurement>();

  protected readonly look = computed(() => analyticsMeasurements[this.measurement()]);
  private readonly timeFrames = computed(
    () => Object.keys(this.look().timeFrames) as AnalyticsTimeFrame[],
  );
  /**
   * Each reading of the clock makes a new object. Comparing them by time keeps what depends on the
   * day from being worked out again before midnight.
   */
  private readonly today = computed(() => dayjs(this.clock.now()).startOf('day'), {
    equal: (day, other) => day.isSame(other),
  });
  /**
   * Does not follow today: a page left open past midnight stays at its day, and stepping forward
   * becomes possible.
   */
  private readonly moment = signal(dayjs().startOf('day'));
  /**
   * Holds the user's choice until the measurement changes, then falls back to the first time frame
   * of the new one.
   */
  private readonly currentTimeFrame = linkedSignal(() => this.timeFrames()[0]);

  protected readonly timeFrameButtonItems = computed(() =>
    this.timeFrames().map((timeFrame) => ({
      itemText: this.text(`TIMEFRAME_${timeFrame}`),
      timeFrame,
      selected: timeFrame === this.currentTimeFrame(),
      disabled: !canTurnTo(timeFrame, this.moment(), this.today()),
    })),
  );
  protected readonly canNavigateBackward = computed(() =>
    canStepBack(this.moment(), this.currentTimeFrame(), this.today()),
  );
  protected readonly canNavigateForward = computed(() =>
    canStepForward(this.moment(), this.currentTimeFrame(), this.today()),
  );
  protected readonly currentTimeLabel = computed(() =>
    describePeriod(this.moment(), this.currentTimeFrame()),
  );

  private readonly selection = computed(() => ({
    measurement: this.measurement(),
    itemUIDs: this.itemUIDs(),
  }));
  /** How often the request was made again: after a failure, or because the answer may be old. */
  private readonly repetitions = signal(0);
  /**
   * Stays the same object while nothing in it changes, so a repetition makes a new request with
   * the very same period. The answer below relies on that.
   */
  private readonly period = computed(() => ({
    selection: this.selection(),
    moment: this.moment(),
    timeFrame: this.currentTimeFrame(),
  }));
  private readonly request = computed(() => ({
    period: this.period(),
    repetitions: this.repetitions(),
  }));
  /**
   * The newest answer, with null in place of the points after a failure, unless they are known. What
   * comes for an older request no longer counts.
   */
  private readonly answer = toSignal(
    toObservable(this.request).pipe(
      switchMap((request) => {
        const { moment, selection, timeFrame } = request.period;
        return from(this.analyticsService.getData(selection, moment, timeFrame)).pipe(
          catchError(logFailure),
          map((points) => ({ request, points })),
        );
      }),
      scan((known, { request, points }) => {
        // Compared by identity. If the points of a period are known and a repetition fails, they
        // stay; if the step to another period fails, the points become null and the failure shows.
        // The first answer passes as it is, since scan has no seed.
        const isKnown = request.period === known.request.period;
        return { request, points: points ?? (isKnown ? known.points : null) };
      }),
    ),
  );
  protected readonly isLoading = computed(() => this.answer()?.request !== this.request());
  /**
   * Undefined means that no answer has come yet, null that the last one failed with nothing to
   * fall back on.
   */
  protected readonly hasFailed = computed(() => this.answer()?.points === null);
  /** The same for all periods. What could not be had is asked for again with the next one. */
  private readonly overall = toSignal(
    toObservable(this.request).pipe(
      map(({ period }) => period.selection),
      filter((selection) => this.isOverallOld || selection !== this.overallSelection),
      switchMap((selection) =>
        analyticsMeasurements[selection.measurement].showOverall
          ? from(this.analyticsService.getOverall(selection)).pipe(
              tap(() => {
                // Both fields are set here only on success: a failed fetch leaves the filter above
                // open, so the next request tries again.
                this.overallSelection = selection;
                this.isOverallOld = false;
              }),
              catchError((error: unknown) =>
                logFailure(error).pipe(filter(() => selection !== this.overallSelection)),
              ),
            )
          : of(null),
      ),
    ),
  );
  /**
   * The selection that was last fetched with success. If a refresh for it fails, the null is held
   * back and the figure stays; if the fetch for another selection fails, the null clears the old
   * figure.
   */
  private overallSelection?: AnalyticsSelection;
  private isOverallOld = false;

  /**
   * Empty while nothing has come and after a failure, so chart and statistics have to cope with no
   * values.
   */
  private readonly values = computed(() => this.answer()?.points?.map(({ value }) => value) ?? []);
  protected readonly chart = computed((): ChartData => {
    const { chartStepSize, chartType, statisticsDecimalPlaces, timeFrames } = this.look();
    const { points, request } = this.answer() ?? {};
    // The time frame of the points on show, not the chosen one: while a longer period loads, a
    // day's points keep their labels and their scale.
    const timeFrame = request?.period.timeFrame ?? this.currentTimeFrame();
    const clock = timeFrame === 'DAY' ? ` ${this.text('CALENDAR_LABEL_OCLOCK')}` : '';
    return {
      type: chartType,
      name: this.textOfMeasurement('CHART_DATA_LABEL'),
      labels: createChartLabels(points ?? [], timeFrame, this.text('CALENDAR_LABEL_WEEK_SHORT')),
      values: this.values(),
      minimum: 0,
      maximum: timeFrames[timeFrame]!,
      step: chartStepSize,
      formatLabel: (label) => label + clock,
      formatValue: (value) => this.format(value, statisticsDecimalPlaces),
      formatTick: (value) => NumberUtils.format(value, 2) ?? '',
    };
  });

  protected readonly statistics = computed(() => {
    const summary = summarize(this.values());
    return this.look().statistics.map((aggregation) => ({
      label: this.describe(aggregation),
      value: this.format(summary?.[aggregation], this.look().statisticsDecimalPlaces),
    }));
  });
  /** Without the comma of English thousands, which others take for a fraction. */
  protected readonly overallText = computed(() =>
    this.format(this.overall(), 0).replaceAll(',', ''),
  );

  constructor() {
    followReturns().subscribe(() => {
      // The selection is the same as before, so without this the repeated request would not fetch
      // the overall figure again.
      this.isOverallOld = true;
      this.repeatRequest();
    });
  }

  protected repeatRequest(): void {
    // Counts up just to make a new request object, as the period itself has not changed.
    this.repetitions.update((repetitions) => repetitions + 1);
  }

  protected timeFrameSelected({ timeFrame }: { timeFrame: AnalyticsTimeFrame }): void {
    // Both signals change before the request is passed on, so this leads to one request and not
    // two.
    this.currentTimeFrame.set(timeFrame);
    this.moment.update((moment) => limitMoment(moment, timeFrame, this.today()));
  }

  protected step(steps: 1 | -1): void {
    this.moment.update((moment) =>
      stepMoment(moment, this.currentTimeFrame(), steps, this.today()),
    );
  }

  private describe(aggregation: AnalyticsAggregation): string {
    return aggregation === 'AVERAGE'
      ? `Ø-${this.textOfMeasurement('STATISTICS_LABEL')}`
      : this.text(`STATISTICS_${aggregation}`);
  }

  /**
   * A missing value gives a dash before the unit, as for an overall figure the backend does not
   * know.
   */
  private format(value: number | null | undefined, decimalPlaces: number): string {
    const unit = this.translateService.instant(`MEASUREMENT_UNIT.${this.look().measurementUnit}`);
    return NumberUtils.formatWithUnit(value, unit, decimalPlaces);
  }

  private text(key: string): string {
    return this.translateService.instant(`ANALYTICS.ANALYTICS_DATAVIEW.${key}`);
  }

  private textOfMeasurement(key: string): string {
    return this.translateService.instant(`ANALYTICS.CONFIG.${this.measurement()}.${key}`);
  }
}

/**
 * Turns a failure into a null value. It is applied inside switchMap, so the outer stream survives
 * and later requests are still served.
 */
function logFailure(error: unknown): Observable<null> {
  Logger.log(LogLevel.WARNING, 'AnalyticsDataviewComponent', 'No figures:', error);
  return of(null);
}
