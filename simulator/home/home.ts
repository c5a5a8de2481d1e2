import { createHash } from 'node:crypto';
import type { WebSocket } from 'ws';
import { Reception } from '../reception';
import { rooms } from '../things/furniture';
import { furnish } from '../things/furnish';
import { Places } from '../places/places';
import { mediaType, type Envelope, type GatewayLocation, type GatewayStatus } from './records';
import { Things } from '../things/things';

/** The code with which the gateway closes a socket whose login it does not accept. */
export const NOT_AUTHENTICATED = 4001;

export interface NamespaceEntry {
  id: string;
  values: unknown;
}

/** One household: its owner, its gateway with everything connected, and what the backend keeps. */
export class Home {
  readonly gateway: { uuid: string; serialNumber: string; label: string; permissions: string[] };
  /** The owner as the user service knows them. */
  readonly user: { uuid: string; information: Record<string, string>; gateways: object };
  /** Absent until the user has told where the home is. */
  location?: GatewayLocation;
  status: GatewayStatus = {
    gatewayStatus: {
      value: 'REGULAR',
      detail: 'OPERATIONAL',
      info: 'GATEWAY-STATUS.WEBSOCKET_CONNECTION_ALIVE',
    },
    firmwareStatus: { status: 'UP_TO_DATE', mandatory: false },
    firmwareUpdate: null,
  };

  readonly things: Things;
  readonly places: Places;
  /** The collections that the apps of this home share, by name. */
  readonly namespaces = new Map<string, NamespaceEntry[]>([
    ['thing-dashboard-coin-order', []],
    ['place-dashboard-order', []],
    ['scenario-dashboard-order', []],
    ['things-meta', []],
    [
      'places-meta',
      rooms.map(({ uid, color, picture }) => {
        const illustrationPath = `/assets/img/illustrations/places/${picture}.svg`;
        return { id: uid, values: { referenceUID: uid, color, illustrationPath } };
      }),
    ],
  ]);
  /** Pictures as Base64 text, by id. */
  readonly images = new Map<string, string>();
  /** Documents that a test released for this home, by type. */
  readonly documents = new Map<string, { version: string; data: unknown }>();

  /** The open sockets, each with the "Authorization" text that has opened it. */
  readonly sockets = new Map<WebSocket, string | undefined>();
  readonly reception = new Reception();

  /** A user always gets the same gateway, so that an app finds its home again after a restart. */
  constructor(
    readonly username: string,
    thingCount?: number,
  ) {
    const number = String(parseInt(hash(username).slice(0, 8), 16) % 1_000_000).padStart(6, '0');
    this.gateway = {
      uuid: createUuid(`gateway of ${username}`),
      serialNumber: `4070${number}`,
      label: 'Zuhause',
      permissions: [],
    };
    this.user = {
      uuid: createUuid(username),
      information: {
        firstname: username.charAt(0).toUpperCase() + username.slice(1),
        lastname: 'Berger',
        username: username.includes('@') ? username : `${username}@example.org`,
        customerId: `HB-${number}`,
      },
      gateways: username.startsWith('neu') ? {} : { [this.gateway.uuid]: this.gateway },
    };
    const { things, places } = furnish(thingCount);
    this.things = new Things(things, this.announce);
    this.places = new Places(places, this.announce);
  }

  readonly announce = (event: string, body: unknown): void => {
    this.send({ header: { contentType: mediaType(event) }, body });
  };

  /** Sends a message to every connected app. */
  send(message: Envelope): void {
    const text = JSON.stringify(message);
    for (const socket of this.sockets.keys()) socket.send(text);
  }

  setStatus(change: Partial<GatewayStatus>): void {
    this.status = { ...this.status, ...change };
    this.announce('gateway-status-update-event-v2', this.status);
  }

  /** Removes a device from the home and its room, with all that is connected through it. */
  removeThing(thingUID: string): void {
    const { thingUIDs } = this.things.get(thingUID);
    this.things.remove(thingUID);
    for (const uid of thingUIDs) this.removeThing(uid);
    for (const { uid, things } of this.places.list()) {
      const others = things.filter((other) => other !== thingUID);
      if (others.length < things.length) this.places.setThings(uid, others);
    }
  }

  /** Closes the sockets that were opened with a login that no longer counts. */
  withdraw(authorization: string): void {
    for (const [socket, login] of this.sockets) {
      if (login === authorization) socket.close(NOT_AUTHENTICATED);
    }
  }

  /** Cuts the connection of every app, or closes it properly when there is a code. */
  disconnect(code?: number): void {
    for (const socket of this.sockets.keys()) {
      if (code) socket.close(code);
      else socket.terminate();
    }
  }
}

function hash(text: string): string {
  return createHash('sha256').update(text).digest('hex');
}

function createUuid(seed: string): string {
  return hash(seed).replace(/^(.{8})(.{4})(.{4})(.{4})(.{12}).*/, '$1-$2-$3-$4-$5');
}
