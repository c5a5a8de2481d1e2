import { inject, Injectable } from '@angular/core';
import { isPhone, type Recipient } from '@hb/users/data';
import type { GeofenceAssignment } from './geofence-assignment';
import { GeofenceAssignmentService } from './geofence-assignment.service';
import type { Scenario } from './scenario';
import { ScenarioActions } from './scenario.actions';
import {
  findScenariosOfThing,
  getGeofenceAssignmentsUidsFromScenario,
  includesScenarioTriggerOrConditionWithItem,
  scenarioContainsRecipientUID,
} from './task-finding';

/**
 * Tells, before somebody deletes a device, a phone, an address or a place, whether a scenario needs
 * it. Fails when that cannot be known: then nothing is to be deleted.
 */
@Injectable({ providedIn: 'root' })
export class ScenarioUsageService {
  private readonly geofenceAssignmentService = inject(GeofenceAssignmentService);
  private readonly scenarioActions = inject(ScenarioActions);

  /** From the gateway, for what this phone knows may be old. */
  async getScenarios(): Promise<Scenario[]> {
    return [...(await this.scenarioActions.getCurrentScenarios()).values()];
  }

  /** Itself or one of its items. */
  async isThingInUse(thing: Parameters<typeof findScenariosOfThing>[1]): Promise<boolean> {
    return findScenariosOfThing(await this.getScenarios(), thing).length > 0;
  }

  /** Whether a scenario waits for a press of one of these items, or looks at it then. */
  async areKeysInUse(items: readonly { readonly uid?: string }[]): Promise<boolean> {
    const scenarios = await this.getScenarios();
    return scenarios.some((scenario) =>
      items.some((item) => includesScenarioTriggerOrConditionWithItem(scenario, item)),
    );
  }

  /** Whether it gets messages or, as a phone, is watched. */
  async isRecipientInUse(recipient: Recipient): Promise<boolean> {
    const { uuid } = recipient;
    const isWatched =
      isPhone(recipient) &&
      (await this.hasAssignment(({ deviceUUIDs }) => deviceUUIDs.includes(uuid)));
    const scenarios = await this.getScenarios();
    return isWatched || scenarios.some((one) => scenarioContainsRecipientUID(one, uuid));
  }

  isGeofenceInUse(uid: string): Promise<boolean> {
    return this.hasAssignment(({ geofenceUID }) => geofenceUID === uid);
  }

  /** What no scenario names was left behind, and keeps nothing from being deleted. */
  private async hasAssignment(test: (assignment: GeofenceAssignment) => boolean): Promise<boolean> {
    const assignments = await this.geofenceAssignmentService.getAllGeofenceAssignments();
    // Only a list that was asked for later names for sure what they belong to: events may be late.
    this.scenarioActions.reloadScenarios();
    const scenarios = await this.getScenarios();
    const named = new Set(scenarios.flatMap(getGeofenceAssignmentsUidsFromScenario));
    const unused = assignments.filter(({ uid }) => !named.has(uid));
    for (const { uid, scenarioComponentUID } of unused) {
      // One that never had a task may belong to a scenario that is just being saved.
      if (scenarioComponentUID) this.geofenceAssignmentService.removeGeofenceAssignment(uid);
    }
    return assignments.some((assignment) => !unused.includes(assignment) && test(assignment));
  }
}
