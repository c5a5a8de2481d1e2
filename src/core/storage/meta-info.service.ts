import { inject, signal } from '@angular/core';
import {
  debounceTime,
  delay,
  filter,
  firstValueFrom,
  ignoreElements,
  merge,
  pairwise,
  Subject,
  tap,
} from 'rxjs';
import { Logger, LogLevel, Read, reuseEqualEntries, valuesOf } from '@hb/base-ui/util';
import type { Action } from '../store/action';
import { type Epic, ofType } from '../store/epics';
import { WebsocketStatus } from '../store/statuses';
import { StoreService } from '../store/store.service';
import { ENVIRONMENT } from './environment';
import { ImageService } from './image.service';
import { cutBase64FromImage, type ImageRecord } from './images';
import { LocalConfigurationService } from './local-configuration.service';
import { RemoteConfigurationService } from './remote-configuration.service';

export interface MetaInfoEntry {
  /** The uid of what it tells about. */
  readonly referenceUID: string;
  readonly image?: ImageRecord;
}

interface ActionCreator {
  match(action: unknown): action is Action;
}

export type MetaInfoMap<T> = Readonly<Record<string, T>>;

/** Gives what is to be kept in place of an entry; null deletes it. Done twice, it changes no more. */
type Edit<T> = (known: T | undefined) => T | null;

/**
 * What the users of a home add to its things or rooms, such as a colour or a picture. All phones of
 * the home share it. An edit shows at once; it is written as soon as there is a connection, into the
 * newest entries that the backend has, so that nobody's edits are lost.
 */
export abstract class MetaInfoService<T extends MetaInfoEntry> {
  protected abstract readonly namespace: string;
  /** Checks what another phone, or another version of the app, has written. */
  protected abstract readonly readEntry: Read.Reader<T>;
  private readonly globals = inject(ENVIRONMENT).globals;
  private readonly imageService = inject(ImageService);
  private readonly localConfigurationService = inject(LocalConfigurationService);
  private readonly remoteConfigurationService = inject(RemoteConfigurationService);
  private readonly store = inject(StoreService);

  private readonly entries = signal<MetaInfoMap<T> | null>(null);
  /** What the backend does not have yet. */
  private readonly edits = new Map<string, Edit<T>>();
  private lastTask = Promise.resolve();
  private readonly failure$ = new Subject<void>();

  /** By uid. Null until something is known. */
  readonly metaInfoMap = this.entries.asReadonly();

  constructor() {
    this.store
      .select(({ app }) => app.selectedGateway?.uuid ?? null)
      .pipe(
        pairwise(),
        filter(([former]) => former !== null),
      )
      .subscribe(() => {
        this.edits.clear();
        this.entries.set(null);
      });
    merge(
      this.store
        .select(({ app }) => app.websocketStatus === WebsocketStatus.CONNECTED)
        .pipe(filter(Boolean)),
      // A refusal need not last, and what is only known here ends with the app.
      this.failure$.pipe(debounceTime(this.globals.gatewayResponseTimeout)),
    ).subscribe(() => this.enqueue(() => this.write()));
  }

  /** Reads a signal: call it inside a `computed()` or a template. */
  getMetaInfo(uid: string): T | undefined {
    return this.entries()?.[uid];
  }

  /** For the start, when nothing else is at hand. */
  async updateFromLocalCache(): Promise<void> {
    const reading = this.localConfigurationService.readContent(this.namespace);
    const entries = await reading.catch(() => undefined);
    if (entries && !this.entries()) this.publish(this.read(entries));
  }

  synchronizeMetaInfoMap(): Promise<void> {
    return this.enqueue(async () => {
      const loading = this.remoteConfigurationService.getNamespace(this.namespace);
      const entries = await firstValueFrom(loading);
      // Nothing is an answer, too: what is shown may be the former customer's.
      if (entries !== null) this.publish(this.read(entries ?? {}));
      await this.imageService.deleteDeprecatedImagesFromDirectory(
        this.namespace,
        valuesOf(this.entries()).flatMap(({ image }) => image?.id ?? []),
      );
      await this.write();
    });
  }

  /**
   * An effect: looks for news after the things or rooms were loaded, and after one has come or gone,
   * once whoever did it has had the time to describe it.
   */
  synchronizeAfter(loaded: ActionCreator, ...changed: readonly ActionCreator[]): Epic {
    return (action$) =>
      merge(
        action$.pipe(ofType(loaded)),
        action$.pipe(ofType(...changed), delay(this.globals.backendResponseTimeout)),
      ).pipe(
        tap(() => void this.synchronizeMetaInfoMap()),
        ignoreElements(),
      );
  }

