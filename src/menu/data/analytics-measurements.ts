import type { AnalyticsMeasurement } from '@hb/things/data';

export type AnalyticsTimeFrame = 'DAY' | 'WEEK' | 'MONTH' | 'YEAR';

export type AnalyticsAggregation = 'MINIMUM' | 'MAXIMUM' | 'AVERAGE' | 'TOTAL';

/** How the values of one measurement are drawn and summed up. */
export interface MeasurementLook {
  /** How long the period of a chart can be, and where its axis ends unless a value lies beyond. */
  readonly timeFrames: Readonly<Partial<Record<AnalyticsTimeFrame, number>>>;
  readonly chartType: 'bar' | 'line';
  /** Between two lines of the chart; chosen by itself when absent. */
  readonly chartStepSize?: number;
  readonly iconId: string;
  /** The stem of the colour's classes. */
  readonly iconColor: string;
  readonly measurementUnit: string;
  readonly statistics: readonly AnalyticsAggregation[];
  readonly statisticsDecimalPlaces: number;
  /** Whether the backend also knows how much it was in all. */
  readonly showOverall: boolean;
}

/** Everything that can be charted, in the order in which users see it. */
export const analyticsMeasurements: Readonly<Record<AnalyticsMeasurement, MeasurementLook>> = {
  ENERGY: {
    timeFrames: { WEEK: 2, MONTH: 10, YEAR: 20 },
    chartType: 'bar',
    iconId: 'power-consumption',
    iconColor: 'additional-color-f',
    measurementUnit: 'KILOWATT_HOUR',
    statistics: ['TOTAL', 'AVERAGE', 'MAXIMUM'],
    statisticsDecimalPlaces: 2,
    showOverall: true,
  },
  TEMPERATURE: {
    timeFrames: { DAY: 35, WEEK: 35, MONTH: 35, YEAR: 35 },
    chartType: 'line',
    chartStepSize: 5,
    iconId: 'heating-default',
    iconColor: 'additional-color-e',
    measurementUnit: 'CELSIUS',
    statistics: ['MINIMUM', 'AVERAGE', 'MAXIMUM'],
    statisticsDecimalPlaces: 1,
    showOverall: false,
  },
  HUMIDITY: {
    timeFrames: { DAY: 35, WEEK: 35, MONTH: 35, YEAR: 35 },
    chartType: 'line',
    chartStepSize: 5,
    iconId: 'thing_humidity-detector',
    iconColor: 'additional-color-d',
    measurementUnit: 'PERCENT',
    statistics: ['MINIMUM', 'AVERAGE', 'MAXIMUM'],
    statisticsDecimalPlaces: 0,
    showOverall: false,
  },
};
