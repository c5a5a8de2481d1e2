import {
  Refusal,
  type Announce,
  type Configuration,
  type DecimalValue,
  type Item,
  type Thing,
  type ThingStatus,
} from '../home/records';
import { DAY } from '../home/time';

/** How long a device takes to carry out a command, in ms; a sleeping one has to wake up first. */
const REACTION = 150;
const WAKE_UP = 3000;
/** A moving shutter reports after each stretch: its length in per cent, and its time in ms. */
const STRETCH = 10;
const STRETCH_TIME = 400;

/** By how much a reading moves up and down again. */
const swings: Partial<Record<Item['category'], number>> = {
  TEMPERATURE: 0.2,
  HUMIDITY: 1,
  ILLUMINANCE: 12,
};

/** The devices of a home, how they react to commands and what they report. */
export class Things {
  /** Changes whenever something changes that `listChanges` does not carry. */
  modelDate = new Date().toISOString();
  /** Called with every item that reports a value. */
  readonly listeners: ((item: Item) => void)[] = [];

  /** Called after a device was added. */
  readonly additionListeners: ((thing: Thing) => void)[] = [];
  /** Called after a device was removed. */
  readonly removalListeners: (() => void)[] = [];
  /** Carries out commands to the devices themselves, by the name of the command. */
  readonly abilities = new Map<string, (thing: Thing) => void>();

  private readonly things = new Map<string, Thing>();
  private readonly items = new Map<string, { item: Item; thing: Thing }>();
  private livelyItems: Item[] = [];
  private moves = 0;
  /** Commands that are being carried out, by item. */
  private readonly underWay = new Map<string, NodeJS.Timeout>();
  /** How bright a dimmed light was before it went out. */
  private readonly brightness = new Map<string, number>();

  constructor(
    things: Thing[],
    private readonly announce: Announce,
  ) {
    for (const thing of things) this.register(thing);
  }

  list(): Thing[] {
    return [...this.things.values()];
  }

  get(thingUID: string): Thing {
    return this.find(this.things, thingUID);
  }

  getItem(itemUID: string): Item {
    return this.find(this.items, itemUID).item;
  }

  hasItem(itemUID: string): boolean {
    return this.items.has(itemUID);
  }

  /** For an update: of each thing only the fields that can have changed since the model date. */
  listChanges(): unknown[] {
    return this.list().map(({ uid, label, deletable, status, items }) => ({
      uid,
      label,
      deletable,
      status,
      items: items.map((item) => ({ uid: item.uid, state: item.state })),
    }));
  }

  /** Adds a device. It replaces one with the same uid. */
  add(thing: Thing): void {
    if (this.things.has(thing.uid)) this.unregister(thing.uid);
    this.register(thing);
    this.things.get(thing.bridgeUID ?? '')?.thingUIDs.push(thing.uid);
    this.touch();
    this.announce('thing.thing-added-event-v1', thing);
    for (const listen of this.additionListeners) listen(thing);
  }

  remove(thingUID: string): void {
    this.unregister(thingUID);
    this.touch();
    this.announce('thing.thing-deleted-event-v1', thingUID);
    for (const listen of this.removalListeners) listen();
  }

  /** A command from an app. The device reports the new value once it has carried it out. */
  command(itemUID: string, value: unknown): void {
    const { item, thing } = this.find(this.items, itemUID);
    if (item.state.accessType === 'READ') throw new Refusal(403, `${itemUID} can only be read`);
    if (!fits(value, item.state)) throw new Refusal(400, `${itemUID} takes no such value`);
    this.checkReach(thing);
    if (item.state.type === 'PUSH_RELEASE') {
      // A key has no state to reach: its push and its release are reported as they come.
      this.report(itemUID, value);
      this.setStatus(thing, 'NONE');
      return;
    }
    item.state = { ...item.state, targetValue: value };
    this.announce('thing.itemstate-value-changed-event-v1', { itemUID, value, targetValue: true });
    this.setStatus(thing, 'VALUE_PENDING');
    this.carryOut(thing, item, value, isAsleep(thing) ? WAKE_UP : REACTION);
  }

  /** Sends a value to every item of a category in these things; those out of reach are left out. */
  commandAll(thingUIDs: string[], category: string, value: unknown): void {
    for (const thingUID of thingUIDs) {
      const { items, status } = this.get(thingUID);
      if (status.value === 'OFFLINE') continue;
      for (const item of items) if (item.category === category) this.command(item.uid, value);
    }
  }

