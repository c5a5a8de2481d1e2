import {
  catchError,
  concatAll,
  filter,
  map,
  MonoTypeOperatorFunction,
  of,
  OperatorFunction,
} from 'rxjs';
import { Logger, LogLevel } from './logger';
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

/** Logs the failure of a stream and ends it with a neutral value. */
export function handleError<T, F = null>(
  context: string,
  fallback: F = null as F,
): OperatorFunction<T, T | F> {
  return catchError((error: unknown) => {
    Logger.log(LogLevel.ERROR, 'handleError pipe', context, 'Error:', error);
    return of(fallback);
  });
}
