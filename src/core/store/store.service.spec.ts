import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { createReducer } from '@reduxjs/toolkit';
import { BehaviorSubject, ignoreElements, map, tap } from 'rxjs';
import { type Action, createAction } from './action';
import { getUserInfoFinished } from './app-action-creators';
import { type Epic, ofType } from './epics';
import { RootActions } from './root.actions';
import { provideDomainSlice, sliceSelector } from './slices';
import { StoreService } from './store.service';

interface LampsState {
  readonly map: ReadonlyMap<string, { readonly on: boolean }>;
  readonly last: number;
}

const setLamp = createAction<{ uid: string; on: boolean }>('SET_LAMP');
const setLast = createAction<number>('SET_LAST');
const initialState: LampsState = { map: new Map(), last: 0 };
const lampsReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(setLamp, (state, { payload: { uid, on } }) => {
      state.map.set(uid, { on });
    })
    .addCase(setLast, (state, { payload }) => {
      state.last = payload;
    }),
);
const selectLamps = sliceSelector<LampsState>('lamps');

describe('StoreService', () => {
  let store: StoreService;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideDomainSlice('lamps', lampsReducer)] });
    store = TestBed.inject(StoreService);
  });

  it('delivers the current value at once, then each change before dispatch returns', () => {
    const seen: number[] = [];
    store.select((state) => selectLamps(state).last).subscribe((last) => seen.push(last));
    store.dispatch(setLast(1));
    store.dispatch(setLast(1));
    store.dispatch(setLamp({ uid: 'a', on: true }));
    expect(seen).toEqual([0, 1]);
  });

  it('never hands an outdated state to those who come after a nested change', () => {
    const last = store.signal((state) => selectLamps(state).last);
    const seen: number[] = [];
    store
      .select((state) => selectLamps(state).last)
      .subscribe((value) => value < 3 && store.dispatch(setLast(value + 1)));
    store
      .select((state) => selectLamps(state).last)
      .subscribe((value) => {
        expect(last()).toBe(value);
        seen.push(value);
      });
    expect(seen).toEqual([3]);
    store.dispatch(setLast(1));
    expect(seen).toEqual([3]);
  });

  it('changes the signal of one entry only, and the list only when one comes or goes', () => {
    store.dispatch(setLamp({ uid: 'a', on: false }));
    const lamps = store.entries((state) => selectLamps(state).map);
    const [a, b, list] = [lamps.entry('a'), lamps.entry('b'), lamps.list()];
    const aBefore = a();
    expect(b()).toBeUndefined();

    store.dispatch(setLamp({ uid: 'b', on: true }), setLamp({ uid: 'b', on: false }));
    expect(b()).toEqual({ on: false });
    expect(a()).toBe(aBefore);
    expect(lamps.list()).toEqual(['a', 'b']);
    expect(list).toEqual(['a']);
  });

  it('runs effects after the reducers and dispatches their actions in the order of emission', () => {
    const answerWith =
      (last: number): Epic =>
      (action$) =>
        action$.pipe(
          ofType(setLamp),
          map(() => setLast(last)),
        );
    const seen: unknown[] = [];
    const record: Epic = (action$) =>
      action$.pipe(
        tap(({ payload }) => seen.push([payload, selectLamps(store.getState()).last])),
        ignoreElements(),
      );
    store.runEpics([answerWith(1), answerWith(2), record]);
    const lamp = { uid: 'a', on: true };
    store.dispatch(setLamp(lamp));
    expect(seen).toEqual([
      [lamp, 0],
      [1, 2],
      [2, 2],
    ]);
  });

  it('keeps an effect alive that failed once', () => {
    const errors: unknown[] = [];
    vi.spyOn(console, 'error').mockImplementation((...args) => errors.push(args));
    const fragile: Epic = (action$) =>
      action$.pipe(
        ofType(setLamp),
        map(({ payload }): Action => {
          if (payload.uid === 'broken') throw new Error('broken');
          return setLast(7);
        }),
      );
    store.runEpics([fragile]);
    store.dispatch(setLamp({ uid: 'broken', on: true }));
    store.dispatch(setLamp({ uid: 'a', on: true }));
    expect(selectLamps(store.getState()).last).toBe(7);
    expect(errors).toHaveLength(1);
  });

  it('does not hang on an effect that fails whenever it starts', () => {
    vi.useFakeTimers();
    const handleError = vi.fn();
    TestBed.inject(ErrorHandler).handleError = handleError;
    const value$ = new BehaviorSubject(0);
    const fragile: Epic = () =>
      value$.pipe(
        map((value) => {
          if (value === 1) throw new Error('broken');
          return setLast(value);
        }),
      );
    store.runEpics([fragile]);
    value$.next(1);
    expect(handleError).toHaveBeenCalledTimes(2);
    value$.next(2);
    vi.advanceTimersByTime(1000);
    vi.useRealTimers();
    expect(selectLamps(store.getState()).last).toBe(2);
  });

  it('forgets the home of another customer but not the login', () => {
    store.dispatch(getUserInfoFinished({ uuid: 'u1' }), setLamp({ uid: 'a', on: true }));
    TestBed.inject(RootActions).resetHome();
    expect(store.getState()).toMatchObject({ lamps: initialState, app: { user: { uuid: 'u1' } } });
    TestBed.inject(RootActions).resetState();
    expect(store.getState().app.user).toBeNull();
  });
});
