import type { Request } from 'express';

/**
 * Tells whose browser it is, also without a login. Journeys set the first of these cookies, and are
 * then logged in without the login page. That page leaves the second one.
 */
export function readUsername(
  { headers }: Request,
  names = ['simulated-login', 'simulated-home'],
): string | undefined {
  const cookies = new Map(
    (headers.cookie ?? '').split('; ').map((text) => text.split('=') as [string, string]),
  );
  const username = names.map((name) => cookies.get(name)).find(Boolean);
  return username && decodeURIComponent(username);
}
