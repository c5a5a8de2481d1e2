import { randomBytes, randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { perHome } from '../domain';
import type { Home } from '../home/home';
import { Refusal, type Thing } from '../home/records';

/** How many pictures each camera has stored in the last days, today first. */
const STORED = [5, 14, 9, 0, 17, 3, 0, 12];
const CLIP_PICTURES = 24;

export interface StoredPicture {
  uuid: string;
  date: Date;
  base64: string;
}

/** The live addresses of a home's cameras, and the pictures that they have stored. */
export class Cameras {
  /** The tokens in live addresses, in place of a login, by camera. A lapsed address has none. */
  private readonly tokens = new Map<string, string>();
  /** The stored pictures by camera, the newest first. */
  private readonly pictures = new Map<string, StoredPicture[]>();

  constructor(private readonly home: Home) {
    home.things.list().filter(isCamera).forEach(this.renewAddresses);
    home.things.additionListeners.push((thing) => {
      if (isCamera(thing)) this.renewAddresses(thing);
    });
    home.things.abilities.set('REFRESH_BASE_URL', this.renewAddresses);
  }

  isValid(thingUID: string, token: string): boolean {
    return this.tokens.get(thingUID) === token;
  }

  letAddressesLapse(): void {
    this.tokens.clear();
  }

  list(thingUID: string): StoredPicture[] {
    if (!isCamera(this.home.things.get(thingUID))) throw new Refusal(404, 'not a camera');
    const pictures = this.pictures.get(thingUID) ?? storePictures();
    this.pictures.set(thingUID, pictures);
    return pictures;
  }

  /** The number of pictures of each day, and the place of the first one in the list. */
  summarize(thingUID: string): { date: Date; offset: number; amount: number }[] {
    const days: { date: Date; offset: number; amount: number }[] = [];
    this.list(thingUID).forEach(({ date }, offset) => {
      const day = days.at(-1);
      if (day?.date.toDateString() === date.toDateString()) day.amount++;
      else days.push({ date, offset, amount: 1 });
    });
    return days;
  }

  store(thingUID: string, base64: string): StoredPicture {
    const picture = { uuid: randomUUID(), date: new Date(), base64 };
    this.list(thingUID).unshift(picture);
    return picture;
  }

  takePicture(thingUID: string): void {
    this.store(thingUID, readFileSync(CLIP + latestPicture(), 'base64'));
  }

  /** Removes one picture of a camera, or all. */
  remove(thingUID: string, uuid?: string): void {
    const others = this.list(thingUID).filter((picture) => uuid && picture.uuid !== uuid);
    this.pictures.set(thingUID, others);
  }

  removeAll(): void {
    for (const { uid } of this.home.things.list().filter(isCamera)) this.remove(uid);
  }

  private readonly renewAddresses = ({ uid, items }: Thing): void => {
    const token = randomBytes(12).toString('base64url');
    this.tokens.set(uid, token);
    const address = `/cameras/${[this.home.username, uid, token].map(encodeURIComponent).join('/')}`;
    for (const item of items) {
      const file = liveFiles[item.category];
      if (file) this.home.things.report(item.uid, { URL: `${address}/${file}` });
    }
  };
}

const liveFiles: Partial<Record<string, string>> = { IMAGE: 'live.jpg', VIDEO: 'live.m3u8' };
const isCamera = ({ category }: Thing) => category === 'CAMERA';

export const camerasOf = perHome((home) => new Cameras(home));

export const CLIP = fileURLToPath(new URL('clip/', import.meta.url));

/** The file with what the cameras see now. There are two files for each second of the clip. */
export const latestPicture = () => clipPicture(Math.floor(Date.now() / 500));

function clipPicture(number: number): string {
  return `pictures/${number % CLIP_PICTURES}.jpg`;
}

function storePictures(): StoredPicture[] {
  return STORED.flatMap((amount, daysAgo) => {
    const day = new Date();
    day.setHours(0, 0, 0, 0);
    day.setDate(day.getDate() - daysAgo);
    // The last picture of a day dates from the evening, today's last one from a moment ago.
    const end = Math.min(Date.now(), day.getTime() + 21 * 60 * 60 * 1000);
    return Array.from({ length: amount }, (_, index) => ({
      uuid: randomUUID(),
      date: new Date(end - (index * (end - day.getTime())) / (2 * amount)),
      // Takes pictures of the clip in which something moves.
      base64: readFileSync(CLIP + clipPicture(12 + ((index * 5 + daysAgo) % 11)), 'base64'),
    }));
  });
}
