import { beforeEach, describe, expect, it } from 'vitest';
import { mediaType, type Thing } from './home/records';
import { getUser, login, startTestHome } from './testing';

const switchValue = 'thing.itemstate-value-change-request-v1';
const subscription = 'event-subscription-v2';

const home = await startTestHome();
beforeEach(() => home.steer('POST', 'reset'));

describe('login', () => {
  it('sends the browser back with a code that buys one token', async () => {
    const page = `${home.url}/oauth/authorize?client_id=hearthbloom-web&state=s1`;
    const form = new URLSearchParams({ username: 'anna', password: 'any' });
    const answer = await fetch(page, { method: 'POST', body: form, redirect: 'manual' });
    const back = new URL(answer.headers.get('location')!, home.url);
    expect(back.pathname + back.searchParams.get('state')).toBe('/tokens1');

    const grant = { grant_type: 'authorization_code', code: back.searchParams.get('code')! };
    const { access_token } = await login(home.url, grant);
    expect((await getUser(home.url, `Bearer ${access_token}`)).status).toBe(200);
    expect(await login(home.url, grant)).toEqual({ error: 'invalid_grant' });
  });

  it('lets nobody in without one', async () => {
    expect((await getUser(home.url, 'invalid')).status).toBe(401);
    expect(await home.openApp('invalid').closed()).toBe(4001);
  });

  it('knows service staff by the code of the home', async () => {
    const user = await (await getUser(home.url, 'ForeignAccess anna-service')).json();
    expect(user.authentication.schemeType).toBe('FOREIGN_ACCESS_CODE');
    expect(Object.keys(user.gateways)).toEqual([home.gateway]);
  });
});

describe('gateway', () => {
  it('carries out a command and tells every app', async () => {
    const [app, other] = await Promise.all([home.connectApp(), home.connectApp()]);
    const command = { itemUID: 'qzm:coffee-maker:switch', value: true };
    expect(await app.request(switchValue, command)).toMatchObject({ status: 200 });
    for (const each of [app, other]) {
      // Three events: the target, the value and the consumption.
      expect(await each.bodies('thing.itemstate-value-changed-event-v1', 3)).toMatchObject([
        { ...command, targetValue: true },
        { ...command, targetValue: false },
        { itemUID: 'qzm:coffee-maker:energy-current' },
      ]);
      expect(await each.bodies('thing.thing-attribute-changed-event-v1', 2)).toMatchObject([
        { value: { detailInfo: 'VALUE_PENDING' } },
        { value: { detailInfo: 'NONE' } },
      ]);
    }
  });

  it.each([
    ['an unreachable device', switchValue, 'qzm:bedside-lamp:switch', true, 503],
    ['a sensor', switchValue, 'qzm:front-door:contact', true, 403],
    ['a value of another form', switchValue, 'qzm:terrace-shutter:shutter', null, 400],
    ['an unknown item', switchValue, 'qzm:nowhere:switch', true, 404],
    ['an unknown request', 'thing.dance-request-v1', '', null, 501],
  ])('refuses %s', async (_case, contentType, itemUID, value, status) => {
    const app = await home.connectApp();
    expect(await app.request(contentType, { itemUID, value })).toMatchObject({ status });
  });

  it('sends everything first, and only what can change to an app that knows the model', async () => {
    const app = await home.connectApp();
    const all = await app.request(subscription, { topic: 'things-v2', modelDate: null });
    const { modelDate, content } = all.result;
    const changes = await app.request(subscription, { topic: 'things-v2', modelDate });
    expect(content[0]).toMatchObject({ uid: 'qzm:floor-lamp', category: 'POWER_OUTLET' });
    expect(changes.result).toMatchObject({ contentType: mediaType('thing.things-update-v1') });
    expect(changes.result.content).toHaveLength(content.length);
    expect(changes.result.content[0]).not.toHaveProperty('category');
  });
});

describe('steering', () => {
  it('refuses, delays and swallows kinds of requests', async () => {
    const app = await home.connectApp();
    await home.steer('POST', 'disturbances', { request: 'itemstate-value', status: 500, times: 1 });
    await home.steer('POST', 'disturbances', { request: 'GET /user-service', status: 401 });
    const command = { itemUID: 'qzm:coffee-maker:switch', value: true };
    expect(await app.request(switchValue, command)).toMatchObject({ status: 500 });
    expect(await app.request(switchValue, command)).toMatchObject({ status: 200 });
    expect((await getUser(home.url, home.authorization)).status).toBe(401);

    await home.steer('DELETE', 'disturbances');
    await home.steer('POST', 'disturbances', { request: 'itemstate-value', swallow: true });
    await home.steer('POST', 'disturbances', { request: 'GET /user-service', delay: 100 });
    const unanswered = app.send(mediaType(switchValue), command);
    const start = performance.now();
    expect((await getUser(home.url, home.authorization)).status).toBe(200);
    expect(performance.now() - start).toBeGreaterThan(95);
    const requests = await (await home.steer('GET', 'requests')).json();
    expect(requests.at(-2)).toMatchObject({ request: mediaType(switchValue), body: command });
    expect(app.received.filter(({ header }) => header.requestId === unanswered)).toEqual([]);
  });

  it('reports at a rate without losing one', async () => {
    const app = await home.connectApp();
    const { sent } = await (
      await home.steer('POST', 'reports', { rate: 400, seconds: 0.5 })
    ).json();
    expect(sent).toBe(200);
    await app.bodies('thing.itemstate-value-changed-event-v1', 200);
  });

  it('drops the apps and builds a home of any size', async () => {
    const app = await home.connectApp();
    const closed = app.closed();
    await home.steer('POST', 'reset', { things: 2000 });
    await closed;
    const things: Thing[] = await (await home.steer('GET', 'things')).json();
    // One more than ordered, for the radio module is a thing, too.
    expect(new Set(things.map((thing) => thing.uid)).size).toBe(2001);
  });
});