  /** A device reports the value that one of its items has reached. */
  report(itemUID: string, value: unknown, date?: string): void {
    const { item, thing } = this.find(this.items, itemUID);
    this.stop(item);
    this.setValue(thing, item, value, date);
    const isBusy = thing.items.some(({ uid }) => this.underWay.has(uid));
    if (thing.status.detailInfo === 'VALUE_PENDING' && !isBusy) this.setStatus(thing, 'NONE');
  }

  /** Lets the next sensor report a slightly different value. */
  reportNext(): void {
    const item = this.livelyItems.at(this.moves % this.livelyItems.length);
    if (!item) return;
    const up = Math.floor(this.moves / this.livelyItems.length) % 2 === 0;
    this.moves++;
    const swing = swings[item.category];
    if (swing == null) return this.report(item.uid, up);
    const decimalNumber = Number((numberOf(item) + (up ? swing : -swing)).toFixed(1));
    this.report(item.uid, withNumber(item, decimalNumber));
  }

  setAttribute<Name extends 'label' | 'deletable' | 'status' | 'properties'>(
    thingUID: string,
    attribute: Name,
    value: Thing[Name],
  ): void {
    this.get(thingUID)[attribute] = value;
    if (attribute === 'properties') this.touch();
    this.announce('thing.thing-attribute-changed-event-v1', { thingUID, attribute, value });
  }

  /** Changes a setting. Apps send what can be chosen in capitals. */
  setParameter(configurationParameterUID: string, wanted: unknown): void {
    const { thing, entry: parameter } = this.findConfiguration(
      'parameters',
      configurationParameterUID,
    );
    const value = parameter.constraints.entries.find(
      (entry) => entry.toUpperCase() === String(wanted).toUpperCase(),
    );
    if (!value) throw new Refusal(400, `${parameter.name} cannot be ${wanted}`);
    this.checkReach(thing);
    parameter.value = value;
    this.touch();
    this.announce('thing.configuration-parameter-changed-event-v1', {
      configurationParameterUID,
      value,
      targetValue: value,
    });
    if (parameter.name === 'keyLayout') {
      this.setAttribute(thing.uid, 'properties', { ...thing.properties, ...keyLayouts[value] });
    }
    const light = thing.items.find((item) => item.category === 'DAY_NIGHT');
    if (light && parameter.name === 'dayNight') {
      this.report(light.uid, value === 'NIGHT' ? 'NIGHT' : 'DAY');
    }
  }

  /** Carries out a command to the device itself. */
  perform(commandUID: string): void {
    const { thing, entry } = this.findConfiguration('commands', commandUID);
    this.checkReach(thing);
    this.abilities.get(entry.name)?.(thing);
  }

  private register(thing: Thing): void {
    this.things.set(thing.uid, thing);
    for (const item of thing.items) this.items.set(item.uid, { item, thing });
    if (thing.status.value === 'ONLINE') this.livelyItems.push(...thing.items.filter(isLively));
  }

  private unregister(thingUID: string): void {
    const { bridgeUID = '', items } = this.get(thingUID);
    for (const item of items) {
      this.stop(item);
      this.items.delete(item.uid);
    }
    this.livelyItems = this.livelyItems.filter(({ uid }) => this.items.has(uid));
    this.things.delete(thingUID);
    const bridge = this.things.get(bridgeUID);
    if (bridge) bridge.thingUIDs = bridge.thingUIDs.filter((uid) => uid !== thingUID);
  }

  private touch(): void {
    this.modelDate = new Date().toISOString();
  }

  private checkReach({ label, status }: Thing): void {
    if (status.value === 'OFFLINE') throw new Refusal(503, `${label} does not answer`);
  }

  private carryOut(thing: Thing, item: Item, value: unknown, time: number): void {
    // Only the newest command counts.
    this.stop(item);
    const move = () => {
      const next = item.category === 'SHUTTER' ? moveTowards(item, value) : undefined;
      if (!next) return this.report(item.uid, value);
      this.setValue(thing, item, next);
      this.carryOut(thing, item, value, STRETCH_TIME);
    };
    this.underWay.set(item.uid, setTimeout(move, time).unref());
  }

  private stop({ uid }: Item): void {
    clearTimeout(this.underWay.get(uid));
    this.underWay.delete(uid);
  }

