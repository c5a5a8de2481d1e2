import {
  Refusal,
  type Announce,
  type ConfigurationParameter,
  type DecimalValue,
  type Item,
  type Thing,
  type ThingStatus,
} from '../home/records';

/** How long a device takes to carry out a command, in ms; a sleeping one has to wake up first. */
const REACTION = 150;
const WAKE_UP = 3000;

/** By how much a reading moves up and down again. */
const swings: Partial<Record<Item['category'], number>> = {
  TEMPERATURE: 0.2,
  HUMIDITY: 1,
  ILLUMINANCE: 12,
};
const DAY = 24 * 60 * 60 * 1000;

/** The devices of a home, how they react to commands and what they report. */
export class Things {
  /** Changes with everything that an update does not carry. */
  modelDate = new Date().toISOString();

  private readonly things: Map<string, Thing>;
  private readonly items = new Map<string, { item: Item; thing: Thing }>();
  private readonly parameters = new Map<string, ConfigurationParameter>();
  private readonly livelyItems: Item[];
  private moves = 0;

  constructor(
    things: Thing[],
    private readonly announce: Announce,
  ) {
    this.things = new Map(things.map((thing) => [thing.uid, thing]));
    for (const thing of things) {
      for (const item of thing.items) this.items.set(item.uid, { item, thing });
      for (const { configuration } of [thing, ...thing.items]) {
        for (const parameter of configuration.parameters) {
          this.parameters.set(parameter.uid, parameter);
        }
      }
    }
    this.livelyItems = things
      .filter((thing) => thing.status.value === 'ONLINE')
      .flatMap((thing) => thing.items)
      .filter((item) => item.category === 'MOTION' || swings[item.category])
      // A sensor that has been silent for days stays silent.
      .filter((item) => Date.now() - Date.parse(item.state.lastUpdatedValueDate) < DAY);
  }

  list(): Thing[] {
    return [...this.things.values()];
  }

  /** Of every thing only what can have changed since the model date. */
  listChanges(): unknown[] {
    return this.list().map(({ uid, label, deletable, status, items }) => ({
      uid,
      label,
      deletable,
      status,
      items: items.map((item) => ({ uid: item.uid, state: item.state })),
    }));
  }

  /** A command from an app. The device reports the new value once it has carried it out. */
  command(itemUID: string, value: unknown): void {
    const { item, thing } = this.find(this.items, itemUID);
    if (item.state.accessType === 'READ') throw new Refusal(403, `${itemUID} can only be read`);
    if (!fits(value, item.state)) throw new Refusal(400, `${itemUID} takes no such value`);
    if (thing.status.value === 'OFFLINE') throw new Refusal(503, `${thing.label} does not answer`);
    if (item.state.type === 'PUSH_RELEASE') {
      // A key has no state to reach: its push and its release are reported as they come.
      this.report(itemUID, value);
      this.setStatus(thing, 'NONE');
      return;
    }
    item.state.targetValue = value;
    this.announce('thing.itemstate-value-changed-event-v1', { itemUID, value, targetValue: true });
    this.setStatus(thing, 'VALUE_PENDING');
    const carryOut = () => {
      // Only the newest command counts.
      if (item.state.targetValue === value) this.report(itemUID, value);
      if (thing.items.every((other) => other.state.targetValue == null)) {
        this.setStatus(thing, 'NONE');
      }
    };
    setTimeout(carryOut, thing.properties['WAKE_UP'] === 'true' ? WAKE_UP : REACTION).unref();
  }

  /** Sends a value to every item of a category in these things; those out of reach are left out. */
  commandAll(thingUIDs: string[], category: string, value: unknown): void {
    for (const thingUID of thingUIDs) {
      const { items, status } = this.find(this.things, thingUID);
      if (status.value === 'OFFLINE') continue;
      for (const item of items) if (item.category === category) this.command(item.uid, value);
    }
  }

  /** A device reports the value of one of its items. */
  report(itemUID: string, value: unknown, lastUpdatedValueDate = new Date().toISOString()): void {
    const { item, thing } = this.find(this.items, itemUID);
    item.state = { ...item.state, value, targetValue: undefined, lastUpdatedValueDate };
    this.announce('thing.itemstate-value-changed-event-v1', {
      itemUID,
      value,
      targetValue: false,
      lastUpdatedValueDate,
    });
    if (item.category === 'SWITCH') this.reportConsumption(thing, value === true);
  }

  /** Lets the next sensor report a slightly different value. */
  reportNext(): void {
    const item = this.livelyItems.at(this.moves % this.livelyItems.length);
    if (!item) return;
    const up = Math.floor(this.moves / this.livelyItems.length) % 2 === 0;
    this.moves++;
    const swing = swings[item.category];
    if (swing == null) return this.report(item.uid, up);
    const value = item.state.value as DecimalValue;
    const decimalNumber = value.decimalNumber + (up ? swing : -swing);
    this.report(item.uid, { ...value, decimalNumber: Number(decimalNumber.toFixed(1)) });
  }

  setAttribute<Name extends 'label' | 'deletable' | 'status'>(
    thingUID: string,
    attribute: Name,
    value: Thing[Name],
  ): void {
    this.find(this.things, thingUID)[attribute] = value;
    this.announce('thing.thing-attribute-changed-event-v1', { thingUID, attribute, value });
  }

  setParameter(configurationParameterUID: string, value: unknown): void {
    this.find(this.parameters, configurationParameterUID).value = value;
    this.modelDate = new Date().toISOString();
    this.announce('thing.configuration-parameter-changed-event-v1', {
      configurationParameterUID,
      value,
      targetValue: null,
    });
  }

  private setStatus(thing: Thing, detailInfo: ThingStatus['detailInfo']): void {
    this.setAttribute(thing.uid, 'status', { value: 'ONLINE', detailInfo });
  }

  private reportConsumption(thing: Thing, on: boolean): void {
    const meter = thing.items.find((item) => item.category === 'ENERGY_CURRENT');
    if (meter) this.report(meter.uid, { decimalNumber: on ? 24.6 : 0, unit: 'WATT' });
  }

  private find<Entry>(entries: Map<string, Entry>, uid: string): Entry {
    const entry = entries.get(uid);
    if (!entry) throw new Refusal(404, `there is no ${uid}`);
    return entry;
  }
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
