import { inject, linkedSignal, signal } from '@angular/core';
import { debounceTime, delay, filter, ignoreElements, merge, Subject, tap } from 'rxjs';
import { Logger, LogLevel, Read, reuseEqualEntries, valuesOf } from '@hb/base-ui/util';
import { isRefusal } from '../backend/refusal';
import { LocalConfigurationService } from '../database/local-configuration.service';
import { ENVIRONMENT } from '../settings/environment';
import type { Action } from '../store/action';
import { type Epic, ofType } from '../store/epics';
import type { RootState } from '../store/slices';
import { WebsocketStatus } from '../store/statuses';
import { StoreService } from '../store/store.service';
import { ErrorToastService } from '../toasts/error-toast.service';
import { ImageService } from './image.service';
import { cutBase64FromImage, type ImageRecord } from './images';
import { type Edit, type MetaInfoMap, readKeptEdits, withEdits } from './meta-info-edits';
import { RemoteConfigurationService } from './remote-configuration.service';

export interface MetaInfoEntry {
  /** The uid of the thing or room that this entry describes. */
  readonly referenceUID: string;
  readonly image?: ImageRecord;
}

interface ActionCreator {
  match(action: unknown): action is Action;
}

const MOST_REFUSALS = 3;

/**
 * What the users of a home add to its things or rooms, such as a colour or a picture. All phones of
 * the home share it. An edit shows at once; it is written as soon as there is a connection, into the
 * newest entry that the backend has, so that nobody's edits are lost. Until then this phone keeps
 * it, also when the app ends. What the backend refuses again and again is taken back.
 */
export abstract class MetaInfoService<T extends MetaInfoEntry> {
  protected abstract readonly namespace: string;
  /** Checks what another phone, or another version of the app, has written. */
  protected abstract readonly readEntry: Read.Reader<T>;
  private readonly errorToastService = inject(ErrorToastService);
  private readonly globals = inject(ENVIRONMENT).globals;
  private readonly imageService = inject(ImageService);
  private readonly localConfigurationService = inject(LocalConfigurationService);
  private readonly remoteConfigurationService = inject(RemoteConfigurationService);
  private readonly store = inject(StoreService);

  /** The entries at the backend, as far as this phone knows them. */
  private readonly stored = signal<MetaInfoMap<T> | null>(null);
  /** Changes that the backend does not have yet. */
  private readonly edits = signal<readonly Edit<T>[]>([]);
  /** Counts how often somebody has chosen a picture, to tell which choice was later. */
  private pictureChoices = 0;
  /** The latest of these choices that has become an edit, by uid. */
  private readonly latestChoices = new Map<string, number>();
  /** The user and the home that entries and edits belong to. */
  private owner: string | null = null;
  private recovery = Promise.resolve();
  private lastTask = Promise.resolve();
  private readonly failure$ = new Subject<void>();
  /** After a refusal, the next attempt waits for a while, however much is edited meanwhile. */
  private isResting = false;

  /** The entries with all edits, by uid. Null until something is known. */
  readonly metaInfoMap = linkedSignal<MetaInfoMap<T> | null, MetaInfoMap<T> | null>({
    source: () =>
      this.stored() || this.edits().length ? withEdits(this.stored() ?? {}, this.edits()) : null,
    computation: (entries, previous) =>
      entries && reuseEqualEntries(previous?.value ?? null, entries),
  }).asReadonly();

  constructor() {
    this.store
      .select(getOwner)
      .pipe(filter((owner) => owner !== null))
      .subscribe((owner) => this.changeOwner(owner));
    merge(
      this.store
        .select(({ app }) => app.websocketStatus === WebsocketStatus.CONNECTED)
        .pipe(filter(Boolean)),
      // After a failure, another attempt may succeed.
      this.failure$.pipe(debounceTime(this.globals.gatewayResponseTimeout)),
    ).subscribe(() => {
      this.isResting = false;
      void this.enqueue(() => this.write());
    });
  }

  /** Reads a signal: call it inside a `computed()` or a template. */
  getMetaInfo(uid: string): T | undefined {
    return this.metaInfoMap()?.[uid];
  }

