import { worksOf } from '../gateway/works';
import { perHome } from '../domain';
import type { Home } from '../home/home';
import { Refusal, type Thing } from '../home/records';
import { createThing } from '../things/furnish';
import { models, type Model } from './models';

/** What a test wants to happen at the next search or removal. */
export interface Encounter {
  meets?:
    | 'nothing'
    /** The search finds two devices. */
    | 'several'
    /** The gateway takes the device by itself, also where users pick one. */
    | 'taken'
    /** A device of another type is found, or another one removed than chosen. */
    | 'another'
    /** The search or removal fails after a moment. */
    | 'failure'
    /** The search or removal never ends by itself. */
    | 'silence';
  /** The time limit that the gateway announces, in seconds. */
  limit?: number;
  /** The time between the request and the beginning, in seconds. */
  delay?: number;
}

export interface Search {
  thingTypeUID: string;
  overrideExistingThing?: boolean;
  properties?: { replacedThingUID?: string };
}

export interface Removal {
  /** The device to remove. Left out, it is one that belongs to another home. */
  thingUID?: string | null;
  removeMode?: 'NORMAL' | 'FORCE';
}

interface Candidate {
  uid: string;
  model: Model;
  properties: Record<string, string>;
  replaced?: string;
}

/** The two kinds of work, by the beginning of the names of their events. */
type Work = 'discovery.discovery' | 'thing.thing-removal';

interface UnderWay {
  readonly work: Work;
  /** The uid of the thing to remove, or of the type to search for. */
  readonly uid: string | null;
}

const LIMIT = 60;
/** How long it takes people to press the button on a device, in ms. */
const REACTION = 2000;

/** Searches for new devices and removes old ones, one work at a time. */
class Pairing {
  next: Encounter = {};
  /** Types that can be found, for the user has logged in at their maker's. */
  readonly reachable = new Set<string>();
  private underWay?: UnderWay;
  /** Found, also by earlier searches, and not picked yet. */
  private candidates: Candidate[] = [];
  private found = 0;

  constructor(private readonly home: Home) {}

  isBusyWith(work: Work): boolean {
    return this.underWay?.work === work;
  }

  /** Tells what has to be known or done before the search. */
  prepare(thingTypeUID: string) {
    const { bridge, isSingle } = getModel(thingTypeUID);
    const predecessor = isSingle ? this.findThing(thingTypeUID) : undefined;
    return {
      thingTypeUID,
      dependentThingTypeUID: bridge && !this.findThing(bridge) ? bridge : undefined,
      overrideExistingThing: predecessor !== undefined,
      properties: predecessor && { replacedThingUID: predecessor.uid },
    };
  }

  search({ thingTypeUID, overrideExistingThing, properties }: Search): void {
    const model = getModel(thingTypeUID);
    const { dependentThingTypeUID, ...needed } = this.prepare(thingTypeUID);
    if (dependentThingTypeUID) throw new Refusal(409, `${dependentThingTypeUID} has to come first`);
    const replaced = overrideExistingThing ? properties?.replacedThingUID : undefined;
    if (needed.properties?.replacedThingUID !== replaced) {
      throw new Refusal(409, `there is a ${thingTypeUID} already`);
    }
    this.begin('discovery.discovery', thingTypeUID, 'maxDiscoveryTimeout', ({ meets }) => {
      const isReachable = !model.needsLogin || this.reachable.has(thingTypeUID);
      if (meets === 'nothing' || !isReachable) return this.end('finished');
      const other = models.get(
        thingTypeUID === 'qzm:marvik:socketswitch'
          ? `${thingTypeUID}-v2`
          : 'qzm:marvik:socketswitch',
      )!;
      if (meets === 'taken') return this.discover({ ...model, pickedAs: undefined });
      const found = meets === 'another' ? [other] : meets === 'several' ? [model, model] : [model];
      // The search goes on until an app cancels it, or its time is up.
      for (const one of found) this.discover(one, one === model ? replaced : undefined);
    });
  }

  approve(uid: string): void {
    const candidate = this.findCandidate(uid);
    if (!candidate) throw new Refusal(404, `there is no candidate ${uid}`);
    this.candidates = this.candidates.filter((other) => other !== candidate);
    void worksOf(this.home)
      .pace.next()
      .then(() => this.join(candidate));
  }

  /** Adds a device of this type at once, as if somebody had done it with another phone. */
  add(type: string): void {
    const model = getModel(type);
    this.join({ uid: `qzm:added-${++this.found}`, model, properties: { ...model.properties } });
  }

  /** The properties of a device, also before it is part of the home. */
  getProperties(uid: string): Record<string, string> {
    return (this.findCandidate(uid) ?? this.home.things.get(uid)).properties;
  }

