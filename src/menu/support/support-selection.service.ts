/*
 * Turns things, scenarios and geofences into items of one shape, with uid, label and icon, so that
 * pages can treat them alike. list() collects the uids for a subject and passes them to find(),
 * which also serves callers that have stored a uid. Nothing is cached, so an item that has
 * disappeared is no longer found.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { StoreService } from '@hb/core/store';
import type { SupportSubject } from '@hb/menu/data';
import { PlaceService } from '@hb/places/data';
import { getScenarioLook, selectScenarios } from '@hb/scenarios/data';
import {
  isVisibleThing,
  ThingMetaInfoService,
  ThingService,
  ThingViewConfigService,
} from '@hb/things/data';
import { selectGeofences } from '@hb/users/data';
import type { ChoosableItem } from './choosable-item';

interface SupportItem extends ChoosableItem {
  readonly uid: string;
}

const otherIcons = {
  THING: 'no-support',
  SCENARIO: 'scenario-custom',
  GEOFENCE: 'location-pin',
} as const;

/** What a request for help can be about, as of now. The methods read signals. */
@Injectable({ providedIn: 'root' })
export class SupportSelectionService {
  private readonly placeService = inject(PlaceService);
  private readonly store = inject(StoreService);
  private readonly thingMetaInfoService = inject(ThingMetaInfoService);
  private readonly thingService = inject(ThingService);
  private readonly thingViewConfigService = inject(ThingViewConfigService);
  private readonly translateService = inject(TranslateService);
  private readonly scenarios = this.store.signal((state) => selectScenarios(state).map);
  private readonly geofences = this.store.signal((state) => selectGeofences(state).map);

  /** First comes one for everything that the app does not know. Its uid is empty. */
  list(subject: SupportSubject): SupportItem[] {
    // These are functions so that just the chosen subject's signals are read. A computed that
    // calls this does not depend on the other two.
    const uids = {
      THING: () => this.thingService.thingUIDs(),
      SCENARIO: () => [...this.scenarios().keys()],
      GEOFENCE: () => [...this.geofences().keys()],
    }[subject]();
    // Uids for which find() has no item, such as those of things that are not visible, turn into
    // empty arrays and vanish from the list.
    return ['', ...uids].flatMap((uid) => this.find(subject, uid) ?? []);
  }

  /**
   * Resolves a uid to its item, or to undefined if there is none. The empty uid stands for the
   * entry "other", labelled for a THING by SUPPORT.SELECT_THING.OTHER_THING, and is found whatever
   * the store contains.
   */
  find(subject: SupportSubject, uid: string): SupportItem | undefined {
    if (!uid) {
      const label = this.translateService.instant(`SUPPORT.SELECT_${subject}.OTHER_${subject}`);
      return { uid, label, iconId: otherIcons[subject] };
    }
    switch (subject) {
      case 'THING':
        return this.findThing(uid);
      case 'SCENARIO': {
        const scenario = this.scenarios().get(uid);
        // A scenario without a look, or whose look has no icon, gets the icon of the entry
        // "other".
        const iconId = (scenario && getScenarioLook(scenario)?.iconId) ?? otherIcons.SCENARIO;
        return scenario && { uid, label: scenario.label, iconId };
      }
      case 'GEOFENCE': {
        const { label, radius } = this.geofences().get(uid) ?? {};
        // A missing geofence shows in its undefined label. An empty label still counts as one.
        if (label === undefined) return undefined;
        // A radius of 400 becomes "400 m". The comparison with undefined keeps a radius of 0.
        const subLabel = radius === undefined ? undefined : `${radius} m`;
        return { uid, label, subLabel, iconId: otherIcons.GEOFENCE };
      }
    }
  }

  /**
   * A hidden thing is treated like one that does not exist, so a uid stored earlier stops
   * resolving once its thing is hidden.
   */
  private findThing(uid: string): SupportItem | undefined {
    const thing = this.thingService.thing(uid)();
    if (!thing || !isVisibleThing(thing)) return undefined;
    const metaInfo = this.thingMetaInfoService.getMetaInfo(uid);
    return {
      uid,
      label: this.thingViewConfigService.getLabelOfThing(thing),
      subLabel: this.placeService.findPlaceForThing(uid).label,
      iconId: this.thingViewConfigService.getIconIdOfThing(thing, metaInfo),
    };
  }
}