  /** Shows this phone's copy while the app starts and the backend has not answered yet. */
  async updateFromLocalCache(): Promise<void> {
    const reading = this.localConfigurationService.readContent(this.namespace);
    const entries = await reading.catch(() => undefined);
    if (entries && !this.stored()) this.stored.set(this.read(entries));
  }

  synchronizeMetaInfoMap(): Promise<void> {
    return this.enqueue(async () => {
      const { owner } = this;
      const entries = await this.remoteConfigurationService.getNamespace(this.namespace);
      if (owner !== this.owner) return;
      // Undefined means that the backend has none: what is shown may be a former customer's.
      if (entries !== null) this.stored.set(this.read(entries ?? {}));
      await this.imageService.deleteDeprecatedImagesFromDirectory(
        this.namespace,
        valuesOf(this.metaInfoMap()).flatMap(({ image }) => image?.id ?? []),
      );
      await this.write();
    });
  }

  /**
   * An effect that loads the entries anew when the things or rooms were loaded, and some time after
   * one has come or gone, for the phone that did it needs a moment to write its entry.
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

  /**
   * Changes these fields of the entry and leaves its others alone. A field that is undefined is
   * removed. A new picture is uploaded first. Nothing changes when that fails, or takes longer than
   * storing a picture that was chosen later. Resolves after the first attempt to write the change,
   * also when that failed.
   */
  async changeMetaInfo(uid: string, fields: Partial<T>): Promise<void> {
    if (!('image' in fields)) return this.edit({ uid, kind: 'change', fields });
    const choice = ++this.pictureChoices;
    const { owner } = this;
    const image = fields.image && (await this.upload(fields.image));
    if (owner !== this.owner) throw new Error('The picture belongs to another home');
    if (choice < (this.latestChoices.get(uid) ?? 0)) return this.deleteImage(image?.id);
    this.latestChoices.set(uid, choice);
    return this.edit({ uid, kind: 'change', fields: { ...fields, image } });
  }

  /** Gives the entry these fields where it lacks them. */
  completeMetaInfo(uid: string, fields: Partial<T>): Promise<void> {
    return this.edit({ uid, kind: 'complete', fields });
  }

  deleteMetaInfo(uid: string): Promise<void> {
    return this.edit({ uid, kind: 'delete' });
  }

  private read(entries: unknown): MetaInfoMap<T> {
    const read = Object.entries(Read.map(this.readEntry)(entries, this.namespace) ?? {});
    return Object.fromEntries(read.map(([uid, entry]) => [uid, { ...entry, referenceUID: uid }]));
  }

  /** The picture as entries refer to it. One that the backend does not have yet is uploaded. */
  private async upload(image: ImageRecord): Promise<ImageRecord> {
    const id = image.id ?? (await this.imageService.persistImage(image, this.namespace));
    if (!id) throw new Error('The picture could not be uploaded');
    return { ...cutBase64FromImage(image), id };
  }

  private changeOwner(owner: string): void {
    if (owner === this.owner) return;
    if (this.owner) {
      this.edits.set([]);
      this.stored.set(null);
    }
    this.owner = owner;
    // The subclass names its namespace only after the constructor.
    this.recovery = Promise.resolve().then(() => this.recoverEdits(owner));
  }

  /** Goes on with the edits that the last run of the app could not write to the backend. */
  private async recoverEdits(owner: string): Promise<void> {
    const reading = this.localConfigurationService.readContent(this.editsKey);
    const kept = readKeptEdits(await reading.catch(() => undefined), this.editsKey);
    if (kept?.owner !== owner || owner !== this.owner || !kept.edits?.length) return;
    this.edits.update((newer) => [...(kept.edits as readonly Edit<T>[]), ...newer]);
    void this.enqueue(() => this.write());
  }

  private get editsKey(): string {
    return `${this.namespace}-edits`;
  }

  private changeEdits(change: (edits: readonly Edit<T>[]) => readonly Edit<T>[]): void {
    this.edits.update(change);
    void this.recovery.then(() => {
      const { owner } = this;
      // After a logout, nothing of the user may stay on this phone.
      if (getOwner(this.store.getState()) !== owner) return;
      this.localConfigurationService.writeContent(this.editsKey, { owner, edits: this.edits() });
    });
  }

