import { createReducer } from '@reduxjs/toolkit';
import { createAction } from './action';
import { addLoadCases, type LoadableState } from './load-cases';
import { LoadStatus } from './statuses';

type State = LoadableState<string>;
const load = createAction<unknown>('LOAD');
const loaded = createAction<Record<string, string>>('LOADED');
const failed = createAction<string>('FAILED');
const interrupted = createAction('INTERRUPTED');
const readCache = createAction('READ_CACHE');
const cacheRead = createAction<Record<string, string>>('CACHE_READ');
const initialState: State = {
  status: LoadStatus.Uninitialized,
  map: new Map(),
  requestError: null,
};
const reducer = createReducer(initialState, (builder) =>
  addLoadCases<string, State>(builder, { load, loaded, failed, interrupted, readCache, cacheRead }),
);

const cached = { a: 'cached' };
const fresh = { a: 'fresh' };

it.each([
  [[readCache(), cacheRead(cached)], LoadStatus.FromCache, cached],
  [[readCache(), load({}), cacheRead(cached)], LoadStatus.Loading, cached],
  [[readCache(), load({}), loaded(fresh), cacheRead(cached)], LoadStatus.FromGateway, fresh],
  // The home was forgotten while its copy was read.
  [[cacheRead(cached)], LoadStatus.Uninitialized, {}],
  [[loaded(fresh), load({}), interrupted()], LoadStatus.FromCache, fresh],
])('%o ends as %s', (actions, status, map) => {
  expect(actions.reduce(reducer, initialState)).toMatchObject({
    status,
    map: new Map(Object.entries(map)),
    requestError: null,
  });
});

it('shows the key of a failure until the next success', () => {
  const state = reducer(initialState, failed('PLACE_ERROR.GET.TEXT'));
  expect(state.requestError).toBe('PLACE_ERROR.GET.TEXT');
  expect(reducer(state, loaded(fresh)).requestError).toBeNull();
});