  remove({ thingUID = null, removeMode = 'NORMAL' }: Removal): void {
    const thing = thingUID ? this.home.things.get(thingUID) : undefined;
    if (thing && !thing.deletable) throw new Refusal(403, `${thing.label} has to stay`);
    this.begin('thing.thing-removal', thingUID, 'maxRemovalTimeout', ({ meets }) => {
      const things = this.home.things.list();
      const removed = things.find(({ bridge, deletable, status, uid }) => {
        if (meets === 'another') return !bridge && deletable && uid !== thingUID;
        return uid === thingUID && (status.value === 'ONLINE' || removeMode === 'FORCE');
      });
      if (removed && meets !== 'nothing') this.home.removeThing(removed.uid);
      this.end('finished');
    });
  }

  /** Cancels the work, if it is under way. */
  cancel(work: Work): void {
    if (this.isBusyWith(work)) this.end('cancelled');
  }

  /** Accepts a request, and starts the work, at once or after the ordered delay. */
  private begin(
    work: Work,
    uid: string | null,
    limitName: string,
    meet: (encounter: Encounter) => void,
  ): void {
    if (this.underWay) throw new Refusal(409, 'the gateway is busy with another device');
    const encounter = this.next;
    this.next = {};
    const start = () => this.start({ work, uid }, limitName, encounter, meet);
    if (encounter.delay) setTimeout(start, encounter.delay * 1000).unref();
    else start();
  }

  /** Announces the start. After a moment, `meet` decides what happens, unless it was cancelled. */
  private start(
    underWay: UnderWay,
    limitName: string,
    encounter: Encounter,
    meet: (encounter: Encounter) => void,
  ): void {
    const { meets, limit = LIMIT } = encounter;
    this.underWay = underWay;
    this.home.announce(`${underWay.work}-started-event-v1`, { [limitName]: limit });
    if (meets === 'silence') return;
    const goOn = (next: () => void) => () => {
      if (this.underWay === underWay) next();
    };
    void worksOf(this.home)
      .pace.next(REACTION)
      .then(goOn(() => (meets === 'failure' ? this.end('failed') : meet(encounter))));
    setTimeout(
      goOn(() => this.end('finished')),
      limit * 1000,
    ).unref();
  }

  private end(how: 'finished' | 'cancelled' | 'failed'): void {
    const { work, uid } = this.underWay!;
    this.underWay = undefined;
    const body = how === 'failed' ? 'The radio module does not answer' : uid;
    this.home.announce(`${work}-${how}-event-v1`, body);
  }

  private discover(model: Model, replaced?: string): void {
    const name = model.type.split(':').at(-1);
    const uid = `qzm:${name}-${++this.found}`;
    const candidate = { uid, model, properties: { ...model.properties }, replaced };
    this.home.announce('inbox.thing-discovered-event-v1', {
      uid,
      thingDefinitionUID: `${model.type}:1`,
      autoApproved: !model.pickedAs,
      category: model.category,
      properties: { MODEL_ID: model.pickedAs ?? name, DEVICE_LABEL_ID: `HB-${4710 + this.found}` },
    });
    if (model.pickedAs) this.candidates.push(candidate);
    else this.join(candidate);
  }

  /** Adds a device to the home. It takes over the uid and the name of one that it replaces. */
  private join({ uid, model, properties, replaced }: Candidate): void {
    const { things } = this.home;
    const now = new Date().toISOString();
    const predecessor = things.list().find((thing) => thing.uid === replaced);
    const thing = createThing({
      ...model,
      room: '',
      uid: (predecessor?.uid ?? uid).replace(/^qzm:/, ''),
      label: predecessor?.label ?? model.label ?? '',
      properties: { ...properties, CREATION_DATE: now, LAST_SUCCESSFUL_COMMUNICATION: now },
    });
    things.add({
      ...thing,
      bridge: model.category === 'REMOTE_SERVICE',
      bridgeUID: model.bridge ? this.findThing(model.bridge)?.uid : thing.bridgeUID,
    });
    this.home.announce('inbox.thing-approved-event-v1', thing.uid);
  }

  private findCandidate(uid: string): Candidate | undefined {
    return this.candidates.find((candidate) => candidate.uid === uid);
  }

  private findThing(type: string): Thing | undefined {
    return this.home.things.list().find((thing) => thing.thingDefinitionUID === `${type}:1`);
  }
}

function getModel(type: string): Model {
  const model = models.get(type);
  if (!model) throw new Refusal(404, `unknown type ${type}`);
  return model;
}

export const pairingOf = perHome((home) => new Pairing(home));
