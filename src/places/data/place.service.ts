import { computed, inject, Injectable, type Signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { StringUtils } from '@hb/base-ui/util';
import { IllustrationLoaderService, ImageService } from '@hb/core/storage';
import { RemoteNamespace, StoreService } from '@hb/core/store';
import type { Place } from './place-action-creators';
import { DEFAULT_PLACE, fallbackRoomColorClass } from './place-constants';
import { type PlaceMetaInfo, PlaceMetaInfoService } from './place-meta-info.service';
import { selectPlaces } from './places.reducer';

/** The rooms as screens read them. The methods that read signals belong into a `computed()`. */
@Injectable({ providedIn: 'root' })
export class PlaceService {
  private readonly illustrationLoader = inject(IllustrationLoaderService);
  private readonly imageService = inject(ImageService);
  private readonly placeMetaInfoService = inject(PlaceMetaInfoService);
  private readonly store = inject(StoreService);
  private readonly translateService = inject(TranslateService);
  private readonly places = this.store.entries((state) => selectPlaces(state).map);

  /** The uids of all rooms. It changes when one comes or goes. */
  readonly placeUIDs = this.places.list;

  /** The rooms in the first order of their cards. */
  readonly placesByName = computed(() =>
    [...this.map().values()].sort((a, b) => StringUtils.compareNames(a.label, b.label)),
  );

  /** Stands for the room of things that belong to none. It has no name while the rooms are unknown. */
  readonly defaultPlace = computed((): Place => ({
    ...DEFAULT_PLACE,
    things: [],
    label: this.areUnknown() ? '' : this.translateService.instant(DEFAULT_PLACE.label),
  }));

  /**
   * The last new name, and the last command to the things of a room, that the gateway did not take: a
   * new record each time, so that what users have chosen can give way to what counts.
   */
  readonly refusedLabel = this.store.signal((state) => selectPlaces(state).refusedLabel);
  readonly refusedItemStates = this.store.signal((state) => selectPlaces(state).refusedItemStates);

  readonly refusedPlace = this.store.signal((state) => selectPlaces(state).refusedPlace);

  private readonly map = this.store.signal((state) => selectPlaces(state).map);
  private readonly areUnknown = this.store.signal((state) => {
    const { hasLoaded, map } = selectPlaces(state);
    return !map.size && !hasLoaded;
  });
  private readonly moves = this.store.signal((state) => selectPlaces(state).moves);
  private readonly removals = this.store.signal((state) => selectPlaces(state).removals);
  /** The rooms by the uids of their things. Of several rooms with one thing, the first counts. */
  private readonly placesByThing = computed(() => {
    const places = [...this.map().values()].reverse();
    return new Map(places.flatMap((place) => (place.things ?? []).map((thing) => [thing, place])));
  });

  /** The signal of one room, which changes only with this room. Each call brings the same one. */
  place(uid: string): Signal<Place | undefined> {
    return this.places.entry(uid);
  }

  /**
   * The room of a thing. For one that is being moved, it is the new room, and for one without a
   * room the default place. Reads signals.
   */
  findPlaceForThing(thingUID: string): Place {
    return (
      this.map().get(this.moves()[thingUID]) ??
      this.placesByThing().get(thingUID) ??
      this.defaultPlace()
    );
  }

  /** Reads signals. Whether the gateway has been asked to delete the room, and has not answered yet. */
  isBeingRemoved(uid: string): boolean {
    return uid in this.removals();
  }

  /** Reads signals. The stem of the colour's classes, such as "room-blue". */
  getColorOfPlace(placeUID: string): string {
    return this.placeMetaInfoService.getMetaInfo(placeUID)?.color ?? fallbackRoomColorClass;
  }

  /** The address of the room's photo or illustration. */
  async loadPicture(metaInfo: PlaceMetaInfo | undefined): Promise<string | null> {
    const { image, illustrationPath } = metaInfo ?? {};
    const photo = image && (await this.imageService.loadImage(image, RemoteNamespace.PLACES));
    return (
      photo?.base64 ??
      illustrationPath ??
      firstValueFrom(this.illustrationLoader.loadIllustrationById('living-room'))
    );
  }
}
