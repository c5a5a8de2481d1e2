import { randomUUID } from 'node:crypto';
import { perHome, type Domain } from '../domain';
import { checkLabel, Refusal, type Announce } from '../home/records';
import { geofences } from './people';

interface Geofence {
  uid: string;
  label: string;
  lat: number;
  lng: number;
  radius: number;
}

/** Places on the map that phones enter and leave. */
class Geofences {
  modelDate = new Date().toISOString();
  private readonly geofences = new Map<string, Geofence>(
    Object.values(geofences).map((geofence) => [geofence.uid, { ...geofence }]),
  );

  constructor(private readonly announce: Announce) {}

  list(): Geofence[] {
    return [...this.geofences.values()];
  }

  has(uid: string): boolean {
    return this.geofences.has(uid);
  }

  add({ label, lat, lng, radius }: Geofence): Geofence {
    const uid = `geofence:${randomUUID()}`;
    const geofence = { uid, label: checkLabel(label), lat, lng, radius };
    this.geofences.set(uid, geofence);
    this.touch();
    this.announce('geofence.geofence-added-event-v1', geofence);
    return geofence;
  }

  remove(uid: string): void {
    if (!this.geofences.delete(uid)) throw new Refusal(404, `there is no geofence ${uid}`);
    this.touch();
    this.announce('geofence.geofence-removed-event-v1', uid);
  }

  /** Changes one aspect, and tells it as it was asked for. */
  change<Change extends Partial<Geofence>>(aspect: string, uid: string, change: Change) {
    const geofence = this.geofences.get(uid);
    if (!geofence) throw new Refusal(404, `there is no geofence ${uid}`);
    Object.assign(geofence, change);
    this.touch();
    this.announce(`geofence.geofence-${aspect}-changed-event-v1`, { uid, ...change });
    return { uid, ...change };
  }

  private touch(): void {
    this.modelDate = new Date().toISOString();
  }
}

export const geofencesOf = perHome((home) => new Geofences(home.announce));

export const geofencesDomain: Domain = {
  topics: {
    'geofences-v1': (home) => ({
      name: 'geofence.geofences',
      modelDate: geofencesOf(home).modelDate,
      content: geofencesOf(home).list(),
    }),
  },
  requests: {
    'geofence.geofence-add-request-v1': (home, geofence: Geofence) =>
      geofencesOf(home).add(geofence),
    'geofence.geofence-remove-request-v1': (home, { uid }: Geofence) =>
      geofencesOf(home).remove(uid),
    'geofence.geofence-position-change-request-v1': (home, { uid, lng, lat }: Geofence) =>
      geofencesOf(home).change('position', uid, { lng, lat }),
    'geofence.geofence-label-change-request-v1': (home, { uid, label }: Geofence) =>
      geofencesOf(home).change('label', uid, { label: checkLabel(label) }),
    'geofence.geofence-radius-change-request-v1': (home, { uid, radius }: Geofence) =>
      geofencesOf(home).change('radius', uid, { radius }),
  },
};
