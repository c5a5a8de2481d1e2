import { expect, test as base } from '@playwright/test';
import { App } from './app';
import { Home } from './home';

export { expect };

interface Fixtures {
  app: App;
  home: Home;
  /** The errors that may appear in the console. Any other one fails the journey. */
  expectedErrors: RegExp[];
}

export const test = base.extend<Fixtures>({
  // It is chance whether the list of links is on its way when a connection is cut. Other lists end
  // without a word then.
  expectedErrors: async ({}, use) => use([/Could not get links: ConnectionLostError/]),

  // Each journey has a user name, and so a home, of its own: journeys can run side by side.
  home: async ({ request }, use, { testId }) => use(new Home(testId, request)),

  app: async ({ page, home, expectedErrors }, use) => {
    const errors: string[] = [];
    page.on('pageerror', (error) => errors.push(error.stack ?? error.message));
    page.on('console', (message) => message.type() === 'error' && errors.push(message.text()));
    await use(new App(page, home, expectedErrors));
    expect(errors.filter((error) => !expectedErrors.some((known) => known.test(error)))).toEqual(
      [],
    );
  },
});
