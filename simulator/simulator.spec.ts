import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { WebSocket } from 'ws';
import { mediaType, type Envelope, type Thing } from './home/records';
import { startSimulator, type Simulator } from './server';

const client = { client_id: 'hearthbloom-web', client_secret: 'local' };
const switchValue = mediaType('thing.itemstate-value-change-request-v1');
const subscription = mediaType('event-subscription-v2');

let simulator: Simulator;
let token: string;
let gateway: string;

beforeAll(async () => {
  simulator = await startSimulator();
  token = (await login({ grant_type: 'password', username: 'anna' })).access_token;
  const user = await (await getUser(`Bearer ${token}`)).json();
  gateway = Object.keys(user.gateways)[0];
});
beforeEach(() => steer('POST', 'reset'));
afterAll(() => simulator.close());

async function login(grant: Record<string, string>) {
  const response = await fetch(`${simulator.url}/oauth/token`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ ...client, ...grant }),
  });
  return response.json();
}

function getUser(authorization: string): Promise<Response> {
  const path = '/user-service/api/v1/functions/get-user-context-by-auth-header';
  return fetch(simulator.url + path, { headers: { authorization } });
}

function steer(method: string, order: string, body: unknown = {}): Promise<Response> {
  return fetch(`${simulator.url}/simulator/anna/${order}`, {
    method,
    headers: { 'Content-Type': 'application/json' },
    body: method === 'GET' ? undefined : JSON.stringify(body),
  });
}

/** An app at the gateway's socket. */
class App {
  readonly received: Envelope[] = [];
  private readonly socket: WebSocket;
  private requests = 0;

  constructor(authorization = `Bearer ${token}`) {
    const protocols = ['hearthbloom-v2', authorization.replace(' ', '-')];
    const address = `${simulator.url.replace('http', 'ws')}/gateway/${gateway}/socket`;
    this.socket = new WebSocket(address, protocols);
    this.socket.on('message', (data) => this.received.push(JSON.parse(String(data))));
  }

  readonly closed = () => new Promise((resolve) => this.socket.once('close', resolve));

  /** The bodies of the messages of one kind, once there are as many. */
  async bodies(message: string, count: number): Promise<unknown[]> {
    const find = () =>
      this.received.filter(({ header }) => header.contentType === mediaType(message));
    await expect.poll(() => find().length).toBe(count);
    return find().map(({ body }) => body);
  }

  send(contentType: string, body: unknown): string {
    const requestId = String(this.requests++);
    this.socket.send(JSON.stringify({ header: { contentType, requestId }, body }));
    return requestId;
  }

  async request(contentType: string, body: unknown) {
    const requestId = this.send(contentType, body);
    const find = () => this.received.find(({ header }) => header.requestId === requestId);
    await expect.poll(find).toBeDefined();
    return find()?.body as { status: number; result: { modelDate: string; content: Thing[] } };
  }
}

/** Connected as soon as the gateway has told its status. */
async function connectApp(): Promise<App> {
  const app = new App();
  await app.bodies('gateway-status-update-event-v2', 1);
  return app;
}

describe('login', () => {
  it('sends the browser back with a code that buys one token', async () => {
    const page = `${simulator.url}/oauth/authorize?client_id=hearthbloom-web&state=s1`;
    const form = new URLSearchParams({ username: 'anna', password: 'any' });
    const answer = await fetch(page, { method: 'POST', body: form, redirect: 'manual' });
    const back = new URL(answer.headers.get('location')!, simulator.url);
    expect(back.pathname + back.searchParams.get('state')).toBe('/tokens1');

    const grant = { grant_type: 'authorization_code', code: back.searchParams.get('code')! };
    const { access_token } = await login(grant);
    expect((await getUser(`Bearer ${access_token}`)).status).toBe(200);
    expect(await login(grant)).toEqual({ error: 'invalid_grant' });
  });

  it('lets nobody in without one', async () => {
    expect((await getUser('invalid')).status).toBe(401);
    expect(await new App('invalid').closed()).toBe(4001);
  });

  it('knows service staff by the code of the home', async () => {
    const user = await (await getUser('ForeignAccess anna-service')).json();
    expect(user.authentication.schemeType).toBe('FOREIGN_ACCESS_CODE');
    expect(Object.keys(user.gateways)).toEqual([gateway]);
  });
});

describe('gateway', () => {
  it('carries out a command and tells every app', async () => {
    const [app, other] = await Promise.all([connectApp(), connectApp()]);
    const command = { itemUID: 'qzm:coffee-maker:switch', value: true };
    expect(await app.request(switchValue, command)).toMatchObject({ status: 200 });
    for (const each of [app, other]) {
      // The target, the value and the consumption.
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
    ['an unknown request', mediaType('thing.dance-request-v1'), '', null, 501],
  ])('refuses %s', async (_case, contentType, itemUID, value, status) => {
    const app = await connectApp();
    expect(await app.request(contentType, { itemUID, value })).toMatchObject({ status });
  });

  it('sends everything first, and only what can change to an app that knows the model', async () => {
    const app = await connectApp();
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
    const app = await connectApp();
    await steer('POST', 'disturbances', { request: 'itemstate-value', status: 500, times: 1 });
    await steer('POST', 'disturbances', { request: 'GET /user-service', status: 401 });
    const command = { itemUID: 'qzm:coffee-maker:switch', value: true };
    expect(await app.request(switchValue, command)).toMatchObject({ status: 500 });
    expect(await app.request(switchValue, command)).toMatchObject({ status: 200 });
    expect((await getUser(`Bearer ${token}`)).status).toBe(401);

    await steer('DELETE', 'disturbances');
    await steer('POST', 'disturbances', { request: 'itemstate-value', swallow: true });
    await steer('POST', 'disturbances', { request: 'GET /user-service', delay: 100 });
    const unanswered = app.send(switchValue, command);
    const start = performance.now();
    expect((await getUser(`Bearer ${token}`)).status).toBe(200);
    expect(performance.now() - start).toBeGreaterThan(95);
    const requests = await (await steer('GET', 'requests')).json();
    expect(requests.at(-2)).toMatchObject({ request: switchValue, body: command });
    expect(app.received.filter(({ header }) => header.requestId === unanswered)).toEqual([]);
  });

  it('reports at a rate without losing one', async () => {
    const app = await connectApp();
    const { sent } = await (await steer('POST', 'reports', { rate: 400, seconds: 0.5 })).json();
    expect(sent).toBe(200);
    await app.bodies('thing.itemstate-value-changed-event-v1', 200);
  });

  it('drops the apps and builds a home of any size', async () => {
    const app = await connectApp();
    const closed = app.closed();
    await steer('POST', 'reset', { things: 2000 });
    await closed;
    const things: Thing[] = await (await steer('GET', 'things')).json();
    // The radio module comes on top.
    expect(new Set(things.map((thing) => thing.uid)).size).toBe(2001);
  });
});
