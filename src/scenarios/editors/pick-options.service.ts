import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { translateIfKey } from '@hb/base-ui/util';
import { StoreService } from '@hb/core/store';
import { getScenarioLook, ScenarioService, selectScenarios } from '@hb/scenarios/data';
import { selectThings, type Thing, thingDefinitionUIDToThingTypeUID } from '@hb/things/data';
import { describeGeofence, selectGeofences } from '@hb/users/data';
import type { PickOption } from './pick-page.component';
import type { PickRow } from './task-editors';

/** The values that a row of an editor offers. Read them in a `computed()`: they follow the home. */
@Injectable({ providedIn: 'root' })
export class PickOptionsService {
  private readonly scenarioService = inject(ScenarioService);
  private readonly store = inject(StoreService);
  private readonly translateService = inject(TranslateService);

  private readonly geofences = this.store.signal((state) => selectGeofences(state).map);
  private readonly scenarios = this.store.signal((state) => selectScenarios(state).map);
  private readonly thingTypeInfos = this.store.signal(
    (state) => selectThings(state).thingTypeInfos,
  );

  /**
   * `texts` is what the translation keys of the editor begin with, `thing` the one that it is about. A
   * number that is `stored` is offered, too.
   */
  getOptions(
    pick: PickRow,
    texts: string,
    thing: Thing | undefined,
    stored: unknown,
  ): PickOption[] {
    switch (pick.kind) {
      case 'PLACE':
        return [...this.geofences().values()].map((place) => ({
          value: place.uid,
          text: describeGeofence(place),
        }));
      case 'SCENARIO':
        return [...this.scenarios().values()].map((scenario) => ({
          value: scenario.uid,
          text: this.scenarioService.getScenarioLabel(scenario),
          iconId: getScenarioLook(scenario)?.iconId,
        }));
      case 'TONE':
        return this.getTones(thing).map((tone) => ({ ...tone, iconId: pick.iconId }));
      case 'NUMBER':
        return [...new Set([1, 2, 3, 4, 5, Number(stored ?? 1)])].map((value) => {
          const key = `${texts}.${pick.numberText}${value === 1 ? '' : '_PLURAL'}`;
          const text = this.translateService.instant(key, { value });
          return { value, text, iconId: pick.iconId };
        });
    }
  }

  /** What the siren's type calls its tones. Tasks hold their numbers. */
  private getTones(siren: Thing | undefined): PickOption[] {
    const type = thingDefinitionUIDToThingTypeUID(siren?.thingDefinitionUID);
    const parameters = this.thingTypeInfos()[type]?.configurationParameterTypes ?? [];
    const tones = parameters.findLast(({ uid, values }) => values && uid?.endsWith('tone'))?.values;
    return (tones ?? []).map(({ id, name }) => ({
      value: Number.parseInt(id, 10),
      text: translateIfKey(this.translateService, name),
    }));
  }
}
