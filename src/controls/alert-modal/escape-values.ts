import { StringUtils } from '@hb/base-ui/util';

/** For values that are filled into a text which is drawn as markup, such as an alert's message. */
export function escapeValues(values: Readonly<Record<string, unknown>>): Record<string, string> {
  return Object.fromEntries(
    Object.entries(values).map(([name, value]) => [
      name,
      StringUtils.escapeMarkup(`${value ?? ''}`),
    ]),
  );
}
