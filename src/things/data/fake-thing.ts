/*
 * Builds things with items from short pairs of category and value, without a gateway.
 * createFakeThing makes the uids and hands each pair to createFakeItem, which picks the type and
 * form of the state from the value first and from the category last.
 */
import { type Item, ItemAccessMode, ItemCategory, ItemStateType } from './item';
import { type Thing, ThingStatusDetailInfo, ThingStatusValue } from './thing';

/** A category and the value: true or false, a number, a text or address, or null for none yet. */
type FakeItem = readonly [ItemCategory, (boolean | number | string | null)?];

/**
 * Items of these categories get READ_WRITE, the others READ.
 */
const writable = [
  ItemCategory.SWITCH,
  ItemCategory.DIMMER,
  ItemCategory.TEMPERATURE_SETPOINT,
  ItemCategory.SHUTTER,
  ItemCategory.ALARM,
  ItemCategory.KEY,
];

/** For specs: a thing that is online, with the uid "thing:fake" and items such as "thing:fake:0". */
export function createFakeThing(items: readonly FakeItem[], fields: Partial<Thing> = {}): Thing {
  // Found before the object is built, because the keys and uids of the items start with it.
  const uid = fields.uid ?? 'thing:fake';
  return {
    uid,
    status: { value: ThingStatusValue.ONLINE, detailInfo: ThingStatusDetailInfo.NONE },
    bridge: false,
    ...fields,
    items: Object.fromEntries(
      items.map((item, index) => [`${uid}:${index}`, createFakeItem(`${uid}:${index}`, item)]),
    ),
  };
}

/**
 * A left-out value becomes null, so [KEY] gives a key that has reported nothing.
 */
function createFakeItem(uid: string, [category, value = null]: FakeItem): Item {
  const isKey = category === ItemCategory.KEY;
  const isCamera = category === ItemCategory.IMAGE || category === ItemCategory.VIDEO;
  const accessType = writable.includes(category) ? ItemAccessMode.READ_WRITE : ItemAccessMode.READ;
  const createState = (type: ItemStateType, formed: unknown): Item['state'] => ({
    type,
    accessType,
    value: value === null ? null : formed,
    targetValue: null,
  });
  // The later lines override the earlier ones, so their order matters: a KEY with true is first
  // ON_OFF and ends as PUSH_RELEASE with { pushed: true }.
  let state = createState(ItemStateType.DECIMAL, { decimalNumber: value, unit: 'CELSIUS' });
  if (typeof value === 'string') state = createState(ItemStateType.TEXT, value);
  if (typeof value === 'boolean') state = createState(ItemStateType.ON_OFF, value);
  if (isCamera) state = createState(ItemStateType.IMAGE, { URL: value });
  if (isKey) state = createState(ItemStateType.PUSH_RELEASE, { pushed: value });
  return { uid, category, state };
}
