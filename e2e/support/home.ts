import { type APIRequestContext, expect } from '@playwright/test';
import type { Disturbance } from '../../simulator/reception';

/** The simulated home of one journey, as its README describes it. */
export class Home {
  constructor(
    readonly username: string,
    private readonly request: APIRequestContext,
  ) {}

  disturb(disturbance: Disturbance): Promise<void> {
    return this.order('post', 'disturbances', disturbance);
  }

  calmDown(): Promise<void> {
    return this.order('delete', 'disturbances');
  }

  /** Without a code the connection breaks; 4001 says that the login is no longer accepted. */
  disconnect(code?: number): Promise<void> {
    return this.order('post', 'disconnect', { code });
  }

  /** How many requests have come whose media type, or method and path, contains the text. */
  async countRequests(text: string): Promise<number> {
    const response = await this.request.get(`/simulator/${this.username}/requests`);
    const requests: { request: string }[] = await response.json();
    return requests.filter(({ request }) => request.includes(text)).length;
  }

  private async order(method: 'post' | 'delete', path: string, data?: object): Promise<void> {
    const response = await this.request[method](`/simulator/${this.username}/${path}`, { data });
    expect(response.ok()).toBe(true);
  }
}
