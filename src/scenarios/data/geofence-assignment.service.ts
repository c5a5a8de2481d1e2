/*
 * Passes geofence assignments to and from the gateway as typed messages over CommunicationService.
 * Adding and removing share one private request, while reading asks for the whole list and checks
 * its shape before anyone gets it. The mapping joins that list with the current geofences, so it
 * is built anew on each call and nothing is kept here.
 */
import { inject, Injectable } from '@angular/core';
import { Logger, LogLevel, Read } from '@hb/base-ui/util';
import { CommunicationService, createMessage } from '@hb/core/backend';
import { type Geofence, GeofenceActions } from '@hb/users/data';
import type { GeofenceAssignment } from './geofence-assignment';

const SUBSCRIPTION = 'application/vnd.hearthbloom.event-subscription-v2+json';
/**
 * The command lands in the middle of the type: "add" gives
 * "geofence-assignment-add-request-v1+json".
 */
const mediaType = (command: string) =>
  `application/vnd.hearthbloom.geofence.geofence-assignment-${command}-request-v1+json`;

interface GeofenceBinding {
  readonly geofence: Geofence;
  readonly assignment: GeofenceAssignment;
}

const readFields = Read.record<GeofenceAssignment>({
  uid: Read.text,
  geofenceUID: Read.text,
  deviceUUIDs: Read.list(Read.text),
  scenarioComponentUID: Read.text,
});
const readAssignment: Read.Reader<GeofenceAssignment> = (record, path) => {
  const assignment = readFields(record, path);
  // A record without a device list gets an empty one, so that users of the type can rely on an
  // array.
  return assignment && { ...assignment, deviceUUIDs: assignment.deviceUUIDs ?? [] };
};

/** Whose presence the scenarios watch, and where. The gateway keeps that apart from their tasks. */
@Injectable({ providedIn: 'root' })
export class GeofenceAssignmentService {
  private readonly communicationService = inject(CommunicationService);
  private readonly geofenceActions = inject(GeofenceActions);

  addGeofenceAssignment(assignment: GeofenceAssignment): Promise<unknown> {
    return this.request('add', assignment);
  }

  /** For one that no scenario names any more. If it stays, it does no harm. */
  removeGeofenceAssignment(uid: string): void {
    // Nobody gets this promise, so a failure has to end here, or it would be an unhandled
    // rejection.
    this.request('remove', uid).catch((error: unknown) =>
      Logger.log(LogLevel.WARNING, 'GeofenceAssignmentService', 'An assignment stays:', error),
    );
  }

  /** All assignments of the home. Fails when the gateway does not answer. */
  async getAllGeofenceAssignments(): Promise<readonly GeofenceAssignment[]> {
    const body = { topic: 'geofence-assignments-v1', modelDate: null };
    const reply = await this.communicationService.requestReply<{ content?: unknown }>(
      createMessage(SUBSCRIPTION, body),
    );
    const content = Read.list(readAssignment)(reply.body.result?.content, 'assignments');
    // An empty list passes, as it is truthy. Only content that cannot be read as a list fails, so
    // callers never mistake a bad reply for a home without assignments.
    if (!content) throw new Error('getAllGeofenceAssignments: invalid response.');
    return content;
  }

  /** The assignments by uid, but for those of deleted places. */
  async getGeofenceAssignmentMapping(): Promise<ReadonlyMap<string, GeofenceBinding>> {
    // Both are asked at the same time, and if one fails, the whole mapping fails.
    const [assignments, geofences] = await Promise.all([
      this.getAllGeofenceAssignments(),
      this.geofenceActions.getCurrentGeofences(),
    ]);
    const bindings = assignments.flatMap((assignment): [string, GeofenceBinding][] => {
      const geofence = geofences.get(assignment.geofenceUID ?? '');
      // The empty list makes flatMap leave out an assignment whose geofence is not found.
      return geofence ? [[assignment.uid, { geofence, assignment }]] : [];
    });
    return new Map(bindings);
  }

  private request(command: string, body: unknown): Promise<unknown> {
    return this.communicationService.requestReply(createMessage(mediaType(command), body));
  }
}
