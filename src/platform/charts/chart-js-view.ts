/*
 * Draws one bar or line chart into a canvas with Chart.js. Each `draw` has `configure` translate
 * data and colours into a fresh configuration. The first call builds a chart from it, and later
 * ones feed it into the same chart, so that the values move to their new places. Only a change of
 * type or a call of `destroy` makes the next drawing start anew.
 */
import {
  BarController,
  BarElement,
  CategoryScale,
  Chart,
  type ChartConfiguration,
  Filler,
  LinearScale,
  LineController,
  LineElement,
  PointElement,
  Tooltip,
} from 'chart.js';
import type { ChartColors, ChartData, ChartView } from './chart-data';

// Chart.js knows only the parts that are registered. A further type of chart or scale has to be
// added here, or building the chart throws.
Chart.register(
  ...[BarController, BarElement, LineController, LineElement, PointElement],
  ...[CategoryScale, LinearScale, Filler, Tooltip],
);

const ANIMATION_TIME = 300;
/** The room for a label, in pixels. With less, labels are smaller: 24 hours must fit on a phone. */
const ROOM_FOR_LABEL = 32;
/**
 * In pixels, for values that stand alone and for the point under the finger.
 */
const POINT_RADIUS = 4;

export class ChartJsView implements ChartView {
  private chart?: Chart;

  constructor(private readonly canvas: HTMLCanvasElement) {}

  draw(data: ChartData, colors: ChartColors): void {
    const { data: content, options, type } = configure(data, colors);
    // A chart cannot change its type: another type needs a new chart.
    if (this.chart && 'type' in this.chart.config && this.chart.config.type !== type)
      this.destroy();
    // This also holds right after a change of type, for `destroy` empties the field and frees the
    // canvas.
    if (!this.chart) {
      this.chart = new Chart(this.canvas, { type, data: content, options });
      return;
    }
    // The dataset object itself has to stay: Chart.js ties the drawn bars and points to it, and a
    // new one would not be animated from the old values.
    Object.assign(this.chart.data.datasets[0], content.datasets[0]);
    this.chart.data.labels = content.labels;
    this.chart.options = options!;
    this.chart.update();
  }

  destroy(): void {
    this.chart?.destroy();
    // Without this, a later `draw` would update a chart that is gone.
    this.chart = undefined;
  }
}

/**
 * Copies the arrays, for the caller's are read-only. A value gets a dot only if both neighbours
 * are missing: of [5, null, 3, 4], only the 5 does.
 */
function configure(data: ChartData, colors: ChartColors): ChartConfiguration {
  const {
    formatLabel,
    formatTick,
    formatValue,
    labels,
    maximum,
    minimum,
    name,
    step,
    type,
    values,
  } = data;
  // A canvas does not inherit the font of the page.
  const font = { family: getComputedStyle(document.body).fontFamily, size: 12 };
  return {
    type,
    data: {
      labels: [...labels],
      datasets: [
        {
          label: name,
          data: [...values],
          backgroundColor: type === 'bar' ? colors.values : colors.area,
          borderColor: colors.values,
          borderRadius: 4,
          borderWidth: type === 'bar' ? 0 : 2,
          cubicInterpolationMode: 'monotone',
          fill: true,
          maxBarThickness: 32,
          // No line leads to a value without neighbours, such as the first one of a day.
          pointRadius: values.map((_, index) =>
            (values[index - 1] ?? values[index + 1]) == null ? POINT_RADIUS : 0,
          ),
          pointHoverRadius: POINT_RADIUS,
          pointBackgroundColor: colors.values,
        },
      ],
    },
    options: {
      animation: { duration: ANIMATION_TIME },
      maintainAspectRatio: false,
      hover: { mode: 'nearest', intersect: true },
      plugins: {
        tooltip: {
          mode: 'index',
          intersect: false,
          displayColors: false,
          titleFont: font,
          bodyFont: font,
          callbacks: {
            title: ([item]) => formatLabel(item?.label ?? ''),
            label: ({ parsed }) => `${name}: ${formatValue(parsed.y ?? 0)}`,
          },
        },
      },
      scales: {
        x: {
          border: { color: colors.lines },
          grid: { display: false },
          ticks: {
            autoSkip: false,
            // Not an arrow function, because Chart.js passes the scale as `this`. With `autoSkip`
            // off, the index of a tick is also that of its label.
            callback(_, index) {
              // On the smallest phones, every other hour or month has to do.
              const isCrowded = this.chart.width < 300 && labels.length > 7;
              return isCrowded && index % 2 ? '' : labels[index];
            },
            color: colors.text,
            font: ({ chart }) => {
              // 24 labels need 24 × 32 = 768 pixels. On a narrower chart their size is 9 instead
              // of 12.
              const isNarrow = chart.width < labels.length * ROOM_FOR_LABEL;
              return { ...font, size: isNarrow ? 9 : font.size };
            },
            maxRotation: 0,
          },
        },
        y: {
          border: { display: false },
          grid: { color: colors.lines },
          suggestedMin: minimum,
          suggestedMax: maximum,
          ticks: {
            color: colors.text,
            font,
            stepSize: step ?? undefined,
            // The library's own way of writing numbers takes as long as all the rest of the chart.
            callback: (value) => formatTick(Number(value)),
          },
        },
      },
    },
  } as ChartConfiguration;
}
