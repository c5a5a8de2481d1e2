import { type Action } from '@hb/core/store';
import * as actions from './place-action-creators';
import { DEFAULT_PLACE } from './place-constants';
import { placesReducer } from './places.reducer';

const kitchen = { uid: 'p1', label: 'Küche', things: [] };
const requested = actions.createPlace({ place: { label: 'Küche', things: ['t1'] } });
const refused = actions.createPlaceError({ place: kitchen, mayCome: false });

it.each<[string, Action[], object]>([
  ['shows a requested room', [requested], { label: 'Küche', things: [], pending: true }],
  ['replaces it by the one that was made', [requested, actions.addPlace(kitchen)], kitchen],
  [
    'changes a room',
    [
      actions.addPlace(kitchen),
      actions.updateLabel({ uid: 'p1', label: 'Flur' }),
      actions.updateThings({ uid: 'p1', things: ['t1'] }),
      actions.updateLabel({ uid: 'p1', label: '' }),
      actions.updateLabel({ uid: 'p1', label: ' ' }),
    ],
    { uid: 'p1', label: 'Flur', things: ['t1'] },
  ],
])('%s', (_name, steps, place) => {
  const { map } = steps.reduce(placesReducer, placesReducer(undefined, { type: '' }));
  expect([...map.values()]).toEqual([expect.objectContaining(place)]);
});

it.each<[string, Action[]]>([
  ['a room that could not be made', [requested, refused]],
  ['the room of things without one', [actions.addPlace({ ...kitchen, uid: DEFAULT_PLACE.uid })]],
  ['changes of a room that is gone', [actions.updateLabel({ uid: 'p1', label: 'Flur' })]],
])('keeps nothing of %s', (_name, steps) => {
  const { map } = steps.reduce(placesReducer, placesReducer(undefined, { type: '' }));
  expect(map.size).toBe(0);
});
