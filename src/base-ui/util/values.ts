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
