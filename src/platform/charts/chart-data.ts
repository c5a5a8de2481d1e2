/** One row of values, as bars or as a line. */
export interface ChartData {
  readonly type: 'bar' | 'line';
  /** What the values are; it stands in front of each. */
  readonly name: string;
  /** Below the values, in the same order. */
  readonly labels: readonly string[];
  /** Null leaves a gap. */
  readonly values: readonly (number | null)[];
  /** The axis starts and ends here, unless a value lies beyond. */
  readonly minimum: number;
  readonly maximum: number;
  /** Between two lines; chosen by itself when absent. */
  readonly step?: number | null;
  /** For the value under the finger. */
  readonly formatLabel: (label: string) => string;
  readonly formatValue: (value: number) => string;
}

/** A canvas knows no style sheet. */
export interface ChartColors {
  readonly values: string;
  readonly area: string;
  readonly text: string;
  readonly lines: string;
}

/** A chart in the page. It can be told all of this before it has arrived. */
export interface ChartView {
  draw(data: ChartData, colors: ChartColors): void;
  destroy(): void;
}
