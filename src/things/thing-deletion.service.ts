import { inject, Injectable } from '@angular/core';
import { AlertService } from '@hb/controls';
import { ScreenOpener, ThingWizardRegistryService } from '@hb/core/registry';
import { StoreService } from '@hb/core/store';
import { findScenariosOfThing, selectScenarios } from '@hb/scenarios/data';
import { ThingService } from '@hb/things/data';

const WIZARD = 'ThingWizardContainerComponent';

/** Takes things out of the home. */
@Injectable({ providedIn: 'root' })
export class ThingDeletionService {
  private readonly alertService = inject(AlertService);
  private readonly screenOpener = inject(ScreenOpener);
  private readonly store = inject(StoreService);
  private readonly thingService = inject(ThingService);
  private readonly wizardRegistry = inject(ThingWizardRegistryService);

  /** Reads a signal. False as long as the app has no wizard for it. */
  canDelete(): boolean {
    return this.wizardRegistry.has(WIZARD);
  }

  /**
   * Opens the wizard that removes the thing. Answers false, once the user has read why, when a
   * scenario still uses the thing.
   */
  async delete(thingUID: string, inputs: object = {}): Promise<boolean> {
    const thing = this.thingService.getThing(thingUID);
    const scenarios = selectScenarios(this.store.getState()).map.values();
    if (thing && findScenariosOfThing(scenarios, thing).length > 0) {
      await this.alertService.ask({
        title: 'THING-DETAIL-DELETE.NO-SCENARIO-MODAL.HEADING',
        message: 'THING-DETAIL-DELETE.NO-SCENARIO-MODAL.TEXT',
        confirm: 'THING-DETAIL-DELETE.NO-SCENARIO-MODAL.CLOSE',
      });
      return false;
    }
    const params = { ...inputs, wizardType: 'unbindingWizard', thingUID };
    await this.screenOpener.openDialog(ThingWizardRegistryService, WIZARD, params);
    return true;
  }
}
