import { DOCUMENT, inject, Injectable } from '@angular/core';
import { concatMap, type MonoTypeOperatorFunction } from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { IndexedDBService } from './indexed-db.service';

/** Writes that come within this time are made together, the last one of each key only. */
const WRITE_DELAY = 200;

/** What the app keeps between runs. */
@Injectable({ providedIn: 'root' })
export class LocalConfigurationService {
  private readonly database = inject(IndexedDBService);
  private readonly waiting = new Map<string, unknown>();

  constructor() {
    // The phone may end an app that is no longer seen, without asking.
    const document = inject(DOCUMENT);
    document.addEventListener('visibilitychange', () => {
      if (document.hidden) this.writeWaiting();
    });
  }

  /** Absent when nothing is stored under the key. */
  readContent<T>(key: string): Promise<T | undefined> {
    if (this.waiting.has(key)) this.writeWaiting();
    return this.database.readContent<T>(key);
  }

  getAllKeys(): Promise<string[]> {
    this.writeWaiting();
    return this.database.getAllKeys();
  }

  deleteContent(key: string): Promise<void> {
    this.waiting.delete(key);
    return this.database.deleteContent(key);
  }

  /** Only logs a failure. Who must know of it uses `writeAndWait`. */
  writeContent(key: string, value: unknown): void {
    if (this.waiting.size === 0) setTimeout(() => this.writeWaiting(), WRITE_DELAY);
    this.waiting.set(key, value);
  }

  clear(): void {
    this.waiting.clear();
    this.database.clear().catch((error: Error) => {
      Logger.log(LogLevel.WARNING, TAG, 'Clearing local data failed:', error.message);
    });
  }

  /** Writes what comes through the stream, and passes it on once it is stored. */
  writeAndReturnContent<T>(key: string): MonoTypeOperatorFunction<T> {
    return concatMap((value) => this.writeAndWait(key, value));
  }

  /** Succeeds with the value once it is stored. */
  writeAndWait<T>(key: string, value: T): Promise<T> {
    this.waiting.delete(key);
    return this.database.writeContent(key, value);
  }

  private writeWaiting(): void {
    for (const [key, value] of this.waiting) {
      this.database.writeContent(key, value).catch((error: Error) => {
        Logger.log(LogLevel.ERROR, TAG, 'Writing local data failed:', error.message);
      });
    }
    this.waiting.clear();
  }
}

const TAG = 'LocalConfigurationService';
