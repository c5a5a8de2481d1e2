import { includesScenarioTriggerOrConditionWithItem, type Scenario } from '@hb/scenarios/data';
import { getItemsOfThing, ItemCategory, type Thing } from '@hb/things/data';
import { readWholeNumber } from '../base/read-whole-number';

/** What belongs to one key, in reading order. */
export interface KeyAssignment {
  /** Absent for a key that the device names but does not have. */
  readonly itemUID?: string;
  /** The scenarios that the key starts or conditions, by name. */
  readonly scenarioLabels: readonly string[];
}

export interface KeyLayout {
  readonly rows: number;
  readonly columns: number;
  readonly assignments: readonly KeyAssignment[];
}

const noKeys: KeyLayout = { rows: 0, columns: 0, assignments: [] };

/** The ids of the device's keys, in reading order. */
export function readKeyIds(thing: Thing | undefined): string[] {
  return (thing?.properties?.KEY_LAYOUT_PATTERN ?? '').replace(/\s/g, '').split(',');
}

/** Reads how the device arranges its keys. Without a usable arrangement there are none. */
export function assignKeys(thing: Thing | undefined, scenarios: Iterable<Scenario>): KeyLayout {
  const { KEY_LAYOUT_NUMBER_ROWS, KEY_LAYOUT_NUMBER_COLUMNS, KEY_LAYOUT_PATTERN } =
    thing?.properties ?? {};
  const rows = readWholeNumber(KEY_LAYOUT_NUMBER_ROWS, 0);
  const columns = readWholeNumber(KEY_LAYOUT_NUMBER_COLUMNS, 0);
  if (!KEY_LAYOUT_PATTERN || rows < 1 || columns < 1) return noKeys;

  const items = getItemsOfThing(thing, [ItemCategory.KEY]);
  const known = [...scenarios];
  const assignments = readKeyIds(thing).map((keyId): KeyAssignment => {
    const item = items.find(({ properties }) => properties?.KEY_ID === keyId);
    const scenarioLabels = known
      .filter((scenario) => includesScenarioTriggerOrConditionWithItem(scenario, item))
      .map(({ label }) => label)
      .sort((a, b) => a.toLowerCase().localeCompare(b.toLowerCase()));
    return { itemUID: item?.uid, scenarioLabels };
  });
  return { rows, columns, assignments };
}
