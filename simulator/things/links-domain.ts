import { randomUUID } from 'node:crypto';
import { isDeepStrictEqual } from 'node:util';
import { perHome, type Domain } from '../domain';
import type { Home } from '../home/home';
import { Refusal, type Item } from '../home/records';
import { links } from './furniture';

interface Link {
  uid: string;
  emitter: string;
  recipients: string[];
}

/** Hands the values of some items on to others. */
class Links {
  modelDate = '';
  private readonly links = new Map<string, Link>();

  constructor(private readonly home: Home) {
    for (const link of links) this.set({ uid: randomUUID(), ...link });
    home.things.listeners.push((item) => this.passOn(item));
  }

  list(): Link[] {
    return [...this.links.values()];
  }

  add(emitter: string, recipients: string[]): Link {
    for (const uid of [emitter, ...recipients]) this.home.things.getItem(uid);
    const link = this.set({ uid: randomUUID(), emitter, recipients });
    this.home.announce('delegator.delegator-added-event-v1', link);
    return link;
  }

  remove(uid: string): void {
    this.get(uid);
    this.links.delete(uid);
    this.touch();
    this.home.announce('delegator.delegator-removed-event-v1', uid);
  }

  change(uid: string, side: 'emitter' | 'recipients', value: Link['emitter' | 'recipients']): void {
    const link = this.set({ ...this.get(uid), [side]: value });
    this.home.announce(`delegator.delegator-changed-${side}-event-v1`, link);
  }

  private get(uid: string): Link {
    const link = this.links.get(uid);
    if (!link) throw new Refusal(404, `there is no link ${uid}`);
    return link;
  }

  private set(link: Link): Link {
    this.links.set(link.uid, link);
    this.touch();
    return link;
  }

  private touch(): void {
    this.modelDate = new Date().toISOString();
  }

  private passOn({ uid, state }: Item): void {
    for (const { emitter, recipients } of this.links.values()) {
      if (emitter !== uid) continue;
      for (const recipient of recipients) {
        try {
          const known = this.home.things.getItem(recipient).state.value;
          if (!isDeepStrictEqual(known, state.value)) {
            this.home.things.command(recipient, state.value);
          }
        } catch (error) {
          // It is gone, or out of reach at the moment.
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
    'delegators-v1': (home) => ({
      name: 'delegator.delegators',
      modelDate: linksOf(home).modelDate,
      content: linksOf(home).list(),
    }),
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
