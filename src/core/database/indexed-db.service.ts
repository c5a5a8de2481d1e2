import { inject, Injectable } from '@angular/core';
import { type IDBPDatabase, openDB } from 'idb';
import { BehaviorSubject, filter, firstValueFrom } from 'rxjs';
import { Logger, LogLevel, withTimeout } from '@hb/base-ui/util';
import { ENVIRONMENT } from '../settings/environment';

const STORE = 'general';

/**
 * The one key-value database of the app. Every operation is a promise that ends in time, and they
 * take effect in the order of the calls.
 */
@Injectable({ providedIn: 'root' })
export class IndexedDBService {
  private readonly timeout = inject(ENVIRONMENT).globals.readWriteTimeout;
  private database?: Promise<IDBPDatabase>;
  private openingFailed = false;
  private readonly isPaused$ = new BehaviorSubject(false);

  /** While paused, everything waits: what is kept may belong to somebody else by now. */
  pause(isPaused: boolean): void {
    this.isPaused$.next(isPaused);
  }

  readContent<T>(key: string): Promise<T | undefined> {
    return this.run(`read from key '${key}'`, (database) => database.get(STORE, key));
  }

  getAllKeys(): Promise<string[]> {
    return this.run(
      'getAllKeys',
      async (database) => (await database.getAllKeys(STORE)) as string[],
    );
  }

  deleteContent(key: string): Promise<void> {
    return this.run(`delete key '${key}'`, (database) => database.delete(STORE, key));
  }

  /** Succeeds with the written value. */
  writeContent<T>(key: string, value: T): Promise<T> {
    return this.run(`write to key '${key}'`, async (database) => {
      const transaction = database.transaction(STORE, 'readwrite');
      // Committed in the same turn, it is written also when the page closes right after it.
      await Promise.all([
        transaction.store.put(value, key),
        transaction.commit(),
        transaction.done,
      ]);
      return value;
    });
  }

  clear(): Promise<void> {
    return this.run('clear', (database) => database.clear(STORE));
  }

  private run<T>(name: string, operation: (database: IDBPDatabase) => Promise<T>): Promise<T> {
    // Everyone waits for the same promise, which keeps the order also before the database is open.
    const result = firstValueFrom(this.isPaused$.pipe(filter((isPaused) => !isPaused)))
      .then(() => this.initIndexedDB())
      .then(operation)
      .catch((error: unknown) => {
        Logger.log(LogLevel.ERROR, 'IndexedDBService', error);
        throw new Error(`indexed-db error on ${name}: ${errorText(error)}`);
      });
    return withTimeout(result, this.timeout, `indexed-db timeout on ${name}`);
  }

  private initIndexedDB(): Promise<IDBPDatabase> {
    if (this.openingFailed) return Promise.reject(new Error('init failed previously'));
    return (this.database ??= this.open());
  }

  private async open(): Promise<IDBPDatabase> {
    try {
      if (!globalThis.indexedDB) throw new Error('indexedDB is not available');
      return await openDB('hearthbloom', undefined, {
        upgrade: (database) => void database.createObjectStore(STORE),
        // iOS closes the database of an app that was in the background for long.
        terminated: () => (this.database = undefined),
      });
    } catch (error) {
      this.openingFailed = true;
      throw error;
    }
  }
}

function errorText(error: unknown): string {
  return error instanceof Error ? error.message : String(error);
}
