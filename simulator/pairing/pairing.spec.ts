/*
 * Plays through searches, approvals and removals as an app sees them, and checks the events that
 * come back as well as the state of the home. Each test starts with a fresh app and a PUT to the
 * pace, and act then posts to the pace after its request so that the work proceeds. Because story
 * gathers all device events since the start of the test, later checks slice off those that earlier
 * steps have caused. A search that has found something stays under way, so tests cancel it before
 * they begin another work.
 */
import { beforeEach, expect, it } from 'vitest';
import type { Thing } from '../home/records';
import { startTestHome, type App } from '../testing';

const home = await startTestHome();
let app: App;
beforeEach(async () => {
  app = await home.startAfresh();
  await home.steer('PUT', 'pace');
});

/** Sends a request, and lets the gateway go on with what it has begun. */
async function act(message: string, body: unknown) {
  const answer = await app.request(message, body);
  // Comes after the answer, because a search, removal or approval begins to wait for the pace only
  // while its request is handled.
  await home.steer('POST', 'pace');
  return answer;
}
const prepare = (type: string) =>
  app.request('discovery.determine-discovery-prerequisite-request-v1', type);
const search = (thingTypeUID: string, more = {}) =>
  act('discovery.discovery-start-request-v2', { thingTypeUID, ...more });
const stopSearching = () => app.request('discovery.discovery-cancel-request-v1', null);
const remove = (thingUID: string, removeMode = 'NORMAL') =>
  act('thing.thing-removal-start-request-v1', { thingUID, removeMode });

async function findThing(uid: unknown): Promise<Thing | undefined> {
  const things: Thing[] = await app.load('things-v2');
  return things.find((thing) => thing.uid === uid);
}

/** The events about devices so far. */
const story = () =>
  app.received.flatMap(({ header: { contentType } }) => {
    // Takes the part between the kind and the suffix: "inbox.thing-approved-event-v1" gives
    // "approved", and "thing.thing-removal-started-event-v1" gives "removal-started".
    const event = /\.(discovery|thing)-([\w-]+)-event-v1/.exec(contentType)?.[2];
    return event && event !== 'attribute-changed' ? [event] : [];
  });

/** Sends a request whose result comes with an event. */
async function requestLater(message: string, body: unknown) {
  const { operationId, operationContentType } = (await act(message, body)).result;
  // The operation id ties the event to this very request. Failures count as well, so that a test
  // can look at their errorType instead of polling until it times out.
  const find = () =>
    app.received.find(
      ({ header, body }) =>
        (body as { operationId?: string } | null)?.operationId === operationId &&
        (header.contentType === operationContentType || header.contentType.includes('.failure')),
    );
  await expect.poll(find).toBeDefined();
  return find()!.body;
}

it('finds a plug that works like the others, and lets it go', async () => {
  await search('qzm:marvik:socketswitch');
  await expect.poll(story).toEqual(['started', 'discovered', 'added', 'approved']);
  // Finding a plug does not end the search. Without this, the removal below would be refused with
  // 409, as the gateway does one work at a time.
  await stopSearching();
  const [uid] = app.events('inbox.thing-approved-event-v1');
  await app.request('thing.itemstate-value-change-request-v1', {
    itemUID: `${uid}:switch`,
    value: true,
  });
  await expect.poll(async () => (await findThing(uid))?.items[0].state.value).toBe(true);

  // Five events precede the removal: the four above and "cancelled".
  await remove(String(uid));
  await expect
    .poll(() => story().slice(5))
    .toEqual(['removal-started', 'deleted', 'removal-finished']);
});

it('lets the user pick one of several', async () => {
  await home.steer('PUT', 'encounter', { meets: 'several' });
  await search('qzm:marvik:smokesensor');
  const found = await app.bodies('inbox.thing-discovered-event-v1', 2);
  const { uid } = found[1] as Thing;
  // Candidates outlive the search that found them, so the approval below still works after this.
  await stopSearching();
  await act('inbox.thing-approve-request-v1', uid);
  expect(await app.bodies('inbox.thing-approved-event-v1', 1)).toEqual([uid]);
  // Skips "started" and two times "discovered". A single "added" shows that the other candidate
  // did not join.
  expect(story().slice(3)).toEqual(['cancelled', 'added', 'approved']);
});

