import { inject, Injectable } from '@angular/core';
import {
  BehaviorSubject,
  filter,
  map,
  type Observable,
  type ObservableInput,
  of,
  switchMap,
  take,
} from 'rxjs';
import { AssetPath } from '../settings/asset-path';
import { DocumentService } from './document.service';
import { DocumentType } from './documents';

export type IllustrationType = 'ICON' | 'IMAGE' | 'ANIMATION';

/** Where an illustration is: a file of the app, or one of the backend with the same name. */
interface IllustrationEntry {
  readonly type: IllustrationType;
  readonly pathType: keyof typeof AssetPath;
  /** A path on the backend, or a full address. */
  readonly externalPath: string;
}

/** The path of a picture or the content of an animation. Without both there is nothing to show. */
export interface Drawing {
  readonly path?: string | null;
  readonly animation?: object | null;
}

/** Finds illustrations by their ids, through a table that the backend can replace. */
@Injectable({ providedIn: 'root' })
export class IllustrationLoaderService {
  private readonly documentService = inject(DocumentService);
  private readonly illustrationMap = new Map<string, IllustrationEntry>();
  private readonly illustrationsLoaded$ = new BehaviorSubject(false);

  /** Takes in the shipped table, for screens that come before the login. */
  loadIllustrationPaths(): void {
    void this.takeIn(true);
  }

  downloadIllustrationPaths(): void {
    void this.takeIn(false);
  }

  /** Emits the path to show: a shipped file, an address, an empty text or, for unknown ids, null. */
  loadIllustrationById(id: string): Observable<string | null> {
    return this.whenFound(id, (entry) =>
      this.documentService.findAvailableResourcesPath(
        entry.type,
        AssetPath[entry.pathType] ?? '',
        entry.externalPath,
      ),
    );
  }

  /** Emits the content, such as the data of an animation, or null. */
  downloadIllustrationById<T>(id: string): Observable<T | null> {
    return this.whenFound(id, (entry) =>
      this.documentService.downloadResourceFromPath<T>(
        entry.type,
        AssetPath[entry.pathType] ?? '',
        entry.externalPath,
      ),
    ).pipe(map((document) => document?.data ?? null));
  }

  /** Emits what the id stands for, be it a picture or an animation. */
  loadDrawing(id: string): Observable<Drawing> {
    return this.whenFound<Drawing>(id, ({ type }) =>
      type === 'ANIMATION'
        ? this.downloadIllustrationById<object>(id).pipe(map((animation) => ({ animation })))
        : this.loadIllustrationById(id).pipe(map((path) => ({ path }))),
    ).pipe(map((drawing) => drawing ?? {}));
  }

  isAnimation(id: string): boolean {
    return this.illustrationMap.get(id)?.type === 'ANIMATION';
  }

  private async takeIn(localOnly: boolean): Promise<void> {
    const table = await this.documentService.loadNewestVersionOfDocumentByType<
      Record<string, IllustrationEntry>
    >(DocumentType.ILLUSTRATION_PATHS, localOnly);
    const entries = Object.entries(table?.data ?? {});
    if (entries.length === 0) return;
    for (const [id, entry] of entries) this.illustrationMap.set(id, entry);
    this.illustrationsLoaded$.next(true);
  }

  private whenFound<T>(
    id: string,
    load: (entry: IllustrationEntry) => ObservableInput<T>,
  ): Observable<T | null> {
    // The table may not have been asked for yet.
    if (!this.illustrationsLoaded$.value) this.loadIllustrationPaths();
    return this.illustrationsLoaded$.pipe(
      filter(Boolean),
      take(1),
      switchMap(() => {
        const entry = this.illustrationMap.get(id);
        return entry ? load(entry) : of(null);
      }),
      take(1),
    );
  }
}
