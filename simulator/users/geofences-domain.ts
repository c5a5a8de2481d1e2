/*
 * Keeps the geofences of a home and lets apps add, move, rename, resize and remove them. Requests
 * reach the collection of their home through `geofencesOf`, and the topic is read from that same
 * collection. Each change is stored first and announced afterwards, so an app that loads the topic
 * on an event finds the new state.
 */
import { randomUUID } from 'node:crypto';
import { perHome, type Domain } from '../domain';
import { Collection } from '../home/collection';
import { checkLabel, type Announce } from '../home/records';
import { geofences } from './people';

interface Geofence {
  uid: string;
  label: string;
  lat: number;
  lng: number;
  radius: number;
}

/** The geofences: places on the map that phones enter and leave. */
class Geofences extends Collection<Geofence> {
  constructor(private readonly announce: Announce) {
    super('geofence', Object.values(geofences));
  }

  /**
   * A uid in the request is ignored, and a new one is made, so a geofence sent twice is stored as
   * two.
   */
  add({ label, lat, lng, radius }: Geofence): Geofence {
    const uid = `geofence:${randomUUID()}`;
    const geofence = this.put({ uid, label: checkLabel(label), lat, lng, radius });
    this.announce('geofence.geofence-added-event-v1', geofence);
    return geofence;
  }

  override remove(uid: string): void {
    super.remove(uid);
    this.announce('geofence.geofence-removed-event-v1', uid);
  }

  /** Changes one aspect of a geofence, and announces the change in the form of the request. */
  change<Change extends Partial<Geofence>>(aspect: string, uid: string, change: Change) {
    this.put({ ...this.get(uid), ...change });
    this.announce(`geofence.geofence-${aspect}-changed-event-v1`, { uid, ...change });
    return { uid, ...change };
  }
}

export const geofencesOf = perHome((home) => new Geofences(home.announce));

export const geofencesDomain: Domain = {
  topics: {
    'geofences-v1': (home) => geofencesOf(home).toTopic('geofence.geofences'),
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
