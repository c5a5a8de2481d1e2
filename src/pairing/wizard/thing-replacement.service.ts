import { inject, Injectable } from '@angular/core';
import { AlertService } from '@hb/controls';
import type { ThingTypePrerequisites } from '@hb/pairing/data';
import {
  ThingActions,
  thingDefinitionUIDToThingTypeUID,
  ThingViewConfigService,
} from '@hb/things/data';

const TEXTS = 'THING_BINDING.REPLACEMENT';

/** Of some types of devices a home can have only one: a new one takes the place of the old. */
@Injectable({ providedIn: 'root' })
export class ThingReplacementService {
  private readonly alertService = inject(AlertService);
  private readonly thingActions = inject(ThingActions);
  private readonly thingViewConfigService = inject(ThingViewConfigService);

  /**
   * Whether the user wants that. Without a device of the type there is nothing to ask. Fails when nobody
   * knows whether there is one.
   */
  async confirm(thingTypeUID: string, answer: ThingTypePrerequisites | null): Promise<boolean> {
    if (!answer?.overrideExistingThing) return true;
    const searchedUID = answer.dependentThingTypeUID ?? thingTypeUID;
    const things = await this.thingActions.getCurrentThings();
    const labels = [...things.values()]
      .filter((thing) => thingDefinitionUIDToThingTypeUID(thing.thingDefinitionUID) === searchedUID)
      .map((thing) => this.thingViewConfigService.getLabelOfThing(thing));
    if (labels.length === 0) return true;
    return this.alertService.ask({
      type: 'warning',
      title: `${TEXTS}.TITLE`,
      message: `${TEXTS}.TEXT`,
      values: { label: labels.join(', ') },
      confirm: `${TEXTS}.CONFIRM`,
      cancel: `${TEXTS}.CANCEL`,
    });
  }
}