  private setValue(
    thing: Thing,
    item: Item,
    value: unknown,
    lastUpdatedValueDate = new Date().toISOString(),
  ): void {
    const before = item.state.value;
    item.state = { ...item.state, value, targetValue: undefined, lastUpdatedValueDate };
    this.announce('thing.itemstate-value-changed-event-v1', {
      itemUID: item.uid,
      value,
      targetValue: false,
      lastUpdatedValueDate,
    });
    if (item.category === 'SWITCH') this.followSwitch(thing, value === true);
    if (item.category === 'DIMMER') this.followDimmer(thing, item, before as DecimalValue | null);
    for (const listen of this.listeners) listen(item);
  }

  private followSwitch({ items }: Thing, isOn: boolean): void {
    const meter = items.find((item) => item.category === 'ENERGY_CURRENT');
    if (meter) this.report(meter.uid, withNumber(meter, isOn ? 24.6 : 0));
    const dimmer = items.find((item) => item.category === 'DIMMER');
    if (dimmer && numberOf(dimmer) > 0 !== isOn) {
      const level = isOn ? (this.brightness.get(dimmer.uid) ?? 100) : 0;
      this.report(dimmer.uid, withNumber(dimmer, level));
    }
  }

  private followDimmer({ items }: Thing, dimmer: Item, before: DecimalValue | null): void {
    if (before && before.decimalNumber > 0) this.brightness.set(dimmer.uid, before.decimalNumber);
    const isOn = numberOf(dimmer) > 0;
    const light = items.find((item) => item.category === 'SWITCH');
    if (light && light.state.value !== isOn) this.report(light.uid, isOn);
  }

  private setStatus(thing: Thing, detailInfo: ThingStatus['detailInfo']): void {
    this.setAttribute(thing.uid, 'status', { value: 'ONLINE', detailInfo });
  }

  private findConfiguration<Kind extends keyof Configuration>(
    kind: Kind,
    uid: string,
  ): { thing: Thing; entry: Configuration[Kind][number] } {
    for (const thing of this.things.values()) {
      const entry = thing.configuration[kind].find((candidate) => candidate.uid === uid);
      if (entry) return { thing, entry };
    }
    throw new Refusal(404, `there is no ${uid}`);
  }

  private find<Entry>(entries: Map<string, Entry>, uid: string): Entry {
    const entry = entries.get(uid);
    if (!entry) throw new Refusal(404, `there is no ${uid}`);
    return entry;
  }
}

/** How the keys of a wall switch are arranged: as two rockers beside each other, or as one. */
const keyLayouts: Partial<Record<string, Record<string, string>>> = {
  SERIES: {
    KEY_LAYOUT_NUMBER_COLUMNS: '2',
    KEY_LAYOUT_NUMBER_ROWS: '2',
    KEY_LAYOUT_PATTERN: '1,2,3,4',
  },
  SINGLE: {
    KEY_LAYOUT_NUMBER_COLUMNS: '1',
    KEY_LAYOUT_NUMBER_ROWS: '2',
    KEY_LAYOUT_PATTERN: '1,3',
  },
};

/** Whether an item reports by itself. A sensor that has been silent for days stays silent. */
function isLively({ category, state }: Item): boolean {
  const isSensor = category === 'MOTION' || swings[category] != null;
  return isSensor && Date.now() - Date.parse(state.lastUpdatedValueDate) < DAY;
}

const isAsleep = ({ properties }: Thing) => properties['WAKE_UP'] === 'true';
/** A device that has not reported a value counts as off. */
const numberOf = ({ state }: Item) => (state.value as DecimalValue | null)?.decimalNumber ?? 0;
const withNumber = ({ state }: Item, decimalNumber: number): DecimalValue => ({
  ...(state.value as DecimalValue),
  decimalNumber,
});

/** The position of a shutter after the next stretch. Undefined once it arrives, or if it is unknown. */
function moveTowards(shutter: Item, target: unknown): DecimalValue | undefined {
  if (shutter.state.value === null) return undefined;
  const way = (target as DecimalValue).decimalNumber - numberOf(shutter);
  if (Math.abs(way) <= STRETCH) return undefined;
  return withNumber(shutter, numberOf(shutter) + Math.sign(way) * STRETCH);
}

/** Whether an item whose state has this type can take the value. */
function fits(value: unknown, { type }: Item['state']): boolean {
  const record = value as Partial<Record<string, unknown>> | null;
  switch (type) {
    case 'DECIMAL':
      return Number.isFinite(record?.['decimalNumber']);
    case 'PUSH_RELEASE':
      return typeof record?.['pushed'] === 'boolean';
    default:
      return typeof value === 'boolean';
  }
}
