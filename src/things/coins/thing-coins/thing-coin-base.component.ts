import { computed, Directive, inject, input, output, type Signal, signal } from '@angular/core';
import type { ImageRecord } from '@hb/core/storage';
import { PlaceService } from '@hb/places/data';
import {
  getItemOfThing,
  type Item,
  type ThingCoin,
  ThingMetaInfoService,
  ThingService,
  ThingViewConfigService,
} from '@hb/things/data';
import { ThingInfoModalService } from '../../thing-info-modal.service';
import { type CoinStyle, createCoinStyle } from '../coin-style';

/**
 * The base of the coins of things. `thingCoin` only names the thing: the coin itself follows the
 * thing, its room and what users added to it. A subclass says what its kind of coin shows, and
 * `ThingCoinFaceComponent` draws them all.
 */
@Directive()
export abstract class ThingCoinBaseComponent {
  protected readonly thingService = inject(ThingService);
  protected readonly viewConfigService = inject(ThingViewConfigService);
  private readonly infoModalService = inject(ThingInfoModalService);
  private readonly metaInfoService = inject(ThingMetaInfoService);
  private readonly placeService = inject(PlaceService);

  readonly thingCoin = input.required<ThingCoin>();
  /** Whether the user is putting things in order and may delete them, too. */
  readonly showDeleteIcon = input(false);
  /** The uid of a thing to open. */
  readonly onClick = output<string>();

  /** The stem of the CSS classes. */
  abstract readonly block: string;
  /** What else the coin can tell about the thing. */
  readonly marks: readonly ('lock' | 'battery' | 'delete')[] = ['lock', 'battery', 'delete'];

  readonly thing = computed(() => this.thingService.thing(this.thingCoin().thingUID)());
  private readonly metaInfo = computed(() =>
    this.metaInfoService.getMetaInfo(this.thingCoin().thingUID),
  );

  /** Whether a change is under way, or the thing is not known yet. */
  readonly isPending = computed(() => {
    const thing = this.thing();
    return !thing || this.viewConfigService.isPending(thing);
  });

  readonly color: Signal<string> = computed(() => {
    const place = this.placeService.findPlaceForThing(this.thingCoin().thingUID);
    return this.placeService.getColorOfPlace(place.uid);
  });
  readonly style: Signal<CoinStyle> = computed(() => createCoinStyle(this.color()));
  readonly image: Signal<ImageRecord | undefined> = computed(() => this.metaInfo()?.image);
  readonly iconId: Signal<string> = computed(() => {
    const thing = this.thing();
    return thing ? this.viewConfigService.getIconIdOfThing(thing, this.metaInfo()) : '';
  });

  /** The value, for coins that show it. */
  readonly text: Signal<string> = signal('');
  readonly isAlarming: Signal<boolean> = signal(false);
  /** Only for coins that are switches. Null while the state is unknown. */
  readonly isOn: Signal<boolean | null> | undefined;
  readonly isLocked: Signal<boolean> = signal(false);

  /** The thing's most important item. */
  protected readonly primaryItem = computed(() => {
    const thing = this.thing();
    const category = thing && this.viewConfigService.getPrimaryItemCategory(thing);
    return category && getItemOfThing(thing, [category]);
  });

  protected describe(item: Item): string {
    const { valueBinding } = this.thingCoin().coinConfiguration;
    return this.thingService.getDisplayValue(item, valueBinding?.primaryValue?.transformation);
  }

  /** Answers a tap on the coin. */
  press(): void {
    const thing = this.thing();
    if (thing && !this.infoModalService.explainStatus(thing)) this.onClick.emit(thing.uid);
  }
}