  private edit(edit: Omit<Edit<T>, 'refusals'>): Promise<void> {
    this.changeEdits((edits) => [...edits, { ...edit, refusals: 0 }]);
    return this.enqueue(() => this.write());
  }

  private async write(): Promise<void> {
    const { owner } = this;
    const state = this.store.getState();
    const isPossible =
      state.app.websocketStatus === WebsocketStatus.CONNECTED && getOwner(state) === owner;
    const edits = this.edits();
    if (edits.length === 0 || !isPossible || this.isResting) return;
    if (!(await this.attempt(this.load(), edits))) return;
    for (const uid of new Set(edits.map((edit) => edit.uid))) {
      if (owner !== this.owner) return;
      const ownEdits = edits.filter((edit) => edit.uid === uid);
      // What the backend refuses of one entry says nothing about the others.
      await this.attempt(this.writeEntry(uid, ownEdits), ownEdits);
    }
    // Meanwhile, other phones may have written theirs.
    await this.load();
  }

  /** Answers whether the backend has done this for the edits. Fails without an answer. */
  private async attempt(request: Promise<void>, edits: readonly Edit<T>[]): Promise<boolean> {
    const { owner } = this;
    try {
      await request;
      return true;
    } catch (error) {
      if (!isRefusal(error)) throw error;
      if (owner === this.owner) this.countRefusal(edits);
      this.fail(error);
      return false;
    }
  }

  /** Takes in the entries that the backend has now. */
  private async load(): Promise<void> {
    const { namespace, owner } = this;
    const entries = this.read(await this.remoteConfigurationService.loadNamespace(namespace));
    if (owner === this.owner) this.stored.set(entries);
  }

  private async writeEntry(uid: string, edits: readonly Edit<T>[]): Promise<void> {
    const { namespace, owner, remoteConfigurationService } = this;
    const former = this.stored() ?? {};
    const entries = withEdits(former, edits);
    if (uid in entries)
      await remoteConfigurationService.addItemToNamespace(namespace, uid, entries[uid]);
    else await remoteConfigurationService.removeItemInNamespace(namespace, uid);
    if (owner !== this.owner) return;
    this.stored.set(entries);
    this.changeEdits((all) => all.filter((edit) => !edits.includes(edit)));
    // Where a picture was changed several times, some have never been in use.
    const images = [former[uid]?.image, ...edits.map(({ fields }) => fields?.image)];
    const kept = valuesOf(entries).map(({ image }) => image?.id);
    for (const id of new Set(images.map((image) => image?.id))) {
      if (!kept.includes(id)) void this.deleteImage(id);
    }
  }

  private countRefusal(refused: readonly Edit<T>[]): void {
    this.isResting = true;
    const counted = this.edits().map((edit) =>
      refused.includes(edit) ? { ...edit, refusals: edit.refusals + 1 } : edit,
    );
    const hopeful = counted.filter(({ refusals }) => refusals < MOST_REFUSALS);
    this.changeEdits(() => hopeful);
    if (hopeful.length < counted.length) this.errorToastService.show('META_INFO.REFUSED');
  }

  private deleteImage(id: string | undefined): Promise<void> {
    return this.imageService
      .deleteImageById(id, this.namespace, true)
      .catch((error: unknown) => this.logFailure(error));
  }

  /** Runs the tasks one after the other, so that no older answer replaces a newer one. */
  private enqueue(task: () => Promise<void>): Promise<void> {
    this.lastTask = this.lastTask.then(task).catch((error: unknown) => this.fail(error));
    return this.lastTask;
  }

  /** Leads to another attempt after a while. */
  private fail(error: unknown): void {
    this.logFailure(error);
    this.failure$.next();
  }

  private logFailure(error: unknown): void {
    Logger.log(LogLevel.ERROR, 'MetaInfoService', `Could not update ${this.namespace}:`, error);
  }
}

function getOwner({ app: { selectedGateway, user } }: RootState): string | null {
  return selectedGateway?.uuid && user ? `${user.uuid} ${selectedGateway.uuid}` : null;
}
