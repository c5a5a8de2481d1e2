/** Stands for a missing or outdated value. */
export const NO_VALUE_PLACEHOLDER = '—';

export const TIME_UNIT_HOURS = 'hours';

export function valuesOf<T>(record: Readonly<Record<string, T>> | null | undefined): T[] {
  return Object.values(record ?? {});
}

export function valueOrDefault<T>(value: T | null | undefined, fallback: T): T {
  return value ?? fallback;
}

/** For plain records whose fields stand in the same order, as those of one sender do. */
export function hasSameContent(a: unknown, b: unknown): boolean {
  return Object.is(a, b) || JSON.stringify(a) === JSON.stringify(b);
}

/**
 * The new value, made of the parts of the known one wherever these have the same content. It is the
 * known value itself when nothing has changed.
 */
export function reuseUnchanged<T>(known: unknown, value: T): T {
  if (!isStructure(known) || !isStructure(value)) return value;
  if (Array.isArray(known) !== Array.isArray(value)) return value;
  const entries = Object.entries(value).map(([key, part]): [string, unknown] => [
    key,
    reuseUnchanged(known[key], part),
  ]);
  const isSame =
    entries.length === Object.keys(known).length &&
    entries.every(([key, part]) => Object.hasOwn(known, key) && Object.is(known[key], part));
  if (isSame) return known as T;
  return (
    Array.isArray(value) ? entries.map(([, part]) => part) : Object.fromEntries(entries)
  ) as T;
}

function isStructure(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null;
}
