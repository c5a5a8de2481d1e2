/*
 * Builds one nested reader and feeds it sound and defective rooms. The tests compare three things:
 * what is kept, which paths are logged, and whether objects are copied or passed on as they came.
 */
import { Logger } from './logger';
import * as Read from './read';

interface Room {
  readonly uid: string;
  readonly label?: string;
  readonly things?: string[];
  readonly size?: { readonly height?: number };
}
const readRooms = Read.list(
  Read.record<Room>({
    uid: Read.text,
    label: Read.text,
    things: Read.list(Read.text),
    size: Read.record({ height: Read.number }),
  }),
);

it('leaves out what is defective, and nothing else', () => {
  const log = vi.spyOn(Logger, 'log').mockReturnValue();
  // `new` is not among the fields of the reader, yet it must survive in the results.
  const kitchen = { uid: 'a', label: 'Küche', things: ['x', 'y'], size: { height: 2 }, new: [1] };
  // In order: a null label and a wrong list, a bad element and a bad height, a missing uid, and no
  // record at all. The last two cost the whole room.
  const defective = [
    { ...kitchen, label: null, things: 7 },
    { ...kitchen, things: ['x', null, 'y'], size: { height: NaN } },
    { label: 'Flur' },
    null,
  ];
  expect(readRooms([kitchen, ...defective], 'rooms')).toEqual([
    kitchen,
    { uid: 'a', size: { height: 2 }, new: [1] },
    { ...kitchen, size: {} },
  ]);
  // The paths count positions in the input, not in the shortened result. The null label is absent
  // here, since null fields are dropped without a log entry.
  expect(log.mock.calls.map((call) => /rooms\S*(?=:)/.exec(String(call[2]))?.[0])).toEqual([
    'rooms[1].things',
    'rooms[2].things[1]',
    'rooms[2].size.height',
    'rooms[3]',
    'rooms[4]',
  ]);
  expect(readRooms({ a: kitchen }, 'rooms')).toBeUndefined();
});

it('copies only what it changes', () => {
  const kitchen = { uid: 'a', things: ['x'], size: { height: 2 } };
  const hall = { uid: 'b', size: { height: 'low' } };
  const rooms = readRooms([kitchen, hall], 'rooms')!;
  // Identity, not mere equality: a sound record is handed on uncopied.
  expect(rooms[0]).toBe(kitchen);
  expect(rooms[1]).toEqual({ uid: 'b', size: {} });
  // The defective field was deleted from a copy, so the input still has it.
  expect(hall.size).toEqual({ height: 'low' });
});

it('reads a list that comes as an object', () => {
  vi.spyOn(Logger, 'log').mockReturnValue();
  const readNames = Read.values(Read.text);
  expect([['a', 7], { x: 'a', y: 7 }, 'a'].map((names) => readNames(names, ''))).toEqual([
    ['a'],
    ['a'],
    undefined,
  ]);
});
