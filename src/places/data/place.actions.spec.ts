/*
 * Runs the place actions with the real store and effects against a fake backend. `results` holds
 * its answers by message type, `refused` the types it turns down, and `calls` what was sent. Each
 * test starts connected, with a list from the gateway that holds kitchen and hall. The tests
 * compare the messages sent with the rooms that `PlaceService` then shows.
 */
import { TestBed } from '@angular/core/testing';
import { Subject, TimeoutError } from 'rxjs';
import { ConnectionLostError, FakeCommunicationService, NotDoneError } from '@hb/core/backend';
import { LocalConfigurationService } from '@hb/core/database';
import { StoreService, WebsocketStatus } from '@hb/core/store';
import { ErrorToastService } from '@hb/core/toasts';
import { provideFakeHome } from '@hb/testing';
import {
  addPlace,
  getCachedPlaces,
  getPlacesAfter,
  getPlacesInterrupted,
  type Place,
} from './place-action-creators';
import { PlaceMetaInfoService } from './place-meta-info.service';
import { PlaceActions } from './place.actions';
import { PlaceService } from './place.service';

const mediaType = (name: string) =>
  `application/vnd.hearthbloom.place.place-${name}-request-v1+json`;
const ADD = mediaType('add-change');
const CHANGE_THINGS = mediaType('things-change');

/**
 * Both things start in the kitchen and the hall is empty, so a move has a source and a free
 * target. The study is not in the first list and plays the room that is made or comes later.
 */
const kitchen: Place = { uid: 'kitchen', label: 'Küche', things: ['lamp', 'fridge'] };
const hall: Place = { uid: 'hall', label: 'Flur', things: [] };
const study: Place = { uid: 'study', label: 'Büro', things: [] };

