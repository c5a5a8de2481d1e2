import { StringUtils } from '@hb/base-ui/util';

/** Makes values safe for a text that is drawn as markup, such as the message of an alert. */
export function escapeValues(values: Readonly<Record<string, unknown>>): Record<string, string> {
  return Object.fromEntries(
    Object.entries(values).map(([name, value]) => [
      name,
      StringUtils.escapeMarkup(`${value ?? ''}`),
    ]),
  );
}
