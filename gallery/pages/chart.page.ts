/*
 * Draws a bar chart whose data can change and a line chart whose data stops partway through the
 * day. The bar data sits in a signal, so a click on the button replaces it and the chart gets a
 * new input, while the line data is a plain constant.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { ChartComponent } from '@hb/base-ui/chart';
import type { ChartData } from '@hb/platform';
import { StateComponent } from '../state.component';

const days = ['Mo', 'Di', 'Mi', 'Do', 'Fr', 'Sa', 'So'];

@Component({
  selector: 'hb-chart-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ChartComponent, StateComponent],
  template: `
    <hb-gallery-state label="Bars">
      <hbb-chart [data]="energy()" />
      <button type="button" (click)="turn()">Another week</button>
    </hb-gallery-state>
    <hb-gallery-state label="A line that is not over">
      <hbb-chart [data]="temperature" />
    </hb-gallery-state>
  `,
  styles: `
    hbb-chart {
      height: 240px;
    }
  `,
})
export class ChartPage {
  /**
   * Labels and values are matched by position, seven of each. The value 2.3 lies above the maximum
   * of 2 given here.
   */
  protected readonly energy = signal<ChartData>({
    type: 'bar',
    name: 'Verbrauch',
    labels: days,
    values: [1.2, 0.9, 1.4, 2.3, 0.7, 1.8, 1.6],
    minimum: 0,
    maximum: 2,
    formatLabel: (day) => day,
    formatValue: (value) => `${value} kWh`,
    formatTick: String,
  });
  /**
   * Hours 0 to 14 get a number and 15 to 23 get null, so 15 of the 24 places are filled. Hour 0
   * gives 19 + 2.5 * sin(0) = 19 under the label '1'.
   */
  protected readonly temperature: ChartData = {
    type: 'line',
    name: 'Temperatur',
    labels: Array.from({ length: 24 }, (_, hour) => `${hour + 1}`),
    values: Array.from({ length: 24 }, (_, hour) =>
      hour < 15 ? 19 + 2.5 * Math.sin(hour / 4) : null,
    ),
    minimum: 0,
    maximum: 35,
    step: 5,
    formatLabel: (hour) => `${hour} Uhr`,
    // toFixed needs a number, so this must not be called for the null places; 19 becomes '19.0
    // °C'.
    formatValue: (value) => `${value.toFixed(1)} °C`,
    formatTick: String,
  };

  /**
   * Moves the first value to the end while the labels stay, so 1.2 goes from 'Mo' to 'So' and
   * seven turns restore the start. A new object is needed: changing the array in place would leave
   * the signal's value identical and notify nobody.
   */
  protected turn(): void {
    this.energy.update((data) => ({ ...data, values: [...data.values.slice(1), data.values[0]] }));
  }
}
