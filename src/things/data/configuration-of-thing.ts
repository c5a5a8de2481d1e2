import { valuesOf } from '@hb/base-ui/util';
import type { Configuration, ConfigurationCommand, ConfigurationParameter } from './configuration';
import type { Thing } from './thing';

/** Finds a parameter by its type: the thing's own, else that of an item, with the item's uid. */
export function findConfigurationParameter(
  thing: Thing,
  typeUID: string,
): { parameter: ConfigurationParameter; itemUID: string | null } | undefined {
  return findIn(thing, ({ parameters }, itemUID) => {
    const parameter = parameters?.find((one) => one.configurationParameterTypeUID === typeUID);
    return parameter && { parameter, itemUID };
  });
}

export function findConfigurationCommand(
  thing: Thing,
  typeUID: string,
): { command: ConfigurationCommand; itemUID: string | null } | undefined {
  return findIn(thing, ({ commands }, itemUID) => {
    const command = commands?.find((one) => one.configurationCommandTypeUID === typeUID);
    return command && { command, itemUID };
  });
}

function findIn<T>(
  { configuration = {}, items }: Thing,
  find: (configuration: Configuration, itemUID: string | null) => T | undefined,
): T | undefined {
  const found = find(configuration, null);
  if (found) return found;
  for (const item of valuesOf(items)) {
    const foundInItem = find(item.configuration ?? {}, item.uid);
    if (foundInItem) return foundInItem;
  }
  return undefined;
}
