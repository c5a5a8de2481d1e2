import { type Signal, signal, type WritableSignal } from '@angular/core';
import type { RootState, Selector } from './slices';

/** Entries by uid, in the plain form in which actions carry them and the phone stores them. */
export type EntryMap<T> = Readonly<Record<string, T>>;

/** One signal for each entry of a map in the store, so that a change of one redraws only its card. */
export class EntryReader<T> {
  private readonly signals = new Map<string, WritableSignal<T | undefined>>();
  private readonly uids: WritableSignal<readonly string[]>;
  private seen: ReadonlyMap<string, T>;

  /** The uids of all entries. It changes when one comes or goes, not when one is changed. */
  readonly list: Signal<readonly string[]>;

  constructor(
    private readonly selector: Selector<ReadonlyMap<string, T>>,
    state: RootState,
  ) {
    this.seen = selector(state);
    this.uids = signal([...this.seen.keys()], { equal: sameElements });
    this.list = this.uids.asReadonly();
  }

  /** The entry's signal stays the same for the life of the app, also while there is no such entry. */
  entry(uid: string): Signal<T | undefined> {
    let entry = this.signals.get(uid);
    if (!entry) this.signals.set(uid, (entry = signal(this.seen.get(uid))));
    return entry;
  }

  /** Reads an entry once. Other than `entry`, it makes no signal that lasts. */
  get(uid: string): T | undefined {
    return this.seen.get(uid);
  }

  /** Called by the store after each action. */
  update(state: RootState): void {
    const next = this.selector(state);
    if (next === this.seen) return;
    for (const [uid, entry] of this.signals) entry.set(next.get(uid));
    this.uids.set([...next.keys()]);
    this.seen = next;
  }
}

function sameElements(a: readonly string[], b: readonly string[]): boolean {
  return a.length === b.length && a.every((uid, index) => uid === b[index]);
}
