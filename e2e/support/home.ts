import { type APIRequestContext, expect } from '@playwright/test';
import type { Encounter } from '../../simulator/pairing/pairing';
import type { Disturbance } from '../../simulator/reception';
import type { Assignment, Scenario } from '../../simulator/scenarios/records';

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

  /** Sets what the next search for this home's gateway finds. */
  prepareRegistration(order: {
    serialNumbers?: readonly string[];
    registrationPreconditions?: 'SMS_VERIFICATION' | 'NO_PRECONDITIONS';
  }): Promise<void> {
    return this.order('put', 'registration', order);
  }

  /** Sets what happens at the next search for a device, or removal. */
  prepareEncounter(encounter: Encounter): Promise<void> {
    return this.order('put', 'encounter', encounter);
  }

  /** Ends the live addresses. Cameras show nothing until the app has asked for new ones. */
  letCameraAddressesLapse(): Promise<void> {
    return this.order('delete', 'cameras/addresses');
  }

  /** Lets a device report a value, such as after someone has switched it by hand. */
  report(itemUID: string, value: unknown): Promise<void> {
    return this.order('put', `items/${itemUID}`, { value });
  }

  /** Adds a device of this type, as if somebody had done it with another phone. */
  addThing(type: string): Promise<void> {
    return this.order('post', 'things', { type });
  }

  /** Removes a device, as if somebody else had done it. */
  removeThing(uid: string): Promise<void> {
    return this.order('delete', `things/${uid}`);
  }

  /** Adds another phone of the user, on which all first questions are answered. */
  async addPhone(): Promise<{ uuid: string; label: string }> {
    const response = await this.request.post(`/simulator/${this.username}/settle`);
    return (await response.json()).device;
  }

  /** Adds a scenario in the gateway's form, with its assignments for presence. Answers its uid. */
  async addScenario(scenario: object, assignments: readonly object[] = []): Promise<string> {
    const path = `/simulator/${this.username}/scenarios`;
    const response = await this.request.post(path, { data: { scenario, assignments } });
    // The text of a refusal tells what does not fit.
    if (!response.ok()) throw new Error(await response.text());
    return (await response.json()).uid;
  }

  removeScenario(uid: string): Promise<void> {
    return this.order('delete', `scenarios/${uid}`);
  }

  /** The scenarios as the gateway has stored them. */
  async getScenarios(): Promise<Scenario[]> {
    return (await this.request.get(`/simulator/${this.username}/scenarios`)).json();
  }

  /** The stored assignments, which say whose presence the scenarios watch. */
  async getAssignments(): Promise<Assignment[]> {
    return (await this.request.get(`/simulator/${this.username}/assignments`)).json();
  }

  /** Presses a key of a wall switch. */
  pressKey(itemUID: string, pushType: 'SHORT' | 'LONG' | 'DOUBLE'): Promise<void> {
    return this.order('post', `keys/${itemUID}`, { pushType });
  }

  /** Sends an event of the gateway, such as "place.place-added-event-v1". */
  announce(event: string, body: unknown): Promise<void> {
    const contentType = `application/vnd.hearthbloom.${event}+json`;
    return this.order('post', 'events', { header: { contentType }, body });
  }

  /** Sends the users a message. */
  sendMessage(message: { subject: string; message: string }): Promise<void> {
    return this.order('post', 'messages', message);
  }

  /** Lets the gateway report news of itself, such as an update that is there. */
  changeStatus(change: object): Promise<void> {
    return this.order('put', 'status', change);
  }

  /** From now on updates, backups and searches for devices go on with `takeStep()` alone. */
  holdWork(): Promise<void> {
    return this.order('put', 'pace');
  }

  takeStep(): Promise<void> {
    return this.order('post', 'pace');
  }

  resumeWork(): Promise<void> {
    return this.order('delete', 'pace');
  }

  /** The number of requests so far whose media type, or method and path, contains the text. */
  async countRequests(text: string): Promise<number> {
    return (await this.findRequests(text)).length;
  }

  /** The bodies of the requests that `countRequests` counts. */
  async findRequests(text: string): Promise<unknown[]> {
    const response = await this.request.get(`/simulator/${this.username}/requests`);
    const requests: { request: string; body: unknown }[] = await response.json();
    return requests.filter(({ request }) => request.includes(text)).map(({ body }) => body);
  }

  /** The questions to the support. */
  async findTickets(): Promise<readonly { readonly description: string }[]> {
    return (await this.request.get(`/simulator/${this.username}/tickets`)).json();
  }

  private async order(
    method: 'post' | 'put' | 'delete',
    path: string,
    data?: object,
  ): Promise<void> {
    const response = await this.request[method](`/simulator/${this.username}/${path}`, { data });
    expect(response.ok()).toBe(true);
  }
}
