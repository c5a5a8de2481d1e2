import { randomUUID } from 'node:crypto';
import { Refusal, type Announce, type Place } from '../home/records';

/** The rooms of a home. */
export class Places {
  modelDate = '';
  private readonly places: Map<string, Place>;

  constructor(
    places: Place[],
    private readonly announce: Announce,
  ) {
    this.places = new Map(places.map((place) => [place.uid, place]));
    this.touch();
  }

  list(): Place[] {
    return [...this.places.values()];
  }

  get(uid: string): Place {
    const place = this.places.get(uid);
    if (!place) throw new Refusal(404, `there is no room ${uid}`);
    return place;
  }

  add(label: string, things: string[] = []): Place {
    const place = { uid: randomUUID(), label, things };
    this.places.set(place.uid, place);
    this.touch();
    this.announce('place.place-added-event-v1', place);
    return place;
  }

  remove(uid: string): void {
    this.get(uid);
    this.places.delete(uid);
    this.touch();
    this.announce('place.place-removed-event-v1', uid);
  }

  setLabel(uid: string, label: string): void {
    this.get(uid).label = label;
    this.touch();
    this.announce('place.place-label-changed-event-v1', { uid, label });
  }

  setThings(uid: string, things: string[]): void {
    this.get(uid).things = things;
    this.touch();
    this.announce('place.place-things-changed-event-v1', { uid, things });
  }

  private touch(): void {
    this.modelDate = new Date().toISOString();
  }
}
