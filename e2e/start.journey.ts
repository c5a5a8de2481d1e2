/*
 * Checks how the app starts in three situations: with the user record held back, with it refused,
 * and with the privacy statement declined. `app` does what a user does, while `home` makes the
 * simulated server misbehave. Disturbances and expected errors are set before the page load that
 * runs into them.
 */
import type { Route } from '@playwright/test';
import { expect, test } from './support/journey';

const USER_RECORD = 'get-user-context-by-auth-header';

test('warm start: the tabs wait for the user record and for nothing else', async ({
  app,
  home,
  page,
}) => {
  await app.startFirst();
  await home.disturb({ request: '/socket', swallow: true });
  await home.disturb({ request: 'documents', swallow: true });
  app.expectErrors(/Could not esatablish backend connection/);
  // The handler only resolves the promise, so the request hangs until `answer.continue()`, and the
  // loading screen can be checked without a race.
  const userRecord = new Promise<Route>((resolve) => page.route(`**/${USER_RECORD}`, resolve));
  await app.reload();
  const answer = await userRecord;
  await expect(page.locator('hb-loading-screen')).toBeVisible();
  await expect(app.tabs).toBeHidden();

  await answer.continue();
  await expect(app.tabs).toBeVisible();
  await expect(app.subtitle).toHaveText('Verbinden …');
  await expect(app.policy).toBeHidden();
});

test('a user record that cannot be had ends at the error page, and a reload starts afresh', async ({
  app,
  home,
  page,
}) => {
  await app.startFirst();
  app.expectErrors(503);
  await home.disturb({ request: USER_RECORD, status: 503 });
  await app.reload();
  await expect(page.getByRole('heading', { name: 'Unser Server macht Pause' })).toBeVisible();
  await expect(page.getByText('(CODE 2001)')).toBeVisible();

  await home.calmDown();
  await app.reload();
  await expect(app.tabs).toBeVisible();
});

test('a declined privacy statement is asked for again', async ({ app, home, page }) => {
  // `startFirst` would answer the first questions, so this journey logs in and names the 401
  // itself.
  app.expectErrors(401);
  await app.beLoggedInAs(home.username);
  await page.goto('/');
  await app.policy.getByRole('button', { name: 'Ablehnen' }).click();
  await expect(page.getByRole('heading', { name: 'Schade!' })).toBeVisible();
  await app.reload();
  await expect(app.policy).toBeVisible();
});
