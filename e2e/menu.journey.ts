/*
 * Opens the pages of the app from its menu in a browser and compares the heading of each with a
 * table of ways and titles. The first two tests walk through that table, one after `startFirst`
 * and one as service staff, whose menu lacks one entry. The others follow entries that leave the
 * app, by way of a new tab or the recorded calls of a fake phone shell, and a page that is first
 * asked for without a connection.
 */
import type { Page } from '@playwright/test';
import { findShellCalls, installFakeShell } from './support/fake-shell';
import { expect, test } from './support/journey';

/** The pages that the menu leads to: the entries on the way, and the title. */
const pages: readonly (readonly [way: readonly string[], title: string])[] = [
  [['Profil'], 'Profil'],
  [['Profil', 'Konto'], 'Konto'],
  [['Profil', 'Standorte'], 'Standorte'],
  [['Profil', 'Handys'], 'Handys'],
  [['Profil', 'E-Mail-Adressen'], 'E-Mail-Adressen'],
  [['Hilfe und Informationen'], 'Hilfe und Informationen'],
  [['Hilfe und Informationen', 'Rundgang'], 'Rundgang'],
  [['Hilfe und Informationen', 'Zugang für den Support'], 'Zugang für den Support'],
  [['Hilfe und Informationen', 'Neuigkeiten'], 'Neuigkeiten'],
  [['Hilfe und Informationen', 'Impressum'], 'Impressum'],
  [['Hilfe und Informationen', 'Datenschutz'], 'Datenschutz'],
  [['Hilfe und Informationen', 'Lizenzen'], 'Lizenzen'],
  [['Hilfe und Informationen', 'Support fragen'], 'Support fragen'],
  [['Nachrichten'], 'Nachrichten'],
  [['Hilfe und Informationen', 'Protokolle der App'], 'Protokolle der App'],
  [['Sprachsteuerung'], 'Sprachsteuerung'],
  [['Backups'], 'Backups'],
  [['Gateway'], 'Gateway'],
];

/**
 * Serves as title in the filter and as the button's name below. If it differed from the table's
 * title, the filter would let all 18 pages through instead of 17.
 */
const FOREIGN_ACCESS = 'Zugang für den Support';
const heading = (page: Page, name: string) =>
  page.getByRole('heading', { name, exact: true, level: 1 });

test('every entry of the menu opens its page', async ({ app, page }) => {
  await app.startFirst();
  for (const [way, title] of pages) {
    await app.openMenu(...way);
    await expect(heading(page, title)).toBeVisible();
  }
});

test.describe('on a desktop', () => {
  test.use({ viewport: { width: 1280, height: 800 } });

  test('service staff open the same pages, but let nobody else in', async ({ app, page }) => {
    await app.startAsService();
    for (const [way, title] of pages.filter(([, title]) => title !== FOREIGN_ACCESS)) {
      await app.openMenu(...way);
      await expect(heading(page, title)).toBeVisible();
    }
    await app.openMenu('Hilfe und Informationen');
    // An entry that must be missing is also missing from a menu not drawn yet, so a neighbouring
    // entry has to be seen first.
    await expect(page.getByRole('button', { name: 'Häufige Fragen' })).toBeVisible();
    await expect(page.getByRole('button', { name: FOREIGN_ACCESS })).toHaveCount(0);
  });
});

test('payments and frequent questions open on the web', async ({ app, context, page }) => {
  await app.startFirst();
  await app.openMenu('Hilfe und Informationen');
  // The wait begins before the click, since a tab that opened earlier than the wait would go
  // unnoticed.
  const opening = context.waitForEvent('page');
  await page.getByRole('button', { name: 'Häufige Fragen' }).click();
  const tab = await opening;
  await expect(tab.getByRole('heading', { name: 'Häufige Fragen' })).toBeVisible();
  // The app may not be drawn while the other tab covers it.
  await tab.close();
  await app.openMenu('Profil');
  await page.getByRole('button', { name: 'Zahlungen' }).click();
  await expect(page.getByRole('heading', { name: 'Zahlungen' })).toBeVisible();
});

test('on a phone, they open above the app', async ({ app, home, page }) => {
  await installFakeShell(page, { username: home.username });
  app.expectErrors(/lock failed/);
  await app.startFirst();
  await app.openMenu('Hilfe und Informationen');
  await page.getByRole('button', { name: 'Häufige Fragen' }).click();
  await app.openMenu('Profil');
  await page.getByRole('button', { name: 'Zahlungen' }).click();
  const calls = () => findShellCalls(page, 'InAppBrowser.open');
  // Each call is a list of arguments, of which only the address counts here. The order counts too:
  // help first, then payments.
  await expect
    .poll(async () => (await calls()).map(([address]) => address))
    .toEqual([expect.stringMatching(/\/support$/), expect.stringMatching(/\/payment$/)]);
  expect(await findShellCalls(page, 'InAppBrowser.close')).toEqual([]);
});

test('a page that could not be loaded opens once there is a connection', async ({
  app,
  context,
  page,
}) => {
  await app.startFirst();
  await app.openMenu();
  const messages = page.getByRole('button', { name: 'Nachrichten' });
  // The menu must be there before the connection goes, so that the failure hits the page and not
  // the menu.
  await messages.waitFor();
  app.expectErrors(900, /ERR_INTERNET_DISCONNECTED|Could not load/);
  await context.setOffline(true);
  await messages.click();
  await expect(page.getByRole('alert')).toContainText('Die Seite lässt sich nicht öffnen');
  await context.setOffline(false);
  await messages.click();
  await expect(heading(page, 'Nachrichten')).toBeVisible();
});
