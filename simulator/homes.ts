import type { Response } from 'express';
import type { Domain } from './domain';
import { Home } from './home/home';
import type { Logins } from './login/logins';

/** All homes of the simulator: every user name has its own, so that tests can run side by side. */
export class Homes {
  private readonly homes = new Map<string, Home>();

  constructor(
    readonly logins: Logins,
    readonly domains: readonly Domain[],
    private readonly thingCount?: number,
  ) {}

  /** The home that an "Authorization" text opens. */
  find(authorization: string | undefined): Home | undefined {
    const login = this.logins.find(authorization);
    return login && this.of(login.username);
  }

  of(username: string): Home {
    return this.homes.get(username) ?? this.rebuild(username, this.thingCount);
  }

  /** Puts a fresh home in the place of the old one. */
  rebuild(username: string, thingCount = this.thingCount): Home {
    this.homes.get(username)?.disconnect();
    this.logins.revokeServiceCodes(username);
    const home = new Home(username, thingCount);
    this.domains.forEach(({ start }) => start?.(home));
    this.homes.set(username, home);
    return home;
  }

  list(): Home[] {
    return [...this.homes.values()];
  }
}

/** All homes, for paths that need no login. They find out by themselves which home is meant. */
export function homesOf(response: Response): Homes {
  return response.locals['homes'];
}
