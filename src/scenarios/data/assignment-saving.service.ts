import { inject, Injectable } from '@angular/core';
import { filter, take } from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { LoadStatus, StoreService } from '@hb/core/store';
import type { GeofenceAssignment } from './geofence-assignment';
import { GeofenceAssignmentService } from './geofence-assignment.service';
import { getPendingTasks, type PendingTask } from './open-scenario';
import type { Scenario } from './scenario';
import { saveAssignmentsFinished } from './scenario-action-creators';
import { selectScenarios } from './scenarios.reducer';
import { getGeofenceAssignmentsUidsFromScenario, getTasksOfScenario } from './task-finding';

/** An assignment that was to be made or changed for a task. */
export interface AssignmentChange extends PendingTask {
  /** What the gateway had, if anything. */
  readonly before: GeofenceAssignment | undefined;
  readonly isDone: boolean;
}

/**
 * Keeps the assignments of tasks of presence in step with the scenarios that are saved. A task fires
 * only with its assignment. So the gateway gets that first, has it put back if it refuses the scenario,
 * and loses it only when no scenario names it any more.
 */
@Injectable({ providedIn: 'root' })
export class AssignmentSavingService {
  private readonly geofenceAssignmentService = inject(GeofenceAssignmentService);
  private readonly store = inject(StoreService);

  /** Called before the scenario is sent: saves the assignments that its new tasks need. */
  async prepare(scenario: Scenario): Promise<AssignmentChange[]> {
    const tasks = getPendingTasks(scenario);
    if (tasks.length === 0) return [];
    const existing = await this.attempt(this.geofenceAssignmentService.getAllGeofenceAssignments());
    return Promise.all(
      tasks.map(async (task) => {
        const before = existing?.find(({ uid }) => uid === task.assignment.uid);
        const isDone = existing !== undefined && (await this.bring(task.assignment, before));
        return { ...task, before, isDone };
      }),
    );
  }

  /** Called after the scenario was sent. `stored` is what the gateway has now in place of `known`. */
  tidy(
    changes: readonly AssignmentChange[],
    known: Scenario | undefined,
    stored: Scenario | undefined,
  ): void {
    const webUids = getTasksOfScenario(stored).map(({ properties }) => properties?.webUid);
    for (const { webUid, assignment, before } of changes) {
      if (webUids.includes(webUid)) continue;
      void (before ? this.bring(before, before) : this.remove(assignment.uid));
    }
    const done = changes.filter(({ webUid, isDone }) => isDone && webUids.includes(webUid));
    this.store.dispatch(saveAssignmentsFinished(done));
    this.removeUnused(known, stored);
  }

  /** Other scenarios may name an assignment, too, which shows only once all of them are loaded. */
  private removeUnused(known: Scenario | undefined, stored: Scenario | undefined): void {
    const isLoaded$ = this.store.select(
      (state) => selectScenarios(state).status === LoadStatus.FromGateway,
    );
    isLoaded$.pipe(filter(Boolean), take(1)).subscribe(() => {
      const { map } = selectScenarios(this.store.getState());
      const others = [...map.values()].filter(({ uid }) => uid !== known?.uid);
      const used = [stored, ...others].flatMap(getGeofenceAssignmentsUidsFromScenario);
      for (const uid of getGeofenceAssignmentsUidsFromScenario(known)) {
        if (!used.includes(uid)) void this.remove(uid);
      }
    });
  }

  private async bring(
    assignment: GeofenceAssignment,
    before: GeofenceAssignment | undefined,
  ): Promise<boolean> {
    const service = this.geofenceAssignmentService;
    const answer = await this.attempt(
      before
        ? service.updateGeofenceAssignment(assignment)
        : service.addGeofenceAssignment(assignment),
    );
    return answer !== undefined;
  }

  private remove(uid: string): Promise<unknown> {
    return this.attempt(this.geofenceAssignmentService.removeGeofenceAssignment(uid));
  }

  /** Brings the answer, or undefined when the request fails. */
  private attempt<T>(request: Promise<T>): Promise<T | undefined> {
    return request.catch((error: unknown) => {
      Logger.log(LogLevel.ERROR, 'AssignmentSavingService', 'An assignment is wrong now:', error);
      return undefined;
    });
  }
}
