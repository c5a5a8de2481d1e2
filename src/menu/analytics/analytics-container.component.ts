/*
 * Decides which measurement and items the analytics page shows, and lays out list and chart. The
 * inputs or a choice in the list make up the selection; what it leaves open is filled from the
 * measured items, and the result goes to the chart and into the title. On a tablet a choice
 * changes this component in place, while a phone pushes a second instance of it that shows the
 * chart alone.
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
import { OrientationService } from '@hb/base-ui/components';
import { isEqual } from '@hb/base-ui/util';
import { StatusNavigationComponent } from '@hb/core/navigation';
import { analyticsMeasurements, type AnalyticsSelection } from '@hb/menu/data';
import {
  type AnalyticsMeasurement,
  itemUIDtoThingUID,
  ThingService,
  ThingViewConfigService,
} from '@hb/things/data';
import { AnalyticsDataviewComponent } from './analytics-dataview.component';
import { AnalyticsOverviewComponent } from './analytics-overview.component';
import { injectMeasuredItems, type MeasuredItem } from './measured-items';

/** What devices have measured: what there is to see, and a chart. Where there is room, side by side. */
@Component({
  selector: 'hb-analytics-container',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AnalyticsDataviewComponent, AnalyticsOverviewComponent],
  template: `
    <div class="analytics-container">
      @if (masterVisible()) {
        <hb-analytics-overview [items]="items()" (onAnalyticsSelect)="analyticsSelected($event)" />
      }
      @if (detailVisible()) {
        <!-- Each choice starts anew, with the present. -->
        @for (choice of [choices()]; track choice) {
          <hb-analytics-dataview [itemUIDs]="shownItemUIDs()" [measurement]="shownMeasurement()" />
        }
      }
    </div>
  `,
  styleUrl: './analytics-container.component.scss',
})
export class AnalyticsContainerComponent extends StatusNavigationComponent {
  private readonly thingService = inject(ThingService);
  private readonly viewConfigService = inject(ThingViewConfigService);

  /** Without them, all items of the measurement are meant. */
  readonly itemUIDs = input<readonly string[]>([]);
  /** Without it, that of which there is most. */
  readonly measurement = input<AnalyticsMeasurement | null>(null);
  /** Whether a phone begins with what there is to see. */
  readonly phoneModeOverview = input(false);

  private readonly isTablet = inject(OrientationService).followTabletMode();
  protected readonly masterVisible = computed(() => this.isTablet() || this.phoneModeOverview());
  protected readonly detailVisible = computed(() => this.isTablet() || !this.phoneModeOverview());

  protected readonly items = injectMeasuredItems();
  /**
   * Starts from the inputs and is overwritten by a choice on a tablet. A later change of an input
   * replaces that choice.
   */
  private readonly selection = linkedSignal((): Partial<AnalyticsSelection> => ({
    itemUIDs: this.itemUIDs(),
    measurement: this.measurement() ?? undefined,
  }));
  /** How often the user has chosen something beside the chart. */
  protected readonly choices = signal(0);
  /** A device that comes or goes later must not change the chart. */
  private readonly mainMeasurement = linkedSignal<readonly MeasuredItem[], AnalyticsMeasurement>({
    source: this.items,
    // An empty list gives no real answer, so the measurement is worked out again when the first
    // items come. Once the former list had items, its value stays, even if another measurement now
    // has more.
    computation: (items, previous) =>
      previous?.source.length ? previous.value : findMainMeasurement(items),
  });
  protected readonly shownMeasurement = computed(
    () => this.selection().measurement ?? this.mainMeasurement(),
  );
  /**
   * Compared by content: a new array with the same UIDs would otherwise reach the chart as a new
   * input and make it ask for its data again.
   */
  protected readonly shownItemUIDs = computed(
    () => {
      const { itemUIDs } = this.selection();
      if (itemUIDs?.length) return itemUIDs;
      return this.items()
        .filter(({ measurement }) => measurement === this.shownMeasurement())
        .map(({ uid }) => uid);
    },
    { equal: isEqual },
  );

  override readonly title = computed(() => {
    const [uid, ...others] = this.shownItemUIDs();
    // This also covers the case of no item at all, where uid is undefined and must not reach the
    // lookup below.
    if (this.detailVisible() && (!uid || others.length)) {
      return this.text('ANALYTICS.ANALYTICS_CONTAINER.TITLE_MULTIPLE_DEVICES');
    }
    // False where the list alone is visible, which leads to the overview title, as does an item
    // whose thing is not found.
    const thing = this.detailVisible() && this.thingService.thing(itemUIDtoThingUID(uid))();
    return thing
      ? this.viewConfigService.getLabelOfThing(thing)
      : this.text('ANALYTICS.ANALYTICS_CONTAINER.TITLE_OVERVIEW');
  });
  override readonly defaultSubTitle = computed(() =>
    this.detailVisible() ? this.text(`ANALYTICS.CONFIG.${this.shownMeasurement()}.COIN_LABEL`) : '',
  );

  protected analyticsSelected(selection: AnalyticsSelection): void {
    if (this.isTablet()) {
      this.selection.set(selection);
      // Counts even a repeated choice of the same entry: going from 0 to 1 makes the template
      // replace the chart component, and with it the period it stood at.
      this.choices.update((choices) => choices + 1);
    } else {
      // phoneModeOverview is not passed, so it is false on the new page, which therefore shows the
      // chart.
      const inputs = { ...selection };
      void this.navigationController?.pushComponent(AnalyticsContainerComponent, inputs, true);
    }
  }
}

/** Of several with as many items, the last. */
function findMainMeasurement(items: readonly MeasuredItem[]): AnalyticsMeasurement {
  const count = (measurement: AnalyticsMeasurement) =>
    items.filter((item) => item.measurement === measurement).length;
  // Counts of 2, 3 and 3 give the third. With no items every count is 0, so the last measurement
  // wins.
  return (Object.keys(analyticsMeasurements) as AnalyticsMeasurement[]).reduce((most, other) =>
    count(other) >= count(most) ? other : most,
  );
}
