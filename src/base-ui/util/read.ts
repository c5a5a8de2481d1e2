import { Logger, LogLevel } from './logger';

/*
 * Reads what comes from outside: from the gateway, the backend or this phone's storage. What has the
 * wrong shape is left out and logged, each part by itself. So a defective field or record takes nothing
 * else along, and all other code can rely on the types. Fields that nobody named stay as they are.
 * What is in order is not copied, for the first view waits until a whole home is read.
 */

/** Checks one value. Undefined means that it cannot be used. `path` names the value in the log. */
export type Reader<T> = (value: unknown, path: string) => T | undefined;

export const text: Reader<string> = (value) => (typeof value === 'string' ? value : undefined);

export const flag: Reader<boolean> = (value) => (typeof value === 'boolean' ? value : undefined);

export const number: Reader<number> = (value) =>
  typeof value === 'number' && Number.isFinite(value) ? value : undefined;

/** Reads a text that may also come as a number, or as true or false. */
export const textOfFact: Reader<string> = (value) =>
  ['string', 'number', 'boolean'].includes(typeof value) ? String(value) : undefined;

export function list<T>(readElement: Reader<T>): Reader<T[]> {
  return (value, path) => {
    if (!Array.isArray(value)) return undefined;
    const read = value.map((element, index) => readPart(readElement, element, `${path}[${index}]`));
    const isInOrder = read.every((element, index) => isUsable(element) && element === value[index]);
    return isInOrder ? value : read.filter(isUsable);
  };
}

/** Reads a list that may also come as an object, of which only the values count. */
export function values<T>(readElement: Reader<T>): Reader<T[]> {
  const readList = list(readElement);
  return (value, path) => readList(isRecord(value) ? Object.values(value) : value, path);
}

export function map<T>(readEntry: Reader<T>): Reader<Record<string, T>> {
  return (value, path) => {
    if (!isRecord(value)) return undefined;
    let read = value;
    for (const key of Object.keys(value)) {
      const entry = readPart(readEntry, value[key], `${path}.${key}`);
      if (isUsable(entry) && entry === value[key]) continue;
      if (read === value) read = { ...value };
      if (isUsable(entry)) read[key] = entry;
      else delete read[key];
    }
    return read as Record<string, T>;
  };
}

/** Reads a record. Null fields count as missing. Where a uid is expected, it must be there. */
export function record<T extends object>(fields: {
  readonly [Field in keyof T]?: Reader<T[Field]>;
}): Reader<T> {
  const readers = Object.entries(fields) as [string, Reader<unknown>][];
  return (value, path) => {
    if (!isRecord(value)) return undefined;
    let read = value;
    for (const [name, readField] of readers) {
      const field =
        value[name] == null ? undefined : readPart(readField, value[name], `${path}.${name}`);
      const isInOrder = isUsable(field) ? field === value[name] : !(name in value);
      if (isInOrder) continue;
      if (read === value) read = { ...value };
      if (isUsable(field)) read[name] = field;
      else delete read[name];
    }
    return 'uid' in fields && !isUsable(read['uid']) ? undefined : (read as T);
  };
}

function readPart<T>(read: Reader<T>, value: unknown, path: string): T | undefined {
  const part = read(value, path);
  if (!isUsable(part)) Logger.log(LogLevel.WARNING, 'Read', `Left out ${path}: wrong shape`);
  return part;
}

function isUsable<T>(value: T | undefined): value is T {
  return value !== undefined;
}

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
