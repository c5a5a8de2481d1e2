import type { Response, Router } from 'express';
import type { Home } from './home/home';
import { mediaType } from './home/records';
import type { Login } from './login/logins';

/** What one domain adds to the simulated home. `domains.ts` lists them all. */
export interface Domain {
  /** Prepares a new home. */
  start?: (home: Home) => void;
  /** Lists that apps subscribe to, by the topic's name. */
  topics?: Record<string, (home: Home) => Topic>;
  /**
   * The apps' requests to the gateway, by the message's name. What a handler returns reaches the app
   * as the result; a `Refusal` that it throws, or a body that does not fit, as a failure.
   */
  requests?: Record<string, (home: Home, body: never) => unknown>;
  /** Paths of the backend for apps that are logged in; `homeOf(response)` is their home. */
  routes?: Router;
  /** Paths that need no login. They may still have a home. */
  openRoutes?: Router;
  /** Orders by which tests steer the domain: paths below "/simulator/<user name>". */
  orders?: Router;
}

export interface Topic {
  /** Start of the reply's media type. */
  name: string;
  modelDate: string;
  content: unknown[];
  /** The content for an app that knows the current model date. Left out, it gets none. */
  changes?: unknown[];
}

/** A reply of the gateway in a form of its own. */
export class Reply {
  readonly contentType: string;

  constructor(
    message: string,
    readonly body: unknown,
  ) {
    this.contentType = mediaType(message);
  }
}

/** Gives each home a state of its own, made when it is first asked for. */
export function perHome<State>(create: (home: Home) => State): (home: Home) => State {
  const states = new WeakMap<Home, State>();
  return (home) => {
    if (!states.has(home)) states.set(home, create(home));
    return states.get(home)!;
  };
}

/** The home that a request to the backend, or an order of a test, is about. */
export function homeOf(response: Response): Home {
  return response.locals['home'];
}

/** Who sent the request to the backend. */
export function loginOf(response: Response): Login {
  return response.locals['login'];
}

/** Answers with a failure in the backend's form, with the key of a text for users. */
export function fail(
  response: Response,
  status: number,
  message: string,
  messageKey = 'API-ERROR.GENERAL_INTERNAL_SERVER_ERROR',
): void {
  response.status(status).json([{ message, messageKey }]);
}

/** Answers an order that was carried out and has no result. */
export function done(response: Response): void {
  response.status(204).end();
}
