import { concatAll, filter, map, MonoTypeOperatorFunction, OperatorFunction } from 'rxjs';
import { isDefinedStructure } from './types';

/** Drops absent values and null. */
export function filterDefined<T>(): OperatorFunction<T, NonNullable<T>> {
  return filter((value): value is NonNullable<T> => value != null);
}

/** Passes the values in which the path of keys exists. Its last field may hold null. */
export function filterDefinedStructure<T>(path: readonly string[]): MonoTypeOperatorFunction<T> {
  return filter((value) => isDefinedStructure(value, ...path));
}

/** Emits each element of each list. */
export function flattenToItems<T>(): OperatorFunction<readonly T[], T> {
  return concatAll();
}

/** Emits a sorted copy of each list. Elements that do not differ in the field keep their order. */
export function sortByKey<T>(key: keyof T, ascending = true): OperatorFunction<readonly T[], T[]> {
  const direction = ascending ? 1 : -1;
  return map((list) =>
    [...list].sort((a, b) => {
      if (a[key] < b[key]) return -direction;
      return a[key] > b[key] ? direction : 0;
    }),
  );
}
