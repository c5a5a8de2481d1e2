const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' };

/** For values that are filled into a text which is drawn as markup, such as an alert's message. */
export function escapeValues(values: Readonly<Record<string, unknown>>): Record<string, string> {
  return Object.fromEntries(
    Object.entries(values).map(([name, value]) => [
      name,
      `${value ?? ''}`.replace(/[&<>"]/g, (character) => entities[character]),
    ]),
  );
}