describe('PlaceActions', () => {
  const show = vi.fn();
  // Both methods share one mock, so a count of its calls covers toasts of either kind.
  const toast = { show, showFailure: show };
  let backend: FakeCommunicationService;
  let placeActions: PlaceActions;
  let placeService: PlaceService;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideFakeHome(), { provide: ErrorToastService, useValue: toast }],
    });
    // The mock outlives the single test, and its calls would add up otherwise.
    toast.show.mockClear();
    backend = TestBed.inject(FakeCommunicationService);
    placeActions = TestBed.inject(PlaceActions);
    placeService = TestBed.inject(PlaceService);
    TestBed.inject(StoreService).dispatch(
      { type: 'SET_SOCKET_CONNECTION_STATUS', payload: WebsocketStatus.CONNECTED },
      getPlacesAfter({ kitchen, hall }),
    );
  });

  // The payloads of one message type, in the order in which they were sent.
  const sent = (type: string) =>
    backend.calls.filter(({ call }) => call === type).map(({ payload }) => payload);
  const roomOf = (thingUID: string) => placeService.findPlaceForThing(thingUID).uid;

  it('makes a room, then moves the thing in and gives it its look', async () => {
    backend.results[ADD] = study;
    backend.results[CHANGE_THINGS] = null;
    const image = { base64: 'AAAA' };
    placeActions.createPlace({ label: 'Büro', things: ['lamp'] }, { color: 'room-red', image });
    // The room is requested empty even though the lamp was named. The lamp follows in messages of
    // its own.
    expect(sent(ADD)).toEqual([{ label: 'Büro', things: [] }]);
    expect(roomOf('lamp')).toBe('study');
    // A move takes two messages, one for the room that loses the thing and one for the room that
    // gets it.
    await vi.waitFor(() =>
      expect(sent(CHANGE_THINGS)).toEqual([
        { uid: 'kitchen', things: ['fridge'] },
        { uid: 'study', things: ['lamp'] },
      ]),
    );
    // The backend does not take the photo, but the colour stays.
    await vi.waitFor(() => expect(toast.show).toHaveBeenCalledWith('PLACE_ERROR.PICTURE'));
    // Colour and photo were given together, but only the photo is missing afterwards.
    expect(TestBed.inject(PlaceMetaInfoService).getMetaInfo('study')).toEqual({
      referenceUID: 'study',
      color: 'room-red',
    });
  });

  it('keeps no colour for a room that is deleted while the user chooses one', async () => {
    // The study is not in the store, just like a room that was deleted meanwhile.
    await placeActions.changeLook(study.uid, { color: 'room-red' });
    const service = TestBed.inject(PlaceMetaInfoService);
    await vi.waitFor(() => expect(service.getMetaInfo(study.uid)).toBeUndefined());
  });

  it('asks once for the deletion of a room that is there, and again after a refusal', () => {
    const REMOVE = mediaType('remove-change');
    placeActions.removePlace('gone');
    placeActions.removePlace('hall');
    placeActions.removePlace('hall');
    // The unknown room sends nothing, and the second call for the hall finds the first still under
    // way.
    expect(sent(REMOVE)).toEqual([{ uid: 'hall' }]);
    expect(placeService.isBeingRemoved('hall')).toBe(true);

    backend.refused.add(REMOVE);
    placeActions.removePlace('kitchen');
    placeActions.removePlace('kitchen');
    // One message for the hall and two for the kitchen, because a refusal frees the room for
    // another try.
    expect(sent(REMOVE)).toHaveLength(3);
    expect(placeService.isBeingRemoved('kitchen')).toBe(false);
  });

  // Each row has a description, the name sent, the answer of the gateway and the name that the
  // room should have in the end.
  it.each([
    ['the name that the gateway gives it', 'diele', { label: 'Diele' }, 'Diele'],
    ['the sent name after an answer without one', 'diele', null, 'diele'],
    ['the sent name after an empty one', 'diele', { uid: 'hall', label: ' ' }, 'diele'],
    ['a name that differs only in its capital letters', 'FLUR', null, 'FLUR'],
  ])('gives a room %s', (_, label, result, expected) => {
    backend.results[mediaType('label-change')] = result;
    placeActions.changeLabel('hall', label);
    expect(placeService.place('hall')()?.label).toBe(expected);
    expect(placeService.refusedLabel()).toBeNull();
  });

  it('tells when the gateway turns a new name back into the old one', () => {
    backend.results[mediaType('label-change')] = { uid: 'hall', label: 'Flur' };
    // The answer is "Flur" both times. For "Flur" that is what was asked, so nothing is refused
    // when the second round begins. For "flur" it means that the old name stayed.
    for (const label of ['Flur', 'flur']) {
      expect(placeService.refusedLabel()).toBeNull();
      placeActions.changeLabel('hall', label);
    }
    expect(placeService.refusedLabel()).toMatchObject({ label: 'flur', isLost: false });
  });

  it('leaves a thing where it is when the new room cannot be made', () => {
    backend.refused.add(ADD);
    placeActions.createPlace({ label: 'Büro', things: ['lamp'] });
    // The room shown while the request ran is gone again, and the lamp never left the kitchen.
    expect([roomOf('lamp'), placeService.placeUIDs()]).toEqual(['kitchen', ['kitchen', 'hall']]);
    expect(sent(CHANGE_THINGS)).toEqual([]);
    expect(toast.show).toHaveBeenCalledOnce();
  });

  describe('when the gateway does not answer', () => {
    // The waits last many seconds, so the clock is moved by hand. Only moves get an answer here,
    // while a request for a room stays open.
    beforeEach(() => {
      vi.useFakeTimers();
      backend.results[CHANGE_THINGS] = null;
    });
    // The tests after this block need the real clock again.
    afterEach(() => vi.useRealTimers());

    it('furnishes the new room once it comes, but takes no thing that has moved on', async () => {
      placeActions.createPlace(
        { label: 'Büro', things: ['lamp', 'fridge'] },
        { color: 'room-red' },
      );
      await vi.advanceTimersByTimeAsync(20_000);
      // Kitchen, hall and the pending room, which is still shown after the silence.
      expect(placeService.placeUIDs()).toHaveLength(3);
      // The fridge leaves the kitchen while the new room is pending, so it must not be fetched
      // from the hall later.
      placeActions.moveThing('fridge', 'hall');
      await vi.advanceTimersByTimeAsync(20_000);
      // The room arrives as news in the store and not as the answer to the request. It is
      // recognised by its name "Büro".
      TestBed.inject(StoreService).dispatch(addPlace(study));
      await vi.advanceTimersByTimeAsync(1000);
      expect([roomOf('lamp'), roomOf('fridge')]).toEqual(['study', 'hall']);
      expect(placeService.getColorOfPlace('study')).toBe('room-red');
      // Long enough for a wait that was still running to end in a toast.
      await vi.advanceTimersByTimeAsync(60_000);
      expect(toast.show).not.toHaveBeenCalled();
    });

    it('tells after a lost connection what the new list shows', async () => {
      const store = TestBed.inject(StoreService);
      // Both requests get the same subject, so they lose their connection at the same moment.
      const loss$ = new Subject<never>();
      vi.spyOn(backend, 'requestContent').mockReturnValue(loss$);
      placeActions.createPlace({ label: 'Büro', things: [] });
      placeActions.createPlace({ label: 'Keller', things: [] });
      store.dispatch(getPlacesInterrupted());
      loss$.error(new ConnectionLostError());
      // The new list has a "Büro" but no "Keller". The first request has therefore worked, and
      // only the second leads to the single toast.
      store.dispatch(getPlacesAfter({ kitchen, hall, study }));
      expect(toast.show.mock.calls).toEqual([[expect.any(NotDoneError), expect.anything()]]);
      expect(placeService.placeUIDs()).toEqual(['kitchen', 'hall', 'study']);
    });

    // The hall was called "Flur" before. A listed "Diele" shows that "diele" has arrived, whereas
    // a listed "Flur" is the old name and means that "flur" was lost.
    it.each([
      ['diele', 'Diele', 0],
      ['flur', 'Flur', 1],
    ])('takes a lost %s for stored as %s, or tells (%i)', async (label, listed, failures) => {
      const store = TestBed.inject(StoreService);
      const loss$ = new Subject<never>();
      vi.spyOn(backend, 'requestContent').mockReturnValue(loss$);
      placeActions.changeLabel('hall', label);
      store.dispatch(getPlacesInterrupted());
      loss$.error(new ConnectionLostError());
      store.dispatch(getPlacesAfter({ hall: { ...hall, label: listed } }));
      // Moves no time forward, but lets timers that are due and waiting promises run.
      await vi.advanceTimersByTimeAsync(0);
      expect(toast.show).toHaveBeenCalledTimes(failures);
      expect(placeService.place('hall')()?.label).toBe(listed);
    });

    it('says so in the end, without calling it a failure', async () => {
      placeActions.createPlace({ label: 'Büro', things: [] });
      // Longer than the whole wait for a room, so the `timeout` of the effect has struck and the
      // pending room is dropped.
      await vi.advanceTimersByTimeAsync(60_000);
      expect(toast.show).toHaveBeenCalledExactlyOnceWith(
        expect.any(TimeoutError),
        expect.objectContaining({ silence: 'PLACE_CREATION.NO_ANSWER' }),
      );
      expect(placeService.placeUIDs()).toEqual(['kitchen', 'hall']);
    });
  });

  it('does not start with a room that was still to come when the app ended', async () => {
    const pending = { uid: 'temp_Büro', label: 'Büro', things: [], pending: true };
    const kept = { [pending.uid]: pending, kitchen };
    // The cache has to be written before it is read by the action below.
    await TestBed.inject(LocalConfigurationService).writeAndWait('places', kept);
    TestBed.inject(StoreService).dispatch(getCachedPlaces());
    await vi.waitFor(() => expect(placeService.placeUIDs()).toEqual(['kitchen']));
  });

  it('shows a thing in its new room while the gateway takes its time', async () => {
    placeActions.moveThing('lamp', 'hall');
    placeActions.moveThing('fridge', 'hall');
    // No answer has come yet, but both things already show up in the hall.
    expect([roomOf('lamp'), roomOf('fridge')]).toEqual(['hall', 'hall']);
    // The thing leaves one room and enters the other at once, so that it always has one. The second
    // move waits: its request would list the things of a kitchen with the lamp still in it.
    await vi.waitFor(() =>
      expect(sent(CHANGE_THINGS)).toEqual([
        { uid: 'kitchen', things: ['fridge'] },
        { uid: 'hall', things: ['lamp'] },
      ]),
    );
  });
});
