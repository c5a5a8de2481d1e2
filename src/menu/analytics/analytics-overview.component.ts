import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import {
  ClickDebounceDirective,
  LazyContentDirective,
  LazyListDirective,
} from '@hb/base-ui/components';
import { ListViewAccordionGroupComponent, ListViewComponent } from '@hb/controls';
import { analyticsMeasurements, type AnalyticsSelection } from '@hb/menu/data';
import { CoinCardComponent, CoinIconComponent } from '@hb/things';
import type { AnalyticsMeasurement } from '@hb/things/data';
import { AnalyticsItemComponent } from './analytics-item.component';
import type { MeasuredItem } from './measured-items';

/** Everything that can be charted: all devices of a kind together, or each by itself. */
@Component({
  selector: 'hb-analytics-overview',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AnalyticsItemComponent,
    ClickDebounceDirective,
    CoinCardComponent,
    CoinIconComponent,
    LazyContentDirective,
    LazyListDirective,
    ListViewAccordionGroupComponent,
    ListViewComponent,
    TranslatePipe,
  ],
  templateUrl: './analytics-overview.component.html',
  styleUrl: './analytics-overview.component.scss',
})
export class AnalyticsOverviewComponent {
  readonly items = input.required<readonly MeasuredItem[]>();
  /** Without items, all of the measurement are meant. */
  readonly onAnalyticsSelect = output<AnalyticsSelection>();

  protected readonly analyticsList = computed(() =>
    (Object.keys(analyticsMeasurements) as AnalyticsMeasurement[]).map((measurement) => ({
      measurement,
      ...analyticsMeasurements[measurement],
      label: `ANALYTICS.CONFIG.${measurement}.COIN_LABEL`,
      items: this.items().filter((item) => item.measurement === measurement),
    })),
  );
  /** The longest group, which is open at first. */
  protected readonly indexToExpand = computed(() => {
    const lengths = this.analyticsList().map(({ items }) => items.length);
    return lengths.indexOf(Math.max(1, ...lengths));
  });

  /** A device with two sensors of a kind has two rows, which both lead to the first. */
  protected thingSelected({ measurement, thingUID }: MeasuredItem): void {
    const first = this.items().find(
      (item) => item.thingUID === thingUID && item.measurement === measurement,
    );
    this.onAnalyticsSelect.emit({ measurement, itemUIDs: first ? [first.uid] : [] });
  }

  protected totalMeasurementSelected(measurement: AnalyticsMeasurement): void {
    this.onAnalyticsSelect.emit({ measurement, itemUIDs: [] });
  }
}
