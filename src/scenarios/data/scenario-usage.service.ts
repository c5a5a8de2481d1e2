import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { LoadStatus, StoreService } from '@hb/core/store';
import { isPhone, type Recipient } from '@hb/users/data';
import type { GeofenceAssignment } from './geofence-assignment';
import { GeofenceAssignmentService } from './geofence-assignment.service';
import type { Scenario } from './scenario';
import { selectScenarios } from './scenarios.reducer';
import {
  getGeofenceAssignmentsUidsFromScenario,
  scenarioContainsRecipientUID,
} from './task-finding';

/**
 * Tells, before somebody deletes a phone, an address or a place, whether a scenario needs it. Fails
 * when that cannot be known: then nothing is to be deleted.
 */
@Injectable({ providedIn: 'root' })
export class ScenarioUsageService {
  private readonly geofenceAssignmentService = inject(GeofenceAssignmentService);
  private readonly store = inject(StoreService);

  /** Whether it gets messages or, as a phone, is watched. */
  async isRecipientInUse(recipient: Recipient): Promise<boolean> {
    const { uuid } = recipient;
    return (
      this.getScenarios().some((scenario) => scenarioContainsRecipientUID(scenario, uuid)) ||
      (isPhone(recipient) &&
        (await this.hasAssignment(({ deviceUUIDs }) => deviceUUIDs.includes(uuid))))
    );
  }

  isGeofenceInUse(uid: string): Promise<boolean> {
    return this.hasAssignment(({ geofenceUID }) => geofenceUID === uid);
  }

  /** What no scenario names was left behind, and keeps nothing from being deleted. */
  private async hasAssignment(test: (assignment: GeofenceAssignment) => boolean): Promise<boolean> {
    const assignments = await firstValueFrom(
      this.geofenceAssignmentService.getAllGeofenceAssignments(),
    );
    const named = new Set(this.getScenarios().flatMap(getGeofenceAssignmentsUidsFromScenario));
    const unused = assignments.filter(({ uid }) => !named.has(uid));
    for (const { uid, scenarioComponentUID } of unused) {
      // One that never had a task may belong to a scenario that is just being saved.
      if (scenarioComponentUID) this.removeAssignment(uid);
    }
    return assignments.some((assignment) => !unused.includes(assignment) && test(assignment));
  }

  private removeAssignment(uid: string): void {
    this.geofenceAssignmentService.removeGeofenceAssignment(uid).subscribe({
      error: (error) =>
        Logger.log(LogLevel.WARNING, 'ScenarioUsageService', 'An assignment stays:', error),
    });
  }

  /** This phone's copy may be old. */
  private getScenarios(): Scenario[] {
    const { status, map } = selectScenarios(this.store.getState());
    if (status !== LoadStatus.FromGateway) throw new Error('The scenarios are not known yet');
    return [...map.values()];
  }
}
