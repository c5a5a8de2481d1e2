/*
 * Shows the coins of sample things in many states: on, off, pending, offline, with a photo and in
 * every place colour. For each coin, `add` puts a thing and a room of its own into the store, sets
 * colour and image, and has the view config service build the coin. The template then renders each
 * coin's component inside a card. The list is filled while the page is constructed, because
 * creating a sample thing needs an injection context.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ComponentOutletDirective } from '@hb/base-ui/navigation';
import { ThingCoinRegistryService } from '@hb/core/registry';
import { type ImageRecord, ImageService } from '@hb/core/storage';
import { Permission, StoreService, UserPermissionService } from '@hb/core/store';
import { addPlace, PlaceColors, PlaceMetaInfoService } from '@hb/places/data';
import { ThingCoinCardComponent } from '@hb/things';
import {
  type Thing,
  ThingMetaInfoService,
  ThingStatusDetailInfo as Detail,
  ThingStatusValue as Value,
  ThingViewConfigService,
} from '@hb/things/data';
import { samplePicture } from './sample-picture';
import { addSampleThing } from '../sample-things';

const photo: ImageRecord = { id: 'photo', base64: samplePicture };
/** The permissions of somebody who lives in the home. */
const tenant = {
  // True for this one permission and false for all others. The page lists the object under its own
  // `providers`, so only the page and the components below it get it.
  hasPermission: (permission: Permission) => permission === Permission.SHOW_THING_LOCK_FROZEN,
};

/**
 * The second card is the selected one. A column needs at least 160px: a width of 358px holds two,
 * 160 + 8 + 160 = 328, while three would need 496.
 */
@Component({
  selector: 'hb-thing-coins-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ComponentOutletDirective, ThingCoinCardComponent],
  providers: [{ provide: UserPermissionService, useValue: tenant }],
  template: `
    @for (coin of coins; track coin.thingUID) {
      <hb-thing-coin-card [thingCoin]="coin" [isSelected]="$index === 1">
        <ng-container
          [hbbComponentOutlet]="coin.componentType"
          [hbbComponentOutletInputs]="{ thingCoin: coin }"
        />
      </hb-thing-coin-card>
    }
  `,
  styles: `
    :host {
      grid-template-columns: repeat(auto-fill, minmax(160px, 1fr)) !important;
      gap: 8px !important;
    }
  `,
})
export class ThingCoinsPage {
  /**
   * These four services must stay above `coins`, whose initializer already uses them through
   * `add`.
   */
  private readonly placeMetaInfoService = inject(PlaceMetaInfoService);
  private readonly store = inject(StoreService);
  private readonly thingMetaInfoService = inject(ThingMetaInfoService);
  private readonly viewConfigService = inject(ThingViewConfigService);

  /**
   * A value of null means that there is none yet, while an entry without a value keeps that of the
   * sample device. The coin with two sides is an ordinary one whose component type is replaced.
   * Among the place colours, even positions are on and odd ones off.
   */
  protected readonly coins = [
    this.add('floor-lamp', 'An', {}, true),
    this.add('floor-lamp', 'Aus', {}, false),
    this.add('floor-lamp', 'Wird geschaltet', status(Value.ONLINE, Detail.VALUE_PENDING), true),
    this.add('floor-lamp', 'Noch kein Wert', {}, null),
    this.add('floor-lamp', 'Nicht erreichbar', status(Value.OFFLINE, Detail.NONE)),
    this.add('floor-lamp', 'Neue Software', status(Value.OFFLINE, Detail.FIRMWARE_UPDATING)),
    this.add('terrace-door', 'Geschlossen', {}, false),
    this.add('front-door', 'Offen, Batterie schwach', {}, true),
    this.add('living-radiator', 'Ein Thermostat mit einem sehr langen Namen'),
    this.add('bathroom-climate', 'Luftfeuchte'),
    this.add('kitchen-smoke', 'Kein Rauch', {}, false),
    this.add('kitchen-smoke', 'Rauch', {}, true),
    this.add('hall-keypad', 'Taster'),
    this.add('floor-lamp', 'Mit Foto, an', {}, true, 'room-blue', photo),
    this.add('floor-lamp', 'Mit Foto, aus', {}, false, 'room-blue', photo),
    this.add('front-door', 'Mit Foto', {}, false, 'room-blue', photo),
    this.add('floor-lamp', 'Nicht zu löschen', { deletable: false }, false),
    {
      ...this.add('living-radiator', 'Zwei Seiten'),
      componentType: inject(ThingCoinRegistryService).getComponent('ThingCoinFlipComponent'),
    },
    ...PlaceColors.map(({ cssClass }, index) =>
      this.add('floor-lamp', cssClass, {}, index % 2 === 0, cssClass),
    ),
  ];

  /**
   * Runs after the field initializers, so the coins that refer to the photo exist before it is
   * saved.
   */
  constructor() {
    inject(ImageService).saveImage(photo);
  }

  /**
   * `device` must name a device of the simulated home, or `addSampleThing` throws. `label` wins
   * over a label in `changes`.
   */
  private add(
    device: string,
    label: string,
    changes: Partial<Thing> = {},
    value?: unknown,
    color = 'room-green',
    image?: ImageRecord,
  ) {
    // Only undefined counts as left out. null becomes [null] and overwrites the value of the first
    // item, whereas [] leaves all items as they are.
    const values = value === undefined ? [] : [value];
    const thing = addSampleThing(device, { ...changes, label }, values);
    // A room for each thing lets every coin have its own colour. The uid comes from the thing's
    // random uid, so two coins of the same device do not collide.
    const place = { uid: `room of ${thing.uid}`, label: 'Küche', things: [thing.uid] };
    this.store.dispatch(addPlace(place));
    void this.placeMetaInfoService.changeMetaInfo(place.uid, { color });
    void this.thingMetaInfoService.changeMetaInfo(thing.uid, { image });
    return this.viewConfigService.createThingCoin(thing);
  }
}

/**
 * Takes both parts because `status` replaces the whole status of the sample device and is not
 * merged with it.
 */
function status(value: Value, detailInfo: Detail): Partial<Thing> {
  return { status: { value, detailInfo } };
}
