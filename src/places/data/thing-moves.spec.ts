import { TestBed } from '@angular/core/testing';
import { NEVER, type Observable, of, throwError } from 'rxjs';
import { FakeCommunicationService, type Message, type Reply } from '@hb/core/backend';
import { StoreService, WebsocketStatus } from '@hb/core/store';
import { ErrorToastService, SuccessToastService } from '@hb/core/toasts';
import { provideFakeHome } from '@hb/testing';
import { addThing, createFakeThing } from '@hb/things/data';
import { addPlace } from './place-action-creators';
import { PlaceActions } from './place.actions';

const CHANGED = 'application/vnd.hearthbloom.place.place-things-changed-event-v1+json';
const COMPLETE = 'application/vnd.hearthbloom.place.places-complete-v1+json';

/**
 * What becomes of a request. A lost one does not reach the gateway; after "silence", it is carried
 * out without an answer.
 */
type Fate = 'answered' | 'refused' | 'lost' | 'silence';

describe('a move', () => {
  const toast = { show: vi.fn() };
  let rooms: Record<string, string[]>;
  let fates: Fate[];
  let placeActions: PlaceActions;
  let backend: FakeCommunicationService;

  const reply = (status: number, result?: unknown): Reply => {
    const body = { status, result };
    return { status, header: { contentType: '' }, body };
  };

  function answer({ body }: Message): Observable<Reply> {
    const { uid, things } = body as { uid?: string; things: string[] };
    if (!uid) {
      const content = Object.entries(rooms).map(([room, uids]) => ({ uid: room, things: uids }));
      return of(reply(200, { contentType: COMPLETE, modelDate: '1', content }));
    }
    const fate = fates.shift() ?? 'answered';
    if (fate === 'refused') return throwError(() => reply(500));
    if (fate !== 'lost') rooms[uid] = things;
    return fate === 'answered' ? of(reply(200)) : NEVER;
  }

  beforeEach(() => {
    vi.useFakeTimers();
    vi.clearAllMocks();
    rooms = { kitchen: ['lamp', 'fridge'], hall: ['sensor'] };
    fates = [];
    TestBed.configureTestingModule({
      providers: [
        provideFakeHome(),
        { provide: ErrorToastService, useValue: toast },
        { provide: SuccessToastService, useValue: toast },
      ],
    });
    backend = TestBed.inject(FakeCommunicationService);
    vi.spyOn(backend, 'requestContent').mockImplementation(answer as never);
    placeActions = TestBed.inject(PlaceActions);
    TestBed.inject(StoreService).dispatch(
      { type: 'SET_SOCKET_CONNECTION_STATUS', payload: WebsocketStatus.CONNECTED },
      addThing(createFakeThing([], { uid: 'lamp' })),
      ...Object.entries(rooms).map(([uid, things]) => addPlace({ uid, label: uid, things })),
    );
  });
  afterEach(() => vi.useRealTimers());

  it.each<[string, Fate[], string, string?]>([
    ['with answers', [], 'hall'],
    ['refused at once', ['refused'], 'kitchen', 'BACK'],
    ['refused by the new room', ['answered', 'refused'], 'kitchen', 'BACK'],
    ['refused by both', ['answered', 'refused', 'refused'], 'nowhere', 'UNKNOWN'],
    ['whose first answer gets lost', ['silence'], 'hall', 'LATE'],
    ['whose second answer gets lost', ['answered', 'silence'], 'hall', 'LATE'],
    ['that gets lost, twice', ['lost', 'answered', 'lost'], 'hall', 'LATE'],
    ['lost, then refused', ['answered', 'lost', 'refused'], 'kitchen', 'BACK'],
    ['whose answer gets lost beside a refusal', ['silence', 'refused'], 'kitchen', 'BACK'],
  ])('%s', async (_name, fate, room, told) => {
    fates = fate;
    placeActions.moveThing('lamp', 'hall');
    await vi.advanceTimersByTimeAsync(60_000);
    const holders = Object.keys(rooms).filter((uid) => rooms[uid].includes('lamp'));
    expect(holders).toEqual(room === 'nowhere' ? [] : [room]);
    expect(toast.show.mock.calls.map(([key]) => key)).toEqual(told ? [`PLACE_MOVE.${told}`] : []);
  });

  it('undoes no move that this phone has missed', async () => {
    rooms['kitchen'] = ['lamp', 'fridge', 'fan'];
    placeActions.moveThing('lamp', 'hall');
    await vi.advanceTimersByTimeAsync(100);
    expect(rooms).toEqual({ kitchen: ['fridge', 'fan'], hall: ['sensor', 'lamp'] });
  });

  it('does not begin while nobody knows what is in the rooms', async () => {
    const request = vi.spyOn(backend, 'requestContent').mockReturnValue(NEVER);
    placeActions.moveThing('lamp', 'hall');
    await vi.advanceTimersByTimeAsync(60_000);
    expect(request).not.toHaveBeenCalledWith(
      expect.objectContaining({ body: expect.objectContaining({ uid: expect.anything() }) }),
    );
    expect(toast.show.mock.calls.map(([key]) => key)).toEqual(['PLACE_MOVE.BACK']);
  });

  it('that is refused is not told of when the user has chosen another room', async () => {
    fates = ['refused'];
    placeActions.moveThing('lamp', 'study');
    placeActions.moveThing('lamp', 'hall');
    await vi.advanceTimersByTimeAsync(1000);
    expect(rooms['hall']).toContain('lamp');
    expect(toast.show).not.toHaveBeenCalled();
  });

  const report = (uid: string, things: string[]) => {
    rooms[uid] = things;
    backend.event$.next({ header: { contentType: CHANGED }, body: { uid, things } });
  };

  it('is done again when another phone drops the thing from its new room, but not for ever', async () => {
    placeActions.moveThing('lamp', 'hall');
    await vi.advanceTimersByTimeAsync(100);
    for (let repeats = 1; repeats <= 3; repeats++) {
      report('hall', ['sensor', 'fan']);
      await vi.advanceTimersByTimeAsync(6100);
      expect(rooms['hall']).toEqual(['sensor', 'fan', 'lamp']);
    }
    report('hall', ['sensor', 'fan']);
    await vi.advanceTimersByTimeAsync(60_000);
    expect(rooms['hall']).toEqual(['sensor', 'fan']);
  });

  it.each<[string, Fate[]]>([
    ['during', ['answered', 'silence']],
    ['after', []],
  ])('ends in one room when another phone empties the old one %s it', async (_time, fate) => {
    fates = fate;
    placeActions.moveThing('lamp', 'hall');
    await vi.advanceTimersByTimeAsync(100);
    report('kitchen', ['lamp']);
    report('hall', ['sensor', 'lamp']);
    await vi.advanceTimersByTimeAsync(0);
    if (fate.length > 0) report('hall', ['sensor', 'fridge']);
    await vi.advanceTimersByTimeAsync(60_000);
    expect(rooms['kitchen']).toEqual([]);
    expect(rooms['hall']).toContain('lamp');
  });

  it('leaves the thing to whoever moves it first, when two phones have moved it', async () => {
    vi.spyOn(Math, 'random').mockReturnValue(0.9);
    placeActions.moveThing('lamp', 'hall');
    await vi.advanceTimersByTimeAsync(100);
    report('hall', ['sensor']);
    await vi.advanceTimersByTimeAsync(3500);
    report('kitchen', ['fridge', 'lamp']);
    await vi.advanceTimersByTimeAsync(60_000);
    expect(rooms).toEqual({ kitchen: ['fridge', 'lamp'], hall: ['sensor'] });
  });
});
