import { TestBed } from '@angular/core/testing';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { IndexedDBService } from './indexed-db.service';
import { LocalConfigurationService } from './local-configuration.service';

describe('LocalConfigurationService', () => {
  let storage: LocalConfigurationService;
  let database: IndexedDBService;

  beforeEach(() => {
    storage = TestBed.inject(LocalConfigurationService);
    database = TestBed.inject(IndexedDBService);
    storage.clear();
  });

  afterEach(() => vi.restoreAllMocks());

  it('keeps the order of calls, also before the database is open', async () => {
    storage.writeContent('things', { lamp: 1 });
    storage.writeContent('places', ['hall']);
    const first = storage.readContent('things');
    storage.writeContent('things', { lamp: 2 });
    expect(await first).toEqual({ lamp: 1 });
    expect(await storage.readContent('things')).toEqual({ lamp: 2 });
    expect((await storage.getAllKeys()).sort()).toEqual(['places', 'things']);

    storage.writeContent('places', []);
    storage.clear();
    expect(await storage.getAllKeys()).toEqual([]);
    expect(await storage.readContent('places')).toBeUndefined();
  });

  it('logs a value that cannot be stored, and fails only towards those who wait', async () => {
    const log = vi.spyOn(Logger, 'log');
    await expect(storage.writeAndWait('key', () => 1)).rejects.toThrow(
      "indexed-db error on write to key 'key': ",
    );
    log.mockClear();
    storage.writeContent('key', () => 1);
    await storage.readContent('key');
    expect(log).toHaveBeenLastCalledWith(
      LogLevel.ERROR,
      'LocalConfigurationService',
      'Writing local data failed:',
      expect.stringContaining('indexed-db error'),
    );
  });

  it('fails at once after the database could not be opened', async () => {
    vi.spyOn(globalThis, 'indexedDB', 'get').mockReturnValue(undefined as never);
    const broken = TestBed.runInInjectionContext(() => new IndexedDBService());
    await expect(broken.readContent('key')).rejects.toThrow('indexedDB is not available');
    await expect(broken.readContent('key')).rejects.toThrow('init failed previously');
  });

  it('ends an operation that takes too long', async () => {
    vi.useFakeTimers();
    const reading = database.readContent('key');
    vi.advanceTimersByTime(5000);
    vi.useRealTimers();
    await expect(reading).rejects.toThrow("indexed-db timeout on read from key 'key'");
  });
});
