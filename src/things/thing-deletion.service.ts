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

  /** Whether the app has the wizard that removes things. Reads a signal. */
  canDelete(): boolean {
    return this.wizardRegistry.has(WIZARD);
  }

  /** Opens the wizard that removes the thing. Answers false when a scenario may need the thing. */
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