it.each([
  ['nothing', ['started', 'finished'], ['removal-started', 'removal-finished']],
  ['failure', ['started', 'failed'], ['removal-started', 'removal-failed']],
] as const)('meets %s when a test says so', async (meets, searched, removed) => {
  await home.steer('PUT', 'encounter', { meets });
  await search('qzm:marvik:keypad');
  await expect.poll(story).toEqual(searched);
  // The search has used up the first order and left an empty encounter, so the removal needs one
  // of its own.
  await home.steer('PUT', 'encounter', { meets });
  await remove('qzm:floor-lamp');
  await expect.poll(() => story().slice(2)).toEqual(removed);
});

it('removes a device that does not answer only by force', async () => {
  await remove('qzm:bedside-lamp');
  // A normal removal skips a device that is not online, yet still ends as finished. What tells the
  // cases apart is that "deleted" is missing.
  await expect.poll(story).toEqual(['removal-started', 'removal-finished']);
  await remove('qzm:bedside-lamp', 'FORCE');
  // The first attempt left two events and the second "removal-started" is the third, so the slice
  // begins with what force brings about.
  await expect.poll(() => story().slice(3)).toEqual(['deleted', 'removal-finished']);
});

it('puts a second siren in the place of the first', async () => {
  const type = 'qzm:marvik:alarmsiren';
  // There can be one siren only, and this search does not name the one to replace.
  expect((await search(type)).status).toBe(409);
  const { overrideExistingThing, properties } = (await prepare(type)).result;
  // Passes on what prepare has answered, since the search compares the uid of the replaced device
  // with the one it finds itself.
  await search(type, { overrideExistingThing, properties });
  expect(await app.bodies('inbox.thing-approved-event-v1', 1)).toEqual(['qzm:hall-siren']);
  expect(await findThing('qzm:hall-siren')).toMatchObject({ label: 'Sirene' });
  // The new siren is stored under the uid of the old one, without a removal in between.
  expect(story()).not.toContain('deleted');
});

it('reaches a camera through the account at its maker', async () => {
  const [camera, account] = ['netatmo:presence', 'netatmo:account'];
  expect((await prepare(camera)).result.dependentThingTypeUID).toBe(account);
  // The camera depends on the account, which is not part of the home yet.
  expect((await search(camera)).status).toBe(409);

  const logins = `/oauth-service/api/v1/gateways/${home.gateway}/logins`;
  const { id } = await (await home.request('POST', logins)).json();
  const connect = () => requestLater('oauth.oauth-configuration-add-request-v1', { login: id });
  // The login has an id by now, but nobody has entered a password, so the operation ends in a
  // failure event.
  expect(await connect()).toMatchObject({ errorType: 'NOT_LOGGED_IN' });
  const logIn = (password: string) =>
    fetch(`${home.url}/netatmo/login?login=${id}`, {
      method: 'POST',
      body: new URLSearchParams({ password }),
    });
  // The response carries the address reached after any redirects, which shows whether the login
  // went through.
  expect((await logIn('falsch')).url).not.toContain('done');
  expect((await logIn('geheim')).url).toContain('done');
  expect(await connect()).not.toHaveProperty('errorType');

  await search(account);
  const [bridgeUID] = await app.bodies('inbox.thing-approved-event-v1', 1);
  await stopSearching();
  await search(camera);
  // The first approval was that of the account, so the second uid belongs to the camera.
  const [, uid] = await app.bodies('inbox.thing-approved-event-v1', 2);
  expect(await findThing(uid)).toMatchObject({ bridgeUID });
});

it('brings a camera into the Wi-Fi with the right password', async () => {
  await search('dlink:dcs2132lb');
  const [{ uid: thingUID }] = (await app.bodies('inbox.thing-discovered-event-v1', 1)) as Thing[];
  const { content } = (await requestLater('dlink.wifi-list-get-request-v1', thingUID)) as {
    content: { ssid: string }[];
  };
  const wifi = content.find(({ ssid }) => ssid === 'Zuhause');
  const join = (password: string) =>
    requestLater('dlink.wifi-set-request-v1', { thingUID, wifi, password });
  expect(await join('falsch')).toMatchObject({ errorType: 'WRONG_PASSWORD' });
  expect(await join('geheim')).toMatchObject({ thingUID });
  // The Wi-Fi was set while the camera was a mere candidate. Joining copies the properties of the
  // candidate, which is how the name of the network reaches the home.
  await act('inbox.thing-approve-request-v1', thingUID);
  await app.bodies('inbox.thing-approved-event-v1', 1);
  expect((await findThing(thingUID))?.properties).toMatchObject({ WIFI_SSID: 'Zuhause' });
});
