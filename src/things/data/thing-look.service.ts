import { Injectable } from '@angular/core';
import { valuesOf } from '@hb/base-ui/util';
import { createThingLook, type ThingLook } from './thing-look';
import type { Thing } from './thing';

/**
 * How each thing is shown. A thing's look stays the very same record while only values change, so
 * that a `computed()` that reads it need not run again.
 */
@Injectable({ providedIn: 'root' })
export class ThingLookService {
  private readonly entries = new Map<string, { thing: Thing; look: ThingLook }>();

  getLook(thing: Thing): ThingLook {
    const known = this.entries.get(thing.uid);
    const look = known && isOfSameMake(known.thing, thing) ? known.look : createThingLook(thing);
    if (known?.thing !== thing) this.entries.set(thing.uid, { thing, look });
    return look;
  }
}

function isOfSameMake(a: Thing, b: Thing): boolean {
  return a === b || describeMake(a) === describeMake(b);
}

function describeMake({ category, properties, items }: Thing): string {
  const itemMakes = valuesOf(items).map((item) => [item.uid, item.category]);
  return JSON.stringify([category, properties, itemMakes]);
}
