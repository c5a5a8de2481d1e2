import { StringUtils } from '@hb/base-ui/util';

/** The uid of the thing that an item belongs to. An item's uid without ":" leads to no thing. */
export function transferToThingUid(itemUID: string): string {
  return itemUID.includes(':') ? StringUtils.cutAfterLast(itemUID, ':') : '';
}

/** For uids that may already be a thing's: one without ":" stays as it is. */
export function itemUIDtoThingUID(itemUID: string | undefined): string {
  return StringUtils.cutAfterLast(itemUID, ':');
}

export function thingDefinitionUIDToThingTypeUID(thingDefinitionUID: string | undefined): string {
  return StringUtils.cutAfterLast(thingDefinitionUID, ':');
}
