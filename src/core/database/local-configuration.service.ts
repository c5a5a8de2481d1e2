import { inject, Injectable } from '@angular/core';
import { concatMap, type MonoTypeOperatorFunction } from 'rxjs';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { IndexedDBService } from './indexed-db.service';

const TAG = 'LocalConfigurationService';

/** The key of the customer whom everything else here belongs to. */
export const CUSTOMER_ID = 'customer-id';

/** What the app keeps between runs. */
@Injectable({ providedIn: 'root' })
export class LocalConfigurationService {
  private readonly database = inject(IndexedDBService);

  /** Absent when nothing is stored under the key. */
  readContent<T>(key: string): Promise<T | undefined> {
    return this.database.readContent<T>(key);
  }

  getAllKeys(): Promise<string[]> {
    return this.database.getAllKeys();
  }

  deleteContent(key: string): Promise<void> {
    return this.database.deleteContent(key);
  }

  /** Only logs a failure. Who must know of it uses `writeAndWait`. */
  writeContent(key: string, value: unknown): void {
    this.writeAndWait(key, value).catch((error: Error) => {
      Logger.log(LogLevel.ERROR, TAG, 'Writing local data failed:', error.message);
    });
  }

  clear(): void {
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
    return this.database.writeContent(key, value);
  }
}
