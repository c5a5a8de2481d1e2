import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  untracked,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ClockService, SvgIconComponent } from '@hb/base-ui/components';
import { aggregateTemperatures, PlaceActions, PlaceService } from '@hb/places/data';
import { getThingCategoryLook, ItemCategory, thingHasItem, ThingService } from '@hb/things/data';
import { PlacePictureComponent } from '../picture/place-picture.component';

/** One room: how it looks, what stands in it, and how warm it is. */
@Component({
  selector: 'hb-place-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PlacePictureComponent, SvgIconComponent, TranslatePipe],
  templateUrl: './place-card.component.html',
  styleUrl: './place-card.component.scss',
  host: {
    'animate.enter': 'place-card--entering',
    '[class.place-card--pending]': 'place()?.pending',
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
  protected readonly color = computed(() => this.placeService.getColorOfPlace(this.placeUID()));

  /** What a thing is never changes, so the card follows only which ones there are. */
  private readonly things = computed(() => {
    const uids = this.place()?.things ?? [];
    this.thingService.thingUIDs();
    return untracked(() =>
      uids.map((uid) => this.thingService.getThing(uid)).filter((thing) => thing !== undefined),
    );
  });
  /** How many there are of each kind. */
  protected readonly kinds = computed(() => {
    const categories = this.things().map(({ category }) => category);
    return [...new Set(categories)].map((category) => ({
      ...getThingCategoryLook(category),
      count: categories.filter((other) => other === category).length,
    }));
  });
  private readonly thermometers = computed(() =>
    this.things()
      .filter((thing) => thingHasItem(thing, [ItemCategory.TEMPERATURE]))
      .map(({ uid }) => this.thingService.thing(uid)),
  );
  /** A number, a dash while none has reported lately, or null without a thermometer. */
  protected readonly temperature = computed(() => {
    const things = this.thermometers().map((thing) => thing());
    return aggregateTemperatures(
      things.filter((thing) => thing !== undefined),
      this.clock.now(),
    );
  });

  protected delete(): void {
    this.placeActions.removePlace(this.placeUID());
  }
}
