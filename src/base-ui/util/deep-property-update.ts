type Fields = Record<string, unknown>;

// A field of this name would reach into the prototype that all records share.
const UNSAFE_KEYS = ['__proto__', 'constructor', 'prototype'];

export function isUnsafeKey(key: string): boolean {
  return UNSAFE_KEYS.includes(key);
}

/**
 * Merges the source into the target, field by field at every depth, and returns the result. The
 * target itself never changes: the result shares with it whatever stayed the same, and is the
 * target itself when nothing changed. Lists merge by position and never become shorter.
 *
 * Excluded keys keep the target's value; "image.base64" names a field inside a field.
 */
export function deepPropertyUpdate<T>(
  target: T | null | undefined,
  source: T,
  excludedKeys: readonly string[] = [],
): T {
  if (!isMergeable(target) || !isMergeable(source)) return source;
  if (Array.isArray(target) !== Array.isArray(source)) return source;

  const changes: Fields = {};
  for (const [key, value] of Object.entries(source)) {
    if (excludedKeys.includes(key) || isUnsafeKey(key)) continue;
    const merged = deepPropertyUpdate(target[key], value, keysInside(key, excludedKeys));
    if (!Object.hasOwn(target, key) || !Object.is(merged, target[key])) changes[key] = merged;
  }
  if (Object.keys(changes).length === 0) return target;
  return Object.assign(Array.isArray(target) ? [...target] : { ...target }, changes) as T;
}

function isMergeable(value: unknown): value is Fields {
  return typeof value === 'object' && value !== null;
}

function keysInside(field: string, keys: readonly string[]): string[] {
  const prefix = `${field}.`;
  return keys.filter((key) => key.startsWith(prefix)).map((key) => key.slice(prefix.length));
}
