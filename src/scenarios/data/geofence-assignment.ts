export enum GeofenceStateBehaviour {
  SOMEBODY_ENTERED_FENCE = 'SOMEBODY_ENTERED_FENCE',
  SOMEBODY_LEFT_FENCE = 'SOMEBODY_LEFT_FENCE',
  EVERYBODY_IN_FENCE = 'EVERYBODY_IN_FENCE',
  NOBODY_IN_FENCE = 'NOBODY_IN_FENCE',
}

/** Ties a task of a scenario to a place on the map, and to the phones whose presence counts there. */
export interface GeofenceAssignment {
  readonly uid: string;
  readonly geofenceUID?: string;
  readonly deviceUUIDs: string[];
  readonly geofenceStateBehaviour?: GeofenceStateBehaviour;
  /** The task that uses it, once the gateway has stored that. */
  readonly scenarioComponentUID?: string | null;
}
