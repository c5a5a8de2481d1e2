import type { Response } from 'express';
import type { Home } from './home/home';

/** The home of the login that came with the request. */
export function homeOf(response: Response): Home {
  return response.locals['home'];
}

/** Answers with a failure in the backend's form. */
export function fail(response: Response, status: number, message: string): void {
  const messageKey = 'API-ERROR.GENERAL_INTERNAL_SERVER_ERROR';
  response.status(status).json([{ message, messageKey }]);
}
