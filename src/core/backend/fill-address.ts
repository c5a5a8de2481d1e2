/** Puts encoded values in the place of tokens: `fillAddress(endpoint, { GATEWAY_UUID: uuid })`. */
export function fillAddress(address: string, values: Readonly<Record<string, string>>): string {
  return Object.entries(values).reduce(
    (filled, [name, value]) => filled.replace(`{{${name}}}`, () => encodeURIComponent(value)),
    address,
  );
}
