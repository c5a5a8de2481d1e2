/*
 * Tests the cameras over HTTP, as an app and a video player would use them. One simulated home
 * serves the whole file, and `app` is replaced before each test. `findCamera` reads the live
 * addresses anew at each call, which the first test needs to compare old and renewed ones.
 */
import { beforeEach, expect, it } from 'vitest';
import type { Thing } from '../home/records';
import { startTestHome, type App } from '../testing';

const home = await startTestHome();
let app: App;
beforeEach(async () => {
  app = await home.startAfresh();
});

async function findCamera() {
  const things: Thing[] = await app.load('things-v2');
  const camera = things.find(({ category }) => category === 'CAMERA')!;
  // The image and the video item both have a state of type IMAGE, so only their order tells the
  // two addresses apart.
  const addresses = camera.items
    .filter(({ state }) => state.type === 'IMAGE')
    .map(({ state }) => home.url + (state.value as { URL: string }).URL);
  return { camera, image: addresses[0], video: addresses[1] };
}

it('shows live pictures and video without a login until the addresses lapse', async () => {
  const { camera, image, video } = await findCamera();
  expect((await fetch(image)).headers.get('content-type')).toBe('image/jpeg');
  const main = await (await fetch(video)).text();
  const variant = new URL(/RESOLUTION=640x352\n(.*)/.exec(main)![1], video);
  const segments = (await (await fetch(variant)).text()).match(/^\d\.m4s$/gm)!;
  // The playlist lists six successive numbers modulo 6, so 0 to 5 each occur once, whatever the
  // time of the request.
  expect(new Set(segments).size).toBe(6);
  expect((await fetch(new URL(segments[0], variant))).status).toBe(200);

  await home.steer('DELETE', 'cameras/addresses');
  expect((await fetch(image)).status).toBe(403);
  expect((await fetch(video)).status).toBe(403);

  const [{ uid }] = camera.configuration.commands;
  await app.request('thing.configuration-command-perform-request-v1', uid);
  const renewed = await findCamera();
  expect((await fetch(renewed.image)).status).toBe(200);
  // A camera has one token at a time, so the renewed one does not bring the old address back.
  expect((await fetch(image)).status).toBe(403);
});

it('keeps pictures by day', async () => {
  const { camera } = await findCamera();
  const folder = `/storage-service/api/v1/gateways/${home.gateway}/cameras/${camera.uid}`;
  const get = async (path: string) => (await home.request('GET', folder + path)).json();
  const days: { offset: number; amount: number }[] = await get('/summary');
  // With 5, 14 and 9 pictures on the last three days, the third entry has offset 19 and amount 9.
  const { offset, amount } = days[2];
  const pictures: { date: string; uuid: string }[] = await get(
    `/images?offset=${offset}&limit=${amount}`,
  );
  expect(new Set(pictures.map(({ date }) => new Date(date).toDateString())).size).toBe(1);

  const picture = { 'Content-Type': 'image/jpeg' };
  const stored = await home.request('POST', `${folder}/images`, 'QUJD', picture);
  const address = stored.headers.get('location')!;
  expect(await (await home.request('GET', address)).text()).toBe('QUJD');
  await home.request('DELETE', address);
  // A new picture goes to the front of the list, so removing it must bring back the same dates,
  // offsets and amounts.
  expect(await get('/summary')).toEqual(days);
});
