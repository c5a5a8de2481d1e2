/** Stands for a missing or outdated value. */
export const NO_VALUE_PLACEHOLDER = '—';

export const TIME_UNIT_HOURS = 'hours';

export function valuesOf<T>(record: Readonly<Record<string, T>> | null | undefined): T[] {
  return Object.values(record ?? {});
}

export function valueOrDefault<T>(value: T | null | undefined, fallback: T): T {
  return value ?? fallback;
}

/** Compares plain records and lists by their content. */
export function isEqual(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) return true;
  if (!isStructure(a) || !isStructure(b) || Array.isArray(a) !== Array.isArray(b)) return false;
  const keys = Object.keys(a);
  return (
    keys.length === Object.keys(b).length &&
    keys.every((key) => Object.hasOwn(b, key) && isEqual(a[key], b[key]))
  );
}

/** A newer map, with the known entries wherever they are equal, so that nobody draws them again. */
export function reuseEqualEntries<T>(
  known: Readonly<Record<string, T>> | null,
  newer: Readonly<Record<string, T>>,
): Readonly<Record<string, T>> {
  const entries = Object.entries(newer).map(([key, entry]): [string, T] => [
    key,
    known && isEqual(known[key], entry) ? known[key] : entry,
  ]);
  return Object.fromEntries(entries);
}

function isStructure(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null;
}
