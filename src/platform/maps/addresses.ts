/*
 * Turns answers of an address service, whose shape is not certain, into positions and addresses.
 * Two helpers replace what is not an object by an empty record and what is not a text by an empty
 * one. Unusable answers therefore end as null and not as an exception.
 */
import type { GeoPosition } from '../geo-position';

/** Texts that are not known are empty. */
export interface GeoAddress {
  readonly formattedAddress: string;
  readonly street: string;
  readonly streetnumber: string;
  readonly zipcode: string;
  readonly cityname: string;
}

/** The first place of an answer to a search. */
export function readPosition(answer: unknown): GeoPosition | null {
  const [place] = Array.isArray(answer) ? answer : [];
  const { lat, lon } = recordOf(place);
  // A missing value turns into the text "undefined", which parses to NaN and is refused below.
  const position = { lat: parseFloat(`${lat}`), lng: parseFloat(`${lon}`) };
  return isFinite(position.lat) && isFinite(position.lng) ? position : null;
}

/** The address of a place that the service has found. */
export function readAddress(answer: unknown): GeoAddress | null {
  const place = recordOf(answer);
  const parts = recordOf(place['address']);
  // The order of the names is the order of preference. Empty texts are passed over, and the result
  // is undefined if none is left, so that `??` can step in.
  const first = (...names: readonly string[]) =>
    names.map((name) => textOf(parts[name])).find(Boolean);
  const street = first('road', 'pedestrian', 'footway', 'path') ?? textOf(place['name']);
  const streetnumber = first('house_number') ?? '';
  const zipcode = first('postcode') ?? '';
  const cityname = first('city', 'town', 'village', 'municipality', 'hamlet') ?? '';
  // Trimming removes the gap that a missing part leaves: " Dorf" becomes "Dorf".
  const lines = [`${street} ${streetnumber}`, `${zipcode} ${cityname}`].map((line) => line.trim());
  const formattedAddress = lines.filter(Boolean).join(', ');
  return formattedAddress ? { formattedAddress, street, streetnumber, zipcode, cityname } : null;
}

function recordOf(value: unknown): Readonly<Record<string, unknown>> {
  // The second check is for null, whose type is "object", too.
  return typeof value === 'object' && value ? (value as Record<string, unknown>) : {};
}

function textOf(value: unknown): string {
  return typeof value === 'string' ? value : '';
}
