import { inject } from '@angular/core';
import { StoreService } from '@hb/core/store';
import { addThing, type Item, type Thing } from '@hb/things/data';
import { furnish } from '../simulator/things/furnish';

const devices = furnish().things;

/**
 * Puts a device of the simulated home into the store, with changes that show a state. `values` are
 * those of its first items. Call it while a page is created.
 */
export function addSampleThing(
  device: string,
  changes: Partial<Thing> = {},
  values: readonly unknown[] = [],
): Thing {
  const template = devices.find(({ uid }) => uid === `qzm:${device}`)!;
  const uid = `qzm:${crypto.randomUUID()}`;
  const items = template.items.map((item, index) => ({
    ...item,
    uid: `${uid}:${index}`,
    state: { ...item.state, ...(index in values && { value: values[index] }) },
  }));
  const thing = {
    ...template,
    ...changes,
    uid,
    items: Object.fromEntries(items.map((item) => [item.uid, item as Item])),
  } as Thing;
  inject(StoreService).dispatch(addThing(thing));
  return thing;
}
