import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import type { Thing } from '../home/records';
import { startTestHome, type App, type TestHome } from '../testing';

let home: TestHome;
let app: App;
beforeAll(async () => {
  home = await startTestHome();
});
beforeEach(async () => {
  await home.steer('POST', 'reset');
  app = await home.connectApp();
});
afterAll(() => home.close());

const search = (thingTypeUID: string, more = {}) =>
  app.request('discovery.discovery-start-request-v2', { thingTypeUID, ...more });
const remove = (thingUID: string, removeMode = 'NORMAL') =>
  app.request('thing.thing-removal-start-request-v1', { thingUID, removeMode });

/** The names of what has happened, those of single values left out. */
const events = () =>
  app.received
    .map(({ header }) => /\.([\w-]+)-event-v1/.exec(header.contentType)?.[1])
    .filter((name) => name && name !== 'itemstate-value-changed');

it('finds a plug that works like the others', async () => {
  await search('qzm:marvik:socketswitch');
  await expect
    .poll(events)
    .toEqual([
      'discovery-started',
      'thing-discovered',
      'thing-added',
      'thing-approved',
      'discovery-finished',
    ]);
  const [uid] = app.events('inbox.thing-approved-event-v1') as string[];
  await app.request('thing.itemstate-value-change-request-v1', {
    itemUID: `${uid}:switch`,
    value: true,
  });
  const plug = async () =>
    ((await app.load('things-v2')) as Thing[]).find((thing) => thing.uid === uid);
  await expect.poll(async () => (await plug())?.items[0].state.value).toBe(true);

  await remove(uid);
  await expect.poll(() => events().slice(-2)).toEqual(['thing-deleted', 'thing-removal-finished']);
  expect(await plug()).toBeUndefined();
});
