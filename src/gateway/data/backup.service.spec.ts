/*
 * Checks how the backend's list is read and sorted, and what ends the wait after a backup is
 * ordered. A fake backend stands in for the connection: `results` holds its answers, `event$`
 * brings events and status reports, and `calls` records what was sent.
 */
import { TestBed } from '@angular/core/testing';
import { ConnectionEvent, createMessage, FakeCommunicationService } from '@hb/core/backend';
import { AppActions } from '@hb/core/store';
import { provideFakeHome } from '@hb/testing';
import { readBackups } from './backup';
import { BackupService } from './backup.service';
import { BackupRequestType } from './media-types';

const STATUS = 'application/vnd.hearthbloom.gateway-status-update-event-v2+json';

it('lists what is a backup, the newest first', () => {
  // Three entries drop out: one without a uuid, one without a type, and the null. A missing date
  // counts as 0 and so sorts last.
  const backups = readBackups([
    { uuid: 'undated', type: 'SYSTEM' },
    { uuid: 'old', type: 'MANUAL', backupCreated: '2024-05-01T08:00:00Z' },
    { type: 'MANUAL', backupCreated: '2024-05-02T08:00:00Z' },
    { uuid: 'no type', type: null },
    null,
    { uuid: 'new', type: 'ANOTHER', backupCreated: '2024-05-03T08:00:00+02:00' },
  ]);
  expect(backups.map(({ uuid }) => uuid)).toEqual(['new', 'old', 'undated']);
  // No content means no backups, but an object without a list is an error.
  expect(readBackups(null)).toEqual([]);
  expect(() => readBackups({ error: 'none' })).toThrow();
});

describe('BackupService', () => {
  let backend: FakeCommunicationService;
  let service: BackupService;
  // Only `detail` matters to the wait; `value` stays the same throughout.
  const report = (detail: string) =>
    backend.event$.next(
      createMessage(STATUS, { gatewayStatus: { value: 'INITIALIZING', detail } }),
    );

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideFakeHome()] });
    backend = TestBed.inject(FakeCommunicationService);
    // The service reads the status from the selected gateway, so one has to be selected.
    TestBed.inject(AppActions).finishGatewaySelect({ uuid: 'g1' });
    service = TestBed.inject(BackupService);
    // RxJS timers run on `setInterval`, so faking this pair is enough to control them.
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  });
  afterEach(() => vi.useRealTimers());

  it.each([
    { name: 'an answer', results: { [BackupRequestType.BACKUP_CREATE]: null }, outcome: ['done'] },
    { name: 'a minute of silence', outcome: ['failed'] },
    { name: 'a new connection that brings no news', reconnects: true, outcome: ['failed'] },
    { name: 'the end of the work, when the answer got lost', works: true, outcome: ['done'] },
  ])(
    'ends the wait for a backup with $name',
    async ({ results = {}, works, reconnects, outcome }) => {
      Object.assign(backend.results, results);
      const heard: string[] = [];
      void service.createBackup('').then(
        () => heard.push('done'),
        () => heard.push('failed'),
      );
      // After a new connection without a status report, the wait must fail within ten seconds, not
      // after the full minute.
      if (reconnects) {
        backend.event$.next(createMessage(ConnectionEvent.CLOSED));
        backend.event$.next(createMessage(ConnectionEvent.ESTABLISHED));
        await vi.advanceTimersByTimeAsync(10_000);
        expect(heard).toEqual(outcome);
      }
      if (works) report('CREATING_BACKUP');
      await vi.advanceTimersByTimeAsync(60_000);
      // A gateway at work outlasts the minute. Only the change from `CREATING_BACKUP` to another
      // detail ends the wait.
      if (works) {
        expect(heard).toEqual([]);
        report('PENDING');
        await vi.advanceTimersByTimeAsync(0);
      }
      expect(heard).toEqual(outcome);
      // Exactly one call, so the order is not repeated after a lost connection either.
      expect(backend.calls).toEqual([
        { call: BackupRequestType.BACKUP_CREATE, payload: { type: 'MANUAL', description: '' } },
      ]);
    },
  );
});
