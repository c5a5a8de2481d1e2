import { afterAll, expect } from 'vitest';
import { WebSocket } from 'ws';
import { mediaType, type Envelope } from './home/records';
import { startSimulator } from './server';

const json = { 'Content-Type': 'application/json' };
const client = { client_id: 'hearthbloom-web', client_secret: 'local' };

/** A simulator for all tests of a file, with Anna's home, which tests steer and use as apps do. */
export async function startTestHome() {
  const { url, close } = await startSimulator();
  afterAll(close);
  const { access_token: token } = await login(url, {
    grant_type: 'password',
    username: 'anna',
  });
  const authorization = `Bearer ${token}`;
  const user = await (await getUser(url, authorization)).json();
  const gateway = Object.keys(user.gateways)[0];

  const steer = (method: string, order: string, body: unknown = {}): Promise<Response> =>
    fetch(`${url}/simulator/anna/${order}`, {
      method,
      headers: json,
      body: method === 'GET' ? undefined : JSON.stringify(body),
    });
  /** Connects an app, and resolves when the gateway has told its status. */
  const connectApp = async (): Promise<App> => {
    const app = new App(url, gateway, authorization);
    await app.bodies('gateway-status-update-event-v2', 1);
    return app;
  };

  return {
    url,
    gateway,
    authorization,
    steer,
    connectApp,
    /** Connects an app to a fresh home. */
    async startAfresh(): Promise<App> {
      await steer('POST', 'reset');
      return connectApp();
    },
    /** A request of the app to the backend. */
    request: (method: string, path: string, body?: string, headers = {}): Promise<Response> =>
      fetch(url + path, { method, headers: { authorization, ...json, ...headers }, body }),
    openApp: (login = authorization) => new App(url, gateway, login),
  };
}

export async function login(url: string, grant: Record<string, string>) {
  const response = await fetch(`${url}/oauth/token`, {
    method: 'POST',
    headers: json,
    body: JSON.stringify({ ...client, ...grant }),
  });
  return response.json();
}

export function getUser(url: string, authorization: string): Promise<Response> {
  const path = '/user-service/api/v1/functions/get-user-context-by-auth-header';
  return fetch(url + path, { headers: { authorization } });
}

/** An app at the gateway's socket. */
export class App {
  readonly received: Envelope[] = [];
  private readonly socket: WebSocket;
  private requests = 0;

  constructor(url: string, gateway: string, authorization: string) {
    const protocols = ['hearthbloom-v2', authorization.replace(' ', '-')];
    const address = `${url.replace('http', 'ws')}/gateway/${gateway}/socket`;
    this.socket = new WebSocket(address, protocols);
    this.socket.on('message', (data) => this.received.push(JSON.parse(String(data))));
  }

  readonly closed = () => new Promise((resolve) => this.socket.once('close', resolve));

  /** The bodies of the messages of one kind so far. */
  events(message: string): unknown[] {
    return this.received
      .filter(({ header }) => header.contentType === mediaType(message))
      .map(({ body }) => body);
  }

  /** As `events`, once there are `count` messages. */
  async bodies(message: string, count: number): Promise<unknown[]> {
    await expect.poll(() => this.events(message).length).toBe(count);
    return this.events(message);
  }

  send(contentType: string, body: unknown): string {
    const requestId = String(this.requests++);
    this.socket.send(JSON.stringify({ header: { contentType, requestId }, body }));
    return requestId;
  }

  /** Sends a message such as "thing.thing-label-change-request-v1" and waits for the answer. */
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- each answer has a form of its own
  async request(message: string, body: unknown): Promise<{ status: number; result: any }> {
    const requestId = this.send(mediaType(message), body);
    const find = () => this.received.find(({ header }) => header.requestId === requestId);
    await expect.poll(find).toBeDefined();
    return find()?.body as { status: number; result: never };
  }

  /** Everything that the gateway has on a topic. */
  async load(topic: string) {
    const { result } = await this.request('event-subscription-v2', { topic, modelDate: null });
    return result.content;
  }
}
