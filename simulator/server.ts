import compression from 'compression';
import express, { type ErrorRequestHandler } from 'express';
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo, Socket } from 'node:net';
import { fileURLToPath } from 'node:url';
import { appRoutes } from './app-files';
import { fail } from './domain';
import { domains } from './domains';
import { openGatewaySockets } from './gateway-socket';
import { Homes } from './homes';
import { loginRoutes } from './login/login';
import { Logins } from './login/logins';
import { restRoutes } from './rest';
import { steeringRoutes } from './steering';

export interface SimulatorOptions {
  /** Left out, any free port. */
  port?: number;
  /** The folder with the built app. */
  appFolder?: string;
  /** How many things a home has. Left out, it has one of each in `things/furniture.ts`. */
  thingCount?: number;
  /** The time between two reports of a home's sensors, in ms. Left out, they are quiet. */
  reportInterval?: number;
}

export interface Simulator {
  url: string;
  close(): Promise<void>;
}

/** Starts backend and gateways for any number of homes, and serves the app beside them. */
export async function startSimulator({
  port = 0,
  appFolder = fileURLToPath(new URL('../dist/app', import.meta.url)),
  thingCount,
  reportInterval,
}: SimulatorOptions = {}): Promise<Simulator> {
  const logins = new Logins();
  const homes = new Homes(logins, domains, thingCount);

  const app = express();
  app.use(compression());
  app.use('/oauth', loginRoutes(logins));
  app.use('/simulator', steeringRoutes(homes));
  app.use(restRoutes(logins, homes));
  app.use(appRoutes(appFolder));
  app.use(answerFailure);

  const server = createServer(app);
  // Kept here to end them all: Node does not track a connection that has asked for a socket.
  const connections = new Set<Socket>();
  server.on('connection', (connection) => {
    connections.add(connection);
    connection.once('close', () => connections.delete(connection));
  });
  openGatewaySockets(server, homes);
  server.listen(port, '127.0.0.1');
  await once(server, 'listening');

  const reports = reportInterval
    ? setInterval(() => homes.list().forEach((home) => home.things.reportNext()), reportInterval)
    : undefined;

  return {
    url: `http://localhost:${(server.address() as AddressInfo).port}`,
    close: async () => {
      clearInterval(reports);
      connections.forEach((connection) => connection.destroy());
      server.close();
      await once(server, 'close');
    },
  };
}

/** Answers all errors, also those of bodies that cannot be read. */
const answerFailure: ErrorRequestHandler = (error, { method, path }, response, next) => {
  if (response.headersSent) return next(error);
  if (!error.status) console.warn(`${method} ${path} failed:`, error);
  fail(response, error.status ?? 500, error.message);
};
