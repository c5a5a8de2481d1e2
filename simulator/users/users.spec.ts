/*
 * Checks codes for service staff, recipients and geofences by the requests an app would send to a
 * running home. All three tests share that home, so what one of them changes stays for the next.
 */
import { expect, it } from 'vitest';
import { getUser, startTestHome } from '../testing';

const home = await startTestHome();

it('lets service staff in until their code is revoked', async () => {
  const codes = '/user-service/api/v1/foreign-access-codes';
  const created = await home.request('POST', codes, '{"duration":720}');
  const { accessCode } = await created.json();
  // Logs in afresh at each call, so the same code can be tried before and after it is revoked.
  const enter = async () => (await getUser(home.url, `ForeignAccess ${accessCode}`)).status;
  expect(await enter()).toBe(200);
  await home.request('DELETE', `${codes}/${accessCode}`);
  expect(await enter()).toBe(401);
  expect(await (await home.request('GET', codes)).json()).toEqual([]);
});

it('registers phones beside those of the others', async () => {
  const folder = '/notification-service/api/v1/recipients/';
  const phone = JSON.stringify({ label: 'Mein Handy', channel: 'ANDROID_PUSH' });
  const { uuid } = await (await home.request('POST', folder, phone)).json();
  const [topic] = await (
    await home.request('GET', `/notification-service/api/v1/gateways/${home.gateway}/topics`)
  ).json();
  await home.request('POST', `${folder}${uuid}/topics/${topic.uuid}`);
  const recipients: { uuid: string }[] = await (await home.request('GET', folder)).json();
  // A new recipient follows nothing, so the one topic in the list must come from the request
  // above.
  expect(recipients.find((recipient) => recipient.uuid === uuid)).toMatchObject({
    enabled: true,
    topics: [topic.uuid],
  });
  expect((await home.request('DELETE', folder + uuid)).status).toBe(200);
  // The second removal shows that the first took effect, as the uuid is no longer found.
  expect((await home.request('DELETE', folder + uuid)).status).toBe(404);
});

it('tells of changed geofences', async () => {
  const app = await home.connectApp();
  const { uid } = (await app.load('geofences-v1'))[0];
  await app.request('geofence.geofence-radius-change-request-v1', { uid, radius: 800 });
  // The event holds only the uid and the radius, not the whole geofence.
  expect(app.events('geofence.geofence-radius-changed-event-v1')).toEqual([{ uid, radius: 800 }]);
  await app.request('geofence.geofence-remove-request-v1', { uid });
  expect(app.events('geofence.geofence-removed-event-v1')).toEqual([uid]);
});
