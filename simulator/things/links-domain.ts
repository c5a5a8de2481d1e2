/*
 * Keeps the links of each home and makes them work. `Links` listens to every value that `Things`
 * reports and sends it as a command to the recipients; their own reports come back through the
 * same listener, so links can form chains. Apps load the links as a topic and change them by
 * requests, and each change is announced.
 */
import { randomUUID } from 'node:crypto';
import { isDeepStrictEqual } from 'node:util';
import { perHome, type Domain } from '../domain';
import { Collection } from '../home/collection';
import type { Home } from '../home/home';
import { Refusal, type Item } from '../home/records';
import { links } from './furniture';

interface Link {
  uid: string;
  emitter: string;
  recipients: string[];
}

/** The links that hand on the values of items to others. */
class Links extends Collection<Link> {
  constructor(private readonly home: Home) {
    // Starting links get a random uid each time, so apps have to load it before they can change or
    // remove one.
    super(
      'link',
      links.map((link) => ({ uid: randomUUID(), ...link })),
    );
    home.things.listeners.push((item) => this.passOn(item));
  }

  add(emitter: string, recipients: string[]): Link {
    // Looks up every item only for the refusal with 404 that an unknown uid brings, before
    // anything is stored or announced.
    for (const uid of [emitter, ...recipients]) this.home.things.getItem(uid);
    const link = this.put({ uid: randomUUID(), emitter, recipients });
    this.home.announce('delegator.delegator-added-event-v1', link);
    return link;
  }

  override remove(uid: string): void {
    super.remove(uid);
    this.home.announce('delegator.delegator-removed-event-v1', uid);
  }

  change(uid: string, side: 'emitter' | 'recipients', value: Link['emitter' | 'recipients']): void {
    const link = this.put({ ...this.get(uid), [side]: value });
    this.home.announce(`delegator.delegator-changed-${side}-event-v1`, link);
  }

  private passOn({ uid, state }: Item): void {
    for (const { emitter, recipients } of this.list()) {
      if (emitter !== uid) continue;
      for (const recipient of recipients) {
        try {
          const known = this.home.things.getItem(recipient).state.value;
          // Ends circles: if A and B are linked both ways and A reports 19, B follows and reports
          // 19, and A, already at 19, gets no command. Decimal values are objects, so `!==` would
          // find equal ones different and the circle would go on.
          if (!isDeepStrictEqual(known, state.value)) {
            this.home.things.command(recipient, state.value);
          }
        } catch (error) {
          // The recipient is gone, or out of reach at the moment.
          if (!(error instanceof Refusal)) throw error;
        }
      }
    }
  }
}

const linksOf = perHome((home) => new Links(home));

/** Links between devices, such as from a room's thermostat to its radiators. */
export const linksDomain: Domain = {
  start: linksOf,
  topics: {
    'delegators-v1': (home) => linksOf(home).toTopic('delegator.delegators'),
  },
  requests: {
    'delegator.delegator-add-request-v1': (
      home,
      { emitter, recipients }: { emitter: string; recipients: string[] },
    ) => linksOf(home).add(emitter, recipients),
    'delegator.delegator-remove-request-v1': (home, { uid }: { uid: string }) =>
      linksOf(home).remove(uid),
    'delegator.delegator-change-emitter-request-v1': (
      home,
      { uid, emitter }: { uid: string; emitter: string },
    ) => linksOf(home).change(uid, 'emitter', emitter),
    'delegator.delegator-change-recipients-request-v1': (
      home,
      { uid, recipients }: { uid: string; recipients: string[] },
    ) => linksOf(home).change(uid, 'recipients', recipients),
  },
};
