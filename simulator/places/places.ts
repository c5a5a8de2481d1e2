/*
 * Keeps the rooms of a home and tells the apps about each change. Every method changes the
 * collection first and announces afterwards, so whoever reacts to an event finds the new state.
 */
import { randomUUID } from 'node:crypto';
import { Collection } from '../home/collection';
import type { Announce, Place } from '../home/records';

/** The rooms of a home. */
export class Places extends Collection<Place> {
  constructor(
    places: Place[],
    private readonly announce: Announce,
  ) {
    super('room', places);
  }

  add(label: string, things: string[] = []): Place {
    const place = this.put({ uid: randomUUID(), label, things });
    this.announce('place.place-added-event-v1', place);
    return place;
  }

  override remove(uid: string): void {
    super.remove(uid);
    this.announce('place.place-removed-event-v1', uid);
  }

  setLabel(uid: string, label: string): void {
    // Stores a new record under the same uid, with the things carried over from the old one.
    this.put({ ...this.get(uid), label });
    this.announce('place.place-label-changed-event-v1', { uid, label });
  }

  setThings(uid: string, things: string[]): void {
    this.put({ ...this.get(uid), things });
    this.announce('place.place-things-changed-event-v1', { uid, things });
  }
}
