import { Read } from '@hb/base-ui/util';

/** Something that a user has changed, and that the backend does not have yet. Done twice, it changes no more. */
export interface Edit<T> {
  readonly uid: string;
  /** One that completes an entry gives it only what it lacks. */
  readonly kind: 'change' | 'complete' | 'delete';
  /** One that is undefined goes. */
  readonly fields?: Partial<T>;
  /** How often the backend has refused it. */
  readonly refusals: number;
}

export type MetaInfoMap<T> = Readonly<Record<string, T>>;

export function withEdits<T>(entries: MetaInfoMap<T>, edits: readonly Edit<T>[]): MetaInfoMap<T> {
  const edited = new Map(Object.entries(entries));
  for (const { uid, kind, fields } of edits) {
    const known = edited.get(uid);
    const entry = kind === 'complete' ? { ...fields, ...known } : { ...known, ...fields };
    if (kind === 'delete') edited.delete(uid);
    else edited.set(uid, { ...entry, referenceUID: uid } as T);
  }
  return Object.fromEntries(edited);
}

/** As this phone has kept them, with the home and the login that they are meant for. */
export interface KeptEdits<T> {
  readonly owner: string;
  readonly edits: readonly Edit<T>[];
}

export const readKeptEdits = Read.record<KeptEdits<object>>({
  owner: Read.text,
  edits: Read.list(Read.record<Edit<object>>({ uid: Read.text, fields: Read.record({}) })),
});
