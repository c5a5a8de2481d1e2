/** Stands for a missing or outdated value. */
export const NO_VALUE_PLACEHOLDER = '—';

export const TIME_UNIT_HOURS = 'hours';

export function valuesOf<T>(record: Readonly<Record<string, T>> | null | undefined): T[] {
  return Object.values(record ?? {});
}

export function valueOrDefault<T>(value: T | null | undefined, fallback: T): T {
  return value ?? fallback;
}
