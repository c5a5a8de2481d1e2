/*
 * Stores which phones a presence task watches, at which place and for which behaviour. Adding and
 * changing differ in whether the uid must be free or taken, and then share the checks in store.
 * Tying tasks to assignments skips these checks, as it only notes a task's uid on an assignment
 * that is stored already.
 */
import type { Home } from '../home/home';
import { Collection } from '../home/collection';
import { Refusal } from '../home/records';
import { geofencesOf } from '../users/geofences-domain';
import { recipientsOf } from '../users/recipients-domain';
import { assignments } from './furniture';
import type { Assignment, Task } from './records';

const behaviours = [
  ...['SOMEBODY_ENTERED_FENCE', 'SOMEBODY_LEFT_FENCE', 'EVERYBODY_IN_FENCE', 'NOBODY_IN_FENCE'],
];

/** The assignments of presence tasks: which phones they watch, and where. */
export class Assignments extends Collection<Assignment> {
  constructor(private readonly home: Home) {
    super('assignment', assignments);
  }

  add(assignment: Assignment): Assignment {
    if (this.has(assignment.uid)) throw new Refusal(409, `${assignment.uid} is there already`);
    return this.store(assignment);
  }

  change(assignment: Assignment): Assignment {
    // Called for its check, so that a change cannot create an assignment.
    this.get(assignment.uid);
    return this.store(assignment);
  }

  /** Notes which stored tasks use an assignment. */
  tie(tasks: Task[]): void {
    // If several tasks name the same assignment, the last one's uid stays.
    for (const { uid, configuration } of tasks) {
      const assignment = this.find(configuration.geofenceAssignmentUID ?? '');
      if (assignment) this.put({ ...assignment, scenarioComponentUID: uid });
    }
  }

  private store(assignment: Assignment): Assignment {
    const { uid, geofenceUID, deviceUUIDs, geofenceStateBehaviour, scenarioComponentUID } =
      assignment;
    if (!/^geofence:assignment:[0-9a-f]{16}$/.test(uid)) throw new Refusal(400, `odd uid ${uid}`);
    if (!behaviours.includes(geofenceStateBehaviour)) {
      throw new Refusal(400, `${uid} cannot wait for ${geofenceStateBehaviour}`);
    }
    // A phone or place that is gone may stay in an assignment that named it before.
    const before = this.find(uid);
    // An assignment that already names a deleted place can still get another behaviour, but a new
    // one naming that place is refused with 400. The same goes for each phone.
    const isPlaceKnown =
      geofenceUID === before?.geofenceUID || geofencesOf(this.home).has(geofenceUID);
    const isPhoneKnown = (uuid: string) =>
      before?.deviceUUIDs.includes(uuid) || recipientsOf(this.home).has(uuid);
    if (!isPlaceKnown || !deviceUUIDs.every(isPhoneKnown)) {
      throw new Refusal(400, `${uid} names a place or a phone that is not there`);
    }
    // Picks the known fields, so extra ones from a request are dropped. A change that leaves out
    // the task's uid resets it to null.
    return this.put({
      uid,
      geofenceUID,
      deviceUUIDs: [...deviceUUIDs],
      geofenceStateBehaviour,
      scenarioComponentUID: scenarioComponentUID ?? null,
    });
  }
}
