import { ArrayUtils, valuesOf } from '@hb/base-ui/util';
import type { EntryMap } from '@hb/core/store';
import type { ThingTypeInfo } from './configuration';
import type { Item, ItemCategory } from './item';
import type { ItemValueDelegator } from './item-value-delegator';
import { getItemsOfThing } from './items-of-thing';
import { DelegatorRequestType } from './media-types';
import type { Thing } from './thing';
import { thingDefinitionUIDToThingTypeUID } from './thing-uids';

/** A request to the gateway that changes a link. */
export type LinkCommand = readonly [DelegatorRequestType, Partial<ItemValueDelegator>];

const { ADD, CHANGE_RECIPIENTS, REMOVE } = DelegatorRequestType;

/** The items of a category that can pass on their value, or those that can receive one. */
export function findItemsForItemValueDelegation(
  things: EntryMap<Thing>,
  thingTypeInfos: EntryMap<ThingTypeInfo>,
  category: ItemCategory,
  isEmitter: boolean,
): Item[] {
  return valuesOf(things).flatMap((thing) => {
    const typeUID = thingDefinitionUIDToThingTypeUID(thing.thingDefinitionUID);
    const able = (thingTypeInfos[typeUID]?.itemValueDelegations ?? [])
      .filter(({ emitter, receiver }) => (isEmitter ? emitter : receiver))
      .map(({ itemTypeUID }) => itemTypeUID);
    return getItemsOfThing(thing, [category]).filter((item) => able.includes(item.itemTypeUID!));
  });
}

/** The items that receive the value of an emitter, or those that send theirs to a recipient. */
export function findItemUIDsLinkedByItemValueDelegators(
  itemUID: string,
  delegators: EntryMap<ItemValueDelegator>,
  isEmitter: boolean,
): string[] {
  const linked = valuesOf(delegators).flatMap(({ emitter, recipients }) => {
    if (isEmitter) return emitter === itemUID ? recipients : [];
    return recipients.includes(itemUID) ? emitter : [];
  });
  return [...new Set(linked)];
}

/** Makes in the newest list the changes that somebody has made in an earlier one. */
export function repeatChanges(
  newest: readonly string[],
  earlier: readonly string[],
  changed: readonly string[],
): string[] {
  const [added, removed] = [
    ArrayUtils.difference(changed, earlier),
    ArrayUtils.difference(earlier, changed),
  ];
  return [...new Set([...ArrayUtils.difference(newest, removed), ...added])];
}

/** The commands after which exactly these items receive the value of the emitter. */
export function linkToRecipients(
  emitter: string,
  recipients: string[],
  delegators: EntryMap<ItemValueDelegator>,
): LinkCommand[] {
  const [first, ...others] = valuesOf(delegators).filter((known) => known.emitter === emitter);
  const remove = ({ uid }: ItemValueDelegator): LinkCommand => [REMOVE, { uid }];
  if (recipients.length === 0) return [first, ...others].filter(Boolean).map(remove);
  if (!first) return [[ADD, { emitter, recipients }]];
  return [[CHANGE_RECIPIENTS, { uid: first.uid, recipients }], ...others.map(remove)];
}

/** The commands after which exactly these items send their value to the recipient. */
export function linkToEmitters(
  recipient: string,
  emitters: readonly string[],
  delegators: EntryMap<ItemValueDelegator>,
): LinkCommand[] {
  const missing = new Set(emitters);
  const changes = valuesOf(delegators).flatMap(({ uid, emitter, recipients }): LinkCommand[] => {
    // `delete` is false for a second link from the same emitter, which is one too many.
    const isWanted = missing.delete(emitter);
    if (isWanted === recipients.includes(recipient)) return [];
    if (isWanted) return [[CHANGE_RECIPIENTS, { uid, recipients: [...recipients, recipient] }]];
    const others = ArrayUtils.difference(recipients, [recipient]);
    return others.length > 0
      ? [[CHANGE_RECIPIENTS, { uid, recipients: others }]]
      : [[REMOVE, { uid }]];
  });
  const additions = [...missing].map((emitter): LinkCommand => [
    ADD,
    { emitter, recipients: [recipient] },
  ]);
  return [...changes, ...additions];
}