  /** Uploads a new picture first. Fails, and changes nothing, when that is not possible. */
  async persistMetaInfoAndImage(entry: T): Promise<void> {
    const { image } = entry;
    return this.persistMetaInfo(
      isNew(image) ? { ...entry, image: await this.upload(image) } : entry,
    );
  }

  /** Replaces the whole entry. Resolves after the attempt to write it, whatever became of it. */
  persistMetaInfo(entry: T): Promise<void> {
    return this.edit(entry.referenceUID, () => withoutContent(entry));
  }

  /**
   * Changes these fields of the entry, and leaves the others to whoever else changes them. One that is
   * named as undefined goes. A new picture is uploaded first, and nothing changes when that fails.
   */
  async changeMetaInfo(uid: string, fields: Partial<T>): Promise<void> {
    const { image } = fields;
    const changed = isNew(image) ? { ...fields, image: await this.upload(image) } : fields;
    return this.edit(uid, (known) =>
      withoutContent({ ...known, ...changed, referenceUID: uid } as T),
    );
  }

  /** Gives the entry these fields where it lacks them. */
  completeMetaInfo(uid: string, fields: Partial<T>): Promise<void> {
    return this.edit(uid, (known) => ({ ...fields, ...known, referenceUID: uid }) as T);
  }

  deleteMetaInfo(uid: string): Promise<void> {
    return this.edit(uid, () => null);
  }

  private read(entries: unknown): MetaInfoMap<T> {
    const read = Object.entries(Read.map(this.readEntry)(entries, this.namespace) ?? {});
    return Object.fromEntries(read.map(([uid, entry]) => [uid, { ...entry, referenceUID: uid }]));
  }

  private async upload(image: ImageRecord): Promise<ImageRecord> {
    const id = await firstValueFrom(this.imageService.persistImage(image, this.namespace));
    if (!id) throw new Error('The picture could not be uploaded');
    return { ...image, id };
  }

  private edit(uid: string, edit: Edit<T>): Promise<void> {
    const earlier = this.edits.get(uid);
    this.edits.set(uid, earlier ? (known) => edit(earlier(known) ?? undefined) : edit);
    this.publish(this.entries() ?? {});
    return this.enqueue(() => this.write());
  }

  private publish(entries: MetaInfoMap<T>): void {
    this.entries.update((known) => reuseEqualEntries(known, withEdits(entries, this.edits)));
  }

  private async write(): Promise<void> {
    const isConnected = this.store.getState().app.websocketStatus === WebsocketStatus.CONNECTED;
    if (this.edits.size === 0 || !isConnected) return;
    const { namespace, remoteConfigurationService } = this;
    const edits = new Map(this.edits);
    const stored = this.read(await remoteConfigurationService.loadNamespace(namespace));
    const entries = withEdits(stored, edits);
    await remoteConfigurationService.updateNamespace(namespace, valuesOf(entries), 'referenceUID');
    for (const [uid, edit] of edits) {
      if (this.edits.get(uid) === edit) this.edits.delete(uid);
      this.deleteFormerImage(stored[uid]?.image?.id, entries[uid]);
    }
    this.publish(entries);
  }

  private deleteFormerImage(id: string | undefined, entry: T | undefined): void {
    if (!id || entry?.image?.id === id) return;
    this.imageService
      .deleteImageById(id, this.namespace, true)
      .catch((error: unknown) => this.logFailure(error));
  }

  /** One after the other, so that no older answer replaces a newer one. */
  private enqueue(task: () => Promise<void>): Promise<void> {
    this.lastTask = this.lastTask.then(task).catch((error: unknown) => {
      this.logFailure(error);
      this.failure$.next();
    });
    return this.lastTask;
  }

  private logFailure(error: unknown): void {
    Logger.log(LogLevel.ERROR, 'MetaInfoService', `Could not update ${this.namespace}:`, error);
  }
}

function isNew(image: ImageRecord | undefined): image is ImageRecord {
  return Boolean(image?.base64 && !image.id);
}

function withoutContent<T extends MetaInfoEntry>(entry: T): T {
  const { image } = entry;
  return image ? { ...entry, image: cutBase64FromImage(image) } : entry;
}

function withEdits<T>(entries: MetaInfoMap<T>, edits: ReadonlyMap<string, Edit<T>>) {
  const edited = [...edits].map(([uid, edit]) => [uid, edit(entries[uid])] as const);
  const all = Object.entries({ ...entries, ...Object.fromEntries(edited) });
  return Object.fromEntries(all.filter((entry): entry is [string, T] => entry[1] !== null));
}
