import { Read } from '@hb/base-ui/util';
import type { Place } from './place-action-creators';
import { isPlaceUid } from './places.reducer';

/** Reads changes of a room, which have only the changed fields. */
export const readPlaceFields = Read.record<Place>({
  uid: Read.text,
  label: Read.text,
  things: Read.list(Read.text),
  pending: Read.flag,
});

/** Reads a room. One that was pending when this phone's copy was made may never have come. */
export const readPlace: Read.Reader<Place> = (record, path) => {
  const place = readPlaceFields(record, path);
  const isRoom = place && isPlaceUid(place.uid) && !place.pending;
  return isRoom ? { ...noFields, ...place } : undefined;
};

const noFields = { label: '', things: [] };
