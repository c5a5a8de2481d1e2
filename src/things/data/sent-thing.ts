import { Read } from '@hb/base-ui/util';
import type { Configuration, ConfigurationCommand, ConfigurationParameter } from './configuration';
import type { Item, ItemState } from './item';
import type { Thing, ThingStatus } from './thing';
import type { ConfigurationReport, ItemChange } from './thing-action-creators';

/** A thing as the gateway sends it, with a list of items that may have no value yet. */
export type SentThing = Omit<Thing, 'items'> & { readonly items?: SentItem[] };
export type SentItem = Omit<Item, 'state'> & { readonly state?: Partial<ItemState> };

const readConfiguration = Read.record<Configuration>({
  parameters: Read.list(
    Read.record<ConfigurationParameter>({
      uid: Read.text,
      configurationParameterTypeUID: Read.text,
      name: Read.text,
      constraints: Read.record({ entries: Read.list((entry) => entry ?? undefined) }),
    }),
  ),
  commands: Read.list(
    Read.record<ConfigurationCommand>({
      uid: Read.text,
      configurationCommandTypeUID: Read.text,
      name: Read.text,
    }),
  ),
});

const readItem = Read.record<SentItem>({
  uid: Read.text,
  category: Read.text as Read.Reader<Item['category']>,
  itemTypeUID: Read.text,
  properties: Read.map(Read.textOfFact),
  configuration: readConfiguration,
  // The value itself is checked by the adapter of the item.
  state: Read.record<Partial<ItemState>>({ lastUpdatedValueDate: Read.text }),
});

/** Also reads a thing from this phone's copy, where the items are in a record by uid. */
export const readThing = Read.record<SentThing>({
  uid: Read.text,
  label: Read.text,
  category: Read.text as Read.Reader<Thing['category']>,
  thingDefinitionUID: Read.text,
  bridge: Read.flag,
  bridgeUID: Read.text,
  thingUIDs: Read.list(Read.text),
  deletable: Read.flag,
  status: Read.record<ThingStatus>({
    value: Read.text as Read.Reader<ThingStatus['value']>,
    detailInfo: Read.text as Read.Reader<ThingStatus['detailInfo']>,
  }),
  properties: Read.map(Read.textOfFact),
  configuration: readConfiguration,
  items: Read.values(readItem),
});

/** The gateway's report on an item. With `targetValue`, it tells where a change is heading. */
export const readItemReport = Read.record<ItemChange & { readonly targetValue?: boolean }>({
  itemUID: Read.text,
  targetValue: Read.flag,
  lastUpdatedValueDate: Read.text,
});

export const readConfigurationReport = Read.record<ConfigurationReport>({
  configurationParameterUID: Read.text,
});
