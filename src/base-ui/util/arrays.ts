/** A copy with the first element that passes the test replaced, or the element added at the end. */
export function addOrReplaceInArray<T>(
  list: readonly T[],
  element: T,
  predicate: (candidate: T) => boolean,
): T[] {
  const index = list.findIndex(predicate);
  if (index < 0) return [...list, element];
  return list.map((other, position) => (position === index ? element : other));
}

/** The elements of `a` that occur in `b`, compared by their key when `keyOf` is given. */
export function intersection<T>(
  a: readonly T[],
  b: readonly T[],
  keyOf: (element: T) => unknown = (element) => element,
): T[] {
  const keys = new Set(b.map(keyOf));
  return a.filter((element) => keys.has(keyOf(element)));
}

/** A copy without the element, or, if the list lacks it, with the element at the end. */
export function toggle<T>(list: readonly T[], element: T): T[] {
  return list.includes(element) ? list.filter((other) => other !== element) : [...list, element];
}

export function difference<T>(a: readonly T[], b: readonly T[]): T[] {
  const others = new Set(b);
  return a.filter((element) => !others.has(element));
}
