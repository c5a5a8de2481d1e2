import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of, throwError } from 'rxjs';
import { Logger } from '@hb/base-ui/util';
import { CommunicationService } from '../backend/communication.service';
import { FakeCommunicationService } from '../backend/fake-communication.service';
import { ConnectionLostError } from '../backend/lost-connection';
import { NotDoneError } from '../backend/refusal';
import { ErrorToastService } from '../toasts/error-toast.service';
import { createAction } from './action';
import { createCommandEpic } from './command-epic';

const removeRoom = createAction<string>('REMOVE_ROOM');

const toast = { showFailure: vi.fn() };

beforeEach(() => {
  toast.showFailure.mockClear();
  vi.spyOn(Logger, 'log').mockReturnValue();
  TestBed.configureTestingModule({
    providers: [
      { provide: CommunicationService, useExisting: FakeCommunicationService },
      { provide: ErrorToastService, useValue: toast },
    ],
  });
});

it.each([
  ['was carried out', true, 'REMOVED', []],
  ['got lost', false, 'KEPT', [NotDoneError]],
])('looks after a lost connection whether a command %s', async (_, isDone, type, told) => {
  const loss = throwError(() => new ConnectionLostError());
  vi.spyOn(TestBed.inject(FakeCommunicationService), 'requestContent').mockReturnValue(loss);
  const epic = TestBed.runInInjectionContext(() =>
    createCommandEpic<string>({
      trigger: removeRoom,
      contentType: 'room-remove-request',
      succeed: () => ({ type: 'REMOVED', payload: null }),
      fail: () => ({ type: 'KEPT', payload: null }),
      isDone: async () => isDone,
    }),
  );
  expect(await firstValueFrom(epic(of(removeRoom('kitchen'))))).toMatchObject({ type });
  expect(toast.showFailure.mock.calls.map(([error]) => error.constructor)).toEqual(told);
});

it('sends a body of its own and tells what has come of it', () => {
  const backend = TestBed.inject(FakeCommunicationService);
  const outcomes: unknown[] = [];
  const run = (refusalText?: string | null) => {
    const epic = TestBed.runInInjectionContext(() =>
      createCommandEpic<string, string>({
        trigger: removeRoom,
        contentType: 'room-remove-request',
        createBody: (uid) => ({ uid }),
        succeed: ({ result }, uid) => ({ type: 'REMOVED', payload: [uid, result] }),
        fail: (uid) => ({ type: 'KEPT', payload: uid }),
        refusalText,
      }),
    );
    epic(of(removeRoom('kitchen'))).subscribe((action) => outcomes.push(action));
  };

  backend.results['room-remove-request'] = 'gone';
  run();
  backend.refused.add('room-remove-request');
  run('ROOM');
  run(null);
  run();
  expect(backend.calls[0]).toEqual({ call: 'room-remove-request', payload: { uid: 'kitchen' } });
  const kept = { type: 'KEPT', payload: 'kitchen' };
  expect(outcomes).toEqual([{ type: 'REMOVED', payload: ['kitchen', 'gone'] }, kept, kept, kept]);
  const told = () => toast.showFailure.mock.calls.map(([, { refusal }]) => refusal);
  expect(told()).toEqual(['ROOM', undefined]);

  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  backend.refused.clear();
  delete backend.results['room-remove-request'];
  run();
  vi.advanceTimersByTime(10_000);
  expect(outcomes.at(-1)).toEqual(kept);
  expect(told()).toHaveLength(3);
});
