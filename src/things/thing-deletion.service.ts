import { inject, Injectable } from '@angular/core';
import { ScreenOpener, ThingWizardRegistryService } from '@hb/core/registry';
import { ScenarioUsageService } from '@hb/scenarios/data';
import { ThingService } from '@hb/things/data';
import { ScenarioConflictService } from './scenario-conflict.service';

const WIZARD = 'ThingWizardContainerComponent';

/** Takes things out of the home. */
@Injectable({ providedIn: 'root' })
export class ThingDeletionService {
  private readonly scenarioConflictService = inject(ScenarioConflictService);
  private readonly scenarioUsageService = inject(ScenarioUsageService);
  private readonly screenOpener = inject(ScreenOpener);
  private readonly thingService = inject(ThingService);
  private readonly wizardRegistry = inject(ThingWizardRegistryService);

  /** Reads a signal. False as long as the app has no wizard for it. */
  canDelete(): boolean {
    return this.wizardRegistry.has(WIZARD);
  }

  /** Opens the wizard that removes the thing, unless a scenario may need it: then it answers false. */
  async delete(thingUID: string, inputs: object = {}): Promise<boolean> {
    const thing = this.thingService.getThing(thingUID);
    const isFree =
      !thing ||
      (await this.scenarioConflictService.isFree(
        thingUID,
        () => this.scenarioUsageService.isThingInUse(thing),
        {
          title: 'THING-DETAIL-DELETE.NO-SCENARIO-MODAL.HEADING',
          message: 'THING-DETAIL-DELETE.NO-SCENARIO-MODAL.TEXT',
          confirm: 'THING-DETAIL-DELETE.NO-SCENARIO-MODAL.CLOSE',
        },
      ));
    if (!isFree) return false;
    const params = { ...inputs, wizardType: 'unbindingWizard', thingUID };
    await this.screenOpener.openDialog(ThingWizardRegistryService, WIZARD, params);
    return true;
  }
}
