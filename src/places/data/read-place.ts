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

export const readPlace: Read.Reader<Place> = (record, path) => {
  const place = readPlaceFields(record, path);
  return place && isPlaceUid(place.uid) ? { ...noFields, ...place } : undefined;
};

const noFields = { label: '', things: [] };
