/*
 * Accepts WebSocket connections for gateways and carries messages between apps and
 * `GatewayRequests`. An upgrade request is matched to a home by its authorization, then to that
 * home's address, and passes the home's `reception` before `connect` registers the socket. Each
 * message takes the same way through `reception`, is answered by the domains and goes back with
 * its `requestId`.
 */
import { STATUS_CODES, type IncomingMessage, type Server } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocketServer, type WebSocket } from 'ws';
import { Reply } from './domain';
import { GatewayRequests, refuse } from './gateway-requests';
import { NOT_AUTHENTICATED, type Home } from './home/home';
import type { Envelope } from './home/records';
import type { Homes } from './homes';

const PROTOCOL = 'hearthbloom-v2';

/** Serves every gateway's socket at "/gateway/<uuid>/socket". */
export function openGatewaySockets(server: Server, homes: Homes): void {
  const requests = new GatewayRequests(homes.domains);
  // The server does no listening itself, as the handshake waits for the checks below. Naming
  // `PROTOCOL` as the chosen one keeps the token, which browsers send as a protocol too, out of
  // the reply.
  const sockets = new WebSocketServer({ noServer: true, handleProtocols: () => PROTOCOL });

  server.on('upgrade', (request: IncomingMessage, stream: Duplex, head: Buffer) => {
    // An error event without a listener would be thrown and end the process.
    stream.on('error', () => stream.destroy());
    const authorization = readAuthorization(request);
    const home = homes.find(authorization);
    const accept = (use: (socket: WebSocket) => void) =>
      sockets.handleUpgrade(request, stream, head, use);
    const reject = (status: number) =>
      stream.end(`HTTP/1.1 ${status} ${STATUS_CODES[status]}\r\nConnection: close\r\n\r\n`);

    // A browser cannot read the status of a refused handshake, but it can read a close code.
    if (!home) accept((socket) => socket.close(NOT_AUTHENTICATED));
    else if (request.url !== `/gateway/${home.gateway.uuid}/socket`) reject(404);
    else {
      home.reception.receive(
        `GET ${request.url}`,
        undefined,
        () => accept((socket) => connect(home, requests, socket, authorization)),
        reject,
      );
    }
  });
}

/** Browsers set no headers for a socket, but send the token as a second protocol, with a "-". */
function readAuthorization({ headers }: IncomingMessage): string | undefined {
  // "hearthbloom-v2, Bearer-a-b" gives "Bearer a-b": only the first "-" is replaced, so those
  // within the token stay. A real authorization header takes precedence.
  const protocols = headers['sec-websocket-protocol']?.split(',').map((name) => name.trim());
  return headers.authorization ?? protocols?.find((name) => name !== PROTOCOL)?.replace('-', ' ');
}

function connect(
  home: Home,
  requests: GatewayRequests,
  socket: WebSocket,
  authorization?: string,
): void {
  // The home keeps each open socket with the authorization it came with, until the socket closes.
  home.sockets.set(socket, authorization);
  socket.on('close', () => home.sockets.delete(socket));
  socket.on('error', (error) => console.warn('Gateway socket:', error.message));
  socket.on('message', (data) => receive(home, requests, socket, String(data)));
  // A real gateway, too, sends its status without being asked.
  send(socket, new Reply('gateway-status-update-event-v2', home.status));
}

/**
 * An unreadable message is dropped with a warning, as it has no `requestId` that an answer could
 * refer to.
 */
function receive(home: Home, requests: GatewayRequests, socket: WebSocket, text: string): void {
  const message = parseEnvelope(text);
  if (!message) {
    console.warn('The gateway got an unreadable message');
    return;
  }
  const {
    header: { contentType, requestId },
    body,
  } = message;
  const reply = (answer: Reply) => {
    // A message without a `requestId` is still carried out, but its result is not sent.
    if (requestId != null) send(socket, answer, requestId);
  };
  home.reception.receive(
    contentType,
    body,
    async () => reply(await requests.answer(home, contentType, body)),
    (status) => reply(refuse(status, 'refused by order of a test')),
  );
}

/**
 * Valid JSON is not enough: "null", "5" or an object without a content type also give undefined.
 * The body is not checked here, so handlers must cope with any.
 */
function parseEnvelope(text: string): Envelope | undefined {
  try {
    const message = JSON.parse(text);
    return typeof message?.header?.contentType === 'string' ? message : undefined;
  } catch {
    return undefined;
  }
}

function send(socket: WebSocket, { contentType, body }: Reply, requestId?: string): void {
  // `JSON.stringify` leaves out an undefined `requestId`, so a message that nobody asked for has
  // none.
  const message: Envelope = { header: { contentType, requestId }, body };
  socket.send(JSON.stringify(message));
}
