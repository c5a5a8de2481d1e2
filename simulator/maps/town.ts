/** The middle of the town, where the app opens its maps. */
const center = { lat: 51.1634, lng: 10.4477 };
const cityname = 'Herdingen';
const zipcode = '99998';

const STREET_DISTANCE = 240;
const HOUSE_DISTANCE = 20;
/** The distance from the middle to the outer streets, in metres. */
export const TOWN_RADIUS = 3 * STREET_DISTANCE;

interface Street {
  readonly name: string;
  readonly leads: 'east' | 'south';
  /** How far the street lies from the middle of the town, across its own direction, in metres. */
  readonly offset: number;
}

const names = {
  east: [
    'Mühlweg',
    'Gartenstraße',
    'Lindenallee',
    'Marktstraße',
    'Schulstraße',
    'Bachweg',
    'Am Hang',
  ],
  south: [
    'Westring',
    'Birkenweg',
    'Kirchgasse',
    'Hauptstraße',
    'Rosenweg',
    'Bahnhofstraße',
    'Ostring',
  ],
};
export const streets: Street[] = (['east', 'south'] as const).flatMap((leads) =>
  names[leads].map((name, index) => ({ name, leads, offset: (index - 3) * STREET_DISTANCE })),
);

/** The metres in one degree of latitude and of longitude. */
export const degree = {
  lat: 111_320,
  lng: 111_320 * Math.cos((center.lat * Math.PI) / 180),
};

interface House {
  readonly street: Street;
  readonly number: number;
}

/** The house nearest to a place. There is none outside the town. */
export function findHouse(lat: number, lng: number): House | undefined {
  const east = (lng - center.lng) * degree.lng;
  const south = (center.lat - lat) * degree.lat;
  if (Math.max(Math.abs(east), Math.abs(south)) > TOWN_RADIUS + STREET_DISTANCE) return undefined;
  const distance = ({ leads, offset }: Street) =>
    Math.abs((leads === 'east' ? south : east) - offset);
  const street = streets.reduce((near, next) => (distance(next) < distance(near) ? next : near));
  const way = (street.leads === 'east' ? east : south) + TOWN_RADIUS;
  return { street, number: Math.max(1, Math.round(way / HOUSE_DISTANCE)) };
}

/** The house with an address such as "Rosenweg 12, Herdingen". */
export function searchHouse(address: string): House | undefined {
  const text = address.toLowerCase().replace(/str(\.|asse)/, 'straße');
  const street = streets.find(({ name }) => text.includes(name.toLowerCase()));
  if (!street)
    return text.includes(cityname.toLowerCase()) ? findHouse(center.lat, center.lng) : undefined;
  return { street, number: Number(/\d{1,2}/.exec(text)?.[0] ?? 1) };
}

/** The answer of an address service. */
export function toAnswer({ number, street }: House): object {
  const way = number * HOUSE_DISTANCE - TOWN_RADIUS;
  const [east, south] = street.leads === 'east' ? [way, street.offset] : [street.offset, way];
  return {
    lat: `${center.lat - south / degree.lat}`,
    lon: `${center.lng + east / degree.lng}`,
    display_name: `${number}, ${street.name}, ${cityname}, ${zipcode}, Deutschland`,
    address: { house_number: `${number}`, road: street.name, town: cityname, postcode: zipcode },
  };
}

/** What a map tile shows, in metres from the middle of the town. */
export function areaOfTile(
  zoom: number,
  x: number,
  y: number,
): { left: number; top: number; size: number } {
  const tiles = 2 ** zoom;
  const size = (360 * degree.lng) / tiles;
  const sine = Math.sin((center.lat * Math.PI) / 180);
  const middle = {
    x: (center.lng / 360 + 0.5) * tiles,
    y: (0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI)) * tiles,
  };
  return { left: (x - middle.x) * size, top: (y - middle.y) * size, size };
}
