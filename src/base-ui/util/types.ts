/** A step into a structure: the name of a field, or a position in a list. */
type Key = string | number;

export function isDefined<T>(value: T | undefined): value is T {
  return value !== undefined;
}

export function isUndefined(value: unknown): value is undefined {
  return value === undefined;
}

export function isNull(value: unknown): value is null {
  return value === null;
}

export function isNotNull<T>(value: T | null): value is T {
  return value !== null;
}

export function isUndefinedOrNull(value: unknown): value is undefined | null {
  return value == null;
}

export function isDefinedOrNull<T>(value: T | undefined): value is T {
  return isDefined(value);
}

/** Whether the path of keys exists in the value. Its last field may hold null. */
export function isDefinedStructure(value: unknown, ...path: readonly Key[]): boolean {
  return follow(value, path) !== undefined;
}

/** Whether the value and every field along the path of keys is neither absent nor null. */
export function isDefinedAndNotNullStructure(value: unknown, ...path: readonly Key[]): boolean {
  return follow(value, path) != null;
}

function follow(value: unknown, path: readonly Key[]): unknown {
  return path.reduce((parent, key) => (parent as Record<Key, unknown> | null)?.[key], value);
}

export function isBoolean(value: unknown): value is boolean {
  return typeof value === 'boolean';
}

export function isString(value: unknown): value is string {
  return typeof value === 'string';
}

export function isFunction(value: unknown): value is (...args: unknown[]) => unknown {
  return typeof value === 'function';
}

/** Infinities count as numbers, NaN does not. */
export function isNumber(value: unknown): value is number {
  return typeof value === 'number' && !Number.isNaN(value);
}

/** Lists and null count as objects too. */
export function isObject(value: unknown): value is object | null {
  return typeof value === 'object';
}

export function isObjectWithProperties(value: unknown): value is object {
  return isObject(value) && value !== null && Object.keys(value).length > 0;
}

export function isEmptyObject(value: unknown): value is object {
  return isObject(value) && value !== null && Object.keys(value).length === 0;
}

export function isValidDate(value: unknown): value is Date {
  return value instanceof Date && !Number.isNaN(value.getTime());
}

export function arrayHasElements<T>(value: readonly T[] | null | undefined): value is readonly T[] {
  return Array.isArray(value) && value.length > 0;
}

export function getFirstDefinedValue<T>(...values: readonly T[]): NonNullable<T> | null {
  return values.find((value) => value != null) ?? null;
}

export function isDefinedAndNotNull<T>(value: T): value is NonNullable<T>;
export function isDefinedAndNotNull(...values: readonly unknown[]): boolean;
export function isDefinedAndNotNull(...values: readonly unknown[]): boolean {
  return values.every((value) => value != null);
}
