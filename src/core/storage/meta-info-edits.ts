import { Read } from '@hb/base-ui/util';

/** A user's change that the backend does not have yet. It may be applied twice without harm. */
export interface Edit<T> {
  readonly uid: string;
  /** "complete" sets only the fields that the entry lacks. */
  readonly kind: 'change' | 'complete' | 'delete';
  /** Fields that are undefined are removed from the entry. */
  readonly fields?: Partial<T>;
  /** How often the backend has refused the edit. */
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

/** The edits in the storage of this phone, with the user and the home that they belong to. */
export interface KeptEdits<T> {
  readonly owner: string;
  readonly edits: readonly Edit<T>[];
}

export const readKeptEdits = Read.record<KeptEdits<object>>({
  owner: Read.text,
  edits: Read.list(Read.record<Edit<object>>({ uid: Read.text, fields: Read.record({}) })),
});
