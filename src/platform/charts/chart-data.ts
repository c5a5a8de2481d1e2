/** One row of values, as bars or as a line. */
export interface ChartData {
  readonly type: 'bar' | 'line';
  /** What the values are. The name stands in front of the value under the finger. */
  readonly name: string;
  /** The labels below the values, in the same order. */
  readonly labels: readonly string[];
  /** Null leaves a gap. */
  readonly values: readonly (number | null)[];
  /** The axis starts and ends here, unless a value lies beyond. */
  readonly minimum: number;
  readonly maximum: number;
  /** The distance between two lines of the grid. Left out, the chart chooses it. */
  readonly step?: number | null;
  /** Writes the label and the value under the finger. */
  readonly formatLabel: (label: string) => string;
  readonly formatValue: (value: number) => string;
  /** For the values beside the axis. */
  readonly formatTick: (value: number) => string;
}

/** The colours of a chart. They are handed over, for styles do not reach into a canvas. */
export interface ChartColors {
  readonly values: string;
  readonly area: string;
  readonly text: string;
  readonly lines: string;
}

/** A chart in the page. Its methods can be called before the library is loaded. */
export interface ChartView {
  draw(data: ChartData, colors: ChartColors): void;
  destroy(): void;
}
