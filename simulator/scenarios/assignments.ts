import type { Home } from '../home/home';
import { Refusal } from '../home/records';
import { geofencesOf } from '../users/geofences-domain';
import { recipientsOf } from '../users/recipients-domain';
import { assignments } from './furniture';
import type { Assignment, Task } from './records';

const behaviours = [
  ...['SOMEBODY_ENTERED_FENCE', 'SOMEBODY_LEFT_FENCE', 'EVERYBODY_IN_FENCE', 'NOBODY_IN_FENCE'],
];

/** Which phones a presence task watches, and where. */
export class Assignments {
  modelDate = new Date().toISOString();
  private readonly assignments = new Map(assignments.map((one) => [one.uid, { ...one }]));

  constructor(private readonly home: Home) {}

  list(): Assignment[] {
    return [...this.assignments.values()];
  }

  get(uid: string): Assignment {
    const assignment = this.assignments.get(uid);
    if (!assignment) throw new Refusal(404, `there is no assignment ${uid}`);
    return assignment;
  }

  has(uid: string): boolean {
    return this.assignments.has(uid);
  }

  add(assignment: Assignment): Assignment {
    if (this.has(assignment.uid)) throw new Refusal(409, `${assignment.uid} is there already`);
    return this.set(assignment);
  }

  change(assignment: Assignment): Assignment {
    this.get(assignment.uid);
    return this.set(assignment);
  }

  remove(uid: string): void {
    this.get(uid);
    this.assignments.delete(uid);
    this.touch();
  }

  /** Notes which stored tasks use an assignment. */
  tie(tasks: Task[]): void {
    for (const { uid, configuration } of tasks) {
      const assignment = this.assignments.get(configuration.geofenceAssignmentUID ?? '');
      if (assignment) this.set({ ...assignment, scenarioComponentUID: uid });
    }
  }

  private set(assignment: Assignment): Assignment {
    const { uid, geofenceUID, deviceUUIDs, geofenceStateBehaviour, scenarioComponentUID } =
      assignment;
    if (!/^geofence:assignment:[0-9a-f]{16}$/.test(uid)) throw new Refusal(400, `odd uid ${uid}`);
    if (!behaviours.includes(geofenceStateBehaviour)) {
      throw new Refusal(400, `${uid} cannot wait for ${geofenceStateBehaviour}`);
    }
    // What has gone stays where it is named already.
    const before = this.assignments.get(uid);
    const isPlaceKnown =
      geofenceUID === before?.geofenceUID || geofencesOf(this.home).has(geofenceUID);
    const isPhoneKnown = (uuid: string) =>
      before?.deviceUUIDs.includes(uuid) || recipientsOf(this.home).has(uuid);
    if (!isPlaceKnown || !deviceUUIDs.every(isPhoneKnown)) {
      throw new Refusal(400, `${uid} names a place or a phone that is not there`);
    }
    const known = {
      uid,
      geofenceUID,
      deviceUUIDs: [...deviceUUIDs],
      geofenceStateBehaviour,
      scenarioComponentUID: scenarioComponentUID ?? null,
    };
    this.assignments.set(uid, known);
    this.touch();
    return known;
  }

  private touch(): void {
    this.modelDate = new Date().toISOString();
  }
}
