import { computed, inject, Injectable } from '@angular/core';
import { isEqual, Read, valuesOf, withTimeout } from '@hb/base-ui/util';
import { CommunicationService, RestEndpoint, takeContent, takeList } from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import { StoreService } from '@hb/core/store';
import { selectThings, ThingMetaInfoService, ThingViewConfigService } from '@hb/things/data';

const readCategories = Read.list(Read.text);

/** A thing as the voice pages show it. */
export interface NamedThing {
  readonly uid: string;
  readonly label: string;
  readonly iconId: string;
  /** How voice assistants call it. */
  readonly voiceName: string;
  readonly itemCategories: readonly string[];
}

/** The names under which voice assistants know the things of the home. */
@Injectable({ providedIn: 'root' })
export class VoiceNameService {
  private readonly communicationService = inject(CommunicationService);
  private readonly longestWait = inject(ENVIRONMENT).globals.gatewayResponseTimeout;
  private readonly store = inject(StoreService);
  private readonly thingMetaInfoService = inject(ThingMetaInfoService);
  private readonly thingViewConfigService = inject(ThingViewConfigService);

  private readonly allThings = this.store.signal((state) => selectThings(state).map);

  /** All things, by uid. What a thing reports changes nothing here. */
  readonly things = computed<Readonly<Record<string, NamedThing>>>(
    () =>
      Object.fromEntries(
        [...this.allThings().values()].map((thing) => {
          const metaInfo = this.thingMetaInfoService.getMetaInfo(thing.uid);
          const label = this.thingViewConfigService.getLabelOfThing(thing);
          const named = {
            uid: thing.uid,
            label,
            iconId: this.thingViewConfigService.getIconIdOfThing(thing, metaInfo),
            voiceName: (metaInfo?.voiceName ?? label).trim(),
            itemCategories: valuesOf(thing.items).map(({ category }) => category),
          };
          return [thing.uid, named];
        }),
      ),
    { equal: isEqual },
  );

  /** How many things have each name. */
  private readonly uses = computed(() => {
    const uses = new Map<string, number>();
    for (const { voiceName } of valuesOf(this.things())) {
      uses.set(voiceName, (uses.get(voiceName) ?? 0) + 1);
    }
    return uses;
  });

  /** Reads signals. Whether another thing has the name. */
  nameIsDuplicate(uid: string, name: string): boolean {
    const ownUses = this.things()[uid]?.voiceName === name ? 1 : 0;
    return (this.uses().get(name) ?? 0) > ownUses;
  }

  saveVoiceName(uid: string, voiceName: string): void {
    void this.thingMetaInfoService.changeMetaInfo(uid, { voiceName });
  }

  /** The categories of items that voice assistants can control. */
  loadSupportedCategories(): Promise<readonly string[]> {
    const call = this.communicationService.getRequest(RestEndpoint.ALEXA_CATEGORIES);
    return withTimeout(call, this.longestWait)
      .then(takeContent())
      .then(takeList(readCategories, 'categories'));
  }
}
