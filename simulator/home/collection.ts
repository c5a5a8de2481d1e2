import type { Topic } from '../domain';
import { Refusal } from './records';

/** All entries of one kind in a home, by uid. */
export class Collection<Entry extends { readonly uid: string }> {
  /** Changes with every entry. By it, apps know whether their list is still complete. */
  private modelDate = new Date().toISOString();
  private readonly entries: Map<string, Entry>;

  constructor(
    /** The name of an entry in refusals. */
    private readonly kind: string,
    entries: readonly Entry[] = [],
  ) {
    this.entries = new Map(entries.map((entry) => [entry.uid, entry]));
  }

  list(): Entry[] {
    return [...this.entries.values()];
  }

  has(uid: string): boolean {
    return this.entries.has(uid);
  }

  find(uid: string): Entry | undefined {
    return this.entries.get(uid);
  }

  get(uid: string): Entry {
    const entry = this.find(uid);
    if (!entry) throw new Refusal(404, `there is no ${this.kind} ${uid}`);
    return entry;
  }

  remove(uid: string): void {
    this.get(uid);
    this.entries.delete(uid);
    this.touch();
  }

  /** For apps that subscribe to the list; `name` begins the reply's media type. */
  toTopic(name: string): Topic {
    return { name, modelDate: this.modelDate, content: this.list() };
  }

  /** Adds an entry, or replaces the one with its uid. */
  protected put(entry: Entry): Entry {
    this.entries.set(entry.uid, entry);
    this.touch();
    return entry;
  }

  private touch(): void {
    this.modelDate = new Date().toISOString();
  }
}
