import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ClockService, SvgIconComponent } from '@hb/base-ui/components';
import { isEqual } from '@hb/base-ui/util';
import { aggregateTemperatures, PlaceActions, PlaceService } from '@hb/places/data';
import {
  getFreshTemperatures,
  getItemsOfThing,
  getThingCategoryLook,
  ItemCategory,
  thingHasItem,
  ThingService,
} from '@hb/things/data';
import { PlacePictureComponent } from '../picture/place-picture.component';
import { injectThingsOfPlace } from '../things-of-place';

/** One room: how it looks, what stands in it, and how warm it is. */
@Component({
  selector: 'hb-place-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PlacePictureComponent, SvgIconComponent, TranslatePipe],
  templateUrl: './place-card.component.html',
  styleUrl: './place-card.component.scss',
  host: {
    'animate.enter': 'place-card--entering',
    '[class.place-card--pending]': 'isPending()',
    '[class.place-card--selected]': 'isSelected() && !isSorting()',
    '[class.place-card--sorting]': 'isSorting()',
  },
})
export class PlaceCardComponent {
  private readonly clock = inject(ClockService);
  private readonly placeActions = inject(PlaceActions);
  private readonly placeService = inject(PlaceService);
  private readonly thingService = inject(ThingService);

  readonly placeUID = input.required<string>();
  readonly isSelected = input(false);
  readonly isSorting = input(false);
  readonly onClick = output<void>();

  protected readonly place = computed(() => this.placeService.place(this.placeUID())());
  /** Whether the room is still being made or deleted. */
  protected readonly isPending = computed(
    () => this.place()?.pending || this.placeService.isBeingRemoved(this.placeUID()),
  );
  protected readonly color = computed(() => this.placeService.getColorOfPlace(this.placeUID()));

  private readonly things = injectThingsOfPlace(this.placeUID);
  /** The kinds of things in the room, each with the number of its things. */
  protected readonly kinds = computed(() => {
    const categories = this.things().map(({ category }) => category);
    return [...new Set(categories)].map((category) => ({
      ...getThingCategoryLook(category),
      count: categories.filter((other) => other === category).length,
    }));
  });
  /** A signal for the recent readings of each thermometer, so that a report renews only its own. */
  private readonly thermometers = computed(() =>
    this.things()
      .filter((thing) => thingHasItem(thing, [ItemCategory.TEMPERATURE]))
      .map(({ uid }) => computed(() => this.findReadings(uid), { equal: isEqual })),
  );
  /** A number, a dash without recent readings, or null without a thermometer. */
  protected readonly temperature = computed(() =>
    aggregateTemperatures(this.thermometers().map((readings) => readings())),
  );

  protected delete(): void {
    this.placeActions.removePlace(this.placeUID());
  }

  private findReadings(thingUID: string): number[] {
    const thing = this.thingService.thing(thingUID)();
    const items = getItemsOfThing(thing, [ItemCategory.TEMPERATURE]);
    return getFreshTemperatures(items, this.clock.now());
  }
}
