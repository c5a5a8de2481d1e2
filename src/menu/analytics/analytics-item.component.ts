/*
 * Shows one device as a list row with its label, place and icon, and passes a click on to the
 * parent. The parent hands in only the uid. Label and icon are derived from the device found under
 * it, while the place is looked up by the uid itself. All three are computed signals, so the row
 * follows its input without subscriptions.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ListViewContentItemComponent } from '@hb/controls';
import { PlaceService } from '@hb/places/data';
import { ThingService, ThingViewConfigService } from '@hb/things/data';

/** The row of a device, which leads to its chart. Reports of the device leave it alone. */
@Component({
  selector: 'hb-analytics-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ListViewContentItemComponent, SvgIconComponent],
  template: `
    <hbc-list-view-content-item
      [itemText]="label()"
      [additionalText]="placeLabel()"
      (onClick)="onClick.emit()"
    >
      <hbb-svg-icon class="front-content" [id]="thingIcon()" [size]="32" />
    </hbc-list-view-content-item>
  `,
  styles: `
    hbb-svg-icon {
      color: var(--icon-color-normal);
    }
  `,
})
export class AnalyticsItemComponent {
  private readonly placeService = inject(PlaceService);
  private readonly thingService = inject(ThingService);
  private readonly viewConfigService = inject(ThingViewConfigService);

  readonly thingUID = input.required<string>();
  readonly onClick = output<void>();

  /**
   * The service gives a signal for the uid, which the second pair of brackets reads at once. So
   * this follows both a new uid and a change of the device behind it.
   */
  private readonly thing = computed(() => this.thingService.thing(this.thingUID())());
  protected readonly label = computed(() => {
    const thing = this.thing();
    // Without a device the label is undefined, whereas the icon below falls back to an empty id.
    return thing && this.viewConfigService.getLabelOfThing(thing);
  });
  protected readonly thingIcon = computed(() => {
    const thing = this.thing();
    return thing ? this.viewConfigService.getIconIdOfThing(thing) : '';
  });
  protected readonly placeLabel = computed(
    () => this.placeService.findPlaceForThing(this.thingUID()).label,
  );
}
