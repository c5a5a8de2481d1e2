import { inject, Injectable } from '@angular/core';
import { filter, switchMap, take, timer } from 'rxjs';
import { isEqual } from '@hb/base-ui/util';
import { isRefusal } from '@hb/core/backend';
import { LoadStatus, StoreService } from '@hb/core/store';
import { RecipientService } from '@hb/users/data';
import type { GeofenceAssignment } from './geofence-assignment';
import { GeofenceAssignmentService } from './geofence-assignment.service';
import type { Scenario, ScenarioTrigger } from './scenario';
import { addAssignments } from './scenario-action-creators';
import { selectScenarios } from './scenarios.reducer';
import { getGeofenceAssignmentsUidsFromScenario, getTasksOfScenario } from './task-finding';
import { assign, createGeofenceAssignmentUID } from './task-operations';

/** Another phone's save that still names an assignment may be on its way for so long. In ms. */
const PAUSE = 3000;

/** The gateway itself ties an assignment to its task, when it stores the scenario. */
const free = { scenarioComponentUID: null };

/** The gateway lacks assignments that the scenario needs. */
export class MissingAssignmentError extends Error {}

/**
 * Stores whose presence a scenario watches, before the scenario itself. What a stored scenario names is
 * neither changed nor removed: a task that was edited gets a new assignment, which counts once the
 * gateway has the scenario that names it. So whatever is refused or gets lost, the home stays as it was.
 */
@Injectable({ providedIn: 'root' })
export class AssignmentSavingService {
  private readonly geofenceAssignmentService = inject(GeofenceAssignmentService);
  private readonly recipientService = inject(RecipientService);
  private readonly store = inject(StoreService);

  /**
   * Brings the scenario with the uids of its new assignments, once the gateway has all of them. Those that
   * say the same as before stay: `known` is what the gateway has of the scenario.
   */
  async prepare(scenario: Scenario, known: Scenario | undefined): Promise<Scenario> {
    if (findEdited(scenario).length === 0) return scenario;
    let prepared = known;
    try {
      const stored = await this.geofenceAssignmentService.getAllGeofenceAssignments();
      const named = getGeofenceAssignmentsUidsFromScenario(known);
      const isNew = (one: GeofenceAssignment) =>
        !named.includes(one.uid) ||
        !stored.some((other) => isEqual({ ...one, ...free }, { ...other, ...free }));
      prepared = renewAssignments(scenario, isNew);
      const missing = findEdited(prepared).filter(isNew);
      const added = await Promise.all(missing.map((one) => this.add(one)));
      this.store.dispatch(addAssignments(added));
      return prepared;
    } catch (cause) {
      this.tidy([prepared], known);
      throw new MissingAssignmentError('Not all assignments were stored', { cause });
    }
  }

  /**
   * Of what these versions of scenarios name, removes what no scenario needs any more. `stored` is the one
   * that the gateway has now, though it may not have reported that yet.
   */
  tidy(versions: readonly (Scenario | undefined)[], stored: Scenario | undefined): void {
    const named = getGeofenceAssignmentsUidsFromScenario(stored);
    const uids = new Set(versions.flatMap(getGeofenceAssignmentsUidsFromScenario));
    const unused = [...uids].filter((uid) => !named.includes(uid));
    if (unused.length === 0) return;
    const scenarios$ = this.store.select(selectScenarios);
    timer(PAUSE)
      .pipe(
        switchMap(() => scenarios$),
        filter(({ status }) => status === LoadStatus.FromGateway),
        take(1),
      )
      .subscribe(({ map }) => {
        const used = [...map.values()].flatMap(getGeofenceAssignmentsUidsFromScenario);
        for (const uid of unused)
          if (!used.includes(uid)) this.geofenceAssignmentService.removeGeofenceAssignment(uid);
      });
  }

  /**
   * The gateway refuses new assignments with phones that are gone, and a task may still name some. Then
   * it watches the others. Without any, the user has to choose.
   */
  private async add(assignment: GeofenceAssignment): Promise<GeofenceAssignment> {
    try {
      await this.geofenceAssignmentService.addGeofenceAssignment(assignment);
      return assignment;
    } catch (error) {
      if (!isRefusal(error)) throw error;
      const recipients = await this.recipientService.loadAllRecipients();
      const { deviceUUIDs: named } = assignment;
      const deviceUUIDs = named.filter((uuid) => recipients.some((one) => one.uuid === uuid));
      if (deviceUUIDs.length === 0 || deviceUUIDs.length === named.length) throw error;
      return this.add({ ...assignment, deviceUUIDs });
    }
  }
}

/** The assignments that editors have given to tasks since the scenario was stored. */
function findEdited(scenario: Scenario): GeofenceAssignment[] {
  return getTasksOfScenario(scenario).flatMap(({ properties }) => properties?.assignment ?? []);
}

/** Gives those that are new uids of their own, also in their tasks. */
function renewAssignments(
  scenario: Scenario,
  isNew: (assignment: GeofenceAssignment) => boolean,
): Scenario {
  const renew = (task: ScenarioTrigger): ScenarioTrigger => {
    const assignment = task.properties?.assignment;
    const uid = createGeofenceAssignmentUID();
    return {
      ...(assignment && isNew(assignment) ? assign(task, { ...assignment, ...free, uid }) : task),
      ...(task.conditions && { conditions: task.conditions.map(renew) }),
    };
  };
  return { ...scenario, triggers: scenario.triggers?.map(renew) };
}
