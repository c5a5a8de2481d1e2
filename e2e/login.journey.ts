/*
 * Checks who gets into a home and what remains after they leave: service staff with a key and a
 * customer's code, a logout seen from two tabs, a changed password, and a code that is revoked
 * while in use. Tests with a second party wrap another page in an `App` of its own, in the same
 * browser context for a second tab and in a new one for another person. Before a logout, the next
 * login is prepared under a different name, so whatever appears afterwards belongs to a new user.
 */
import type { Page } from '@playwright/test';
import { App } from './support/app';
import { Home } from './support/home';
import { expect, test } from './support/journey';
import { retype } from './support/retype';
import { pullAside } from './support/rows';
import { Things } from './support/things';

test('service staff get in with the right key and the code of the customer', async ({
  app,
  home,
  page,
}) => {
  app.expectErrors(/Could not get user device/);
  await page.goto('/foreign-access');
  const button = page.getByRole('button', { name: 'Anmelden' });
  await page.getByRole('textbox', { name: 'Zugangscode' }).fill(`${home.username}-service`);
  // The code is right and the key is wrong. The button then stays locked until the key is changed,
  // after which Enter sends the form.
  await page.getByRole('textbox', { name: 'Berechtigungsschlüssel' }).fill('geraten');
  await button.click();
  await expect(page.getByText('Dieser Schlüssel stimmt nicht.')).toBeVisible();
  await expect(button).toBeDisabled();

  const key = page.getByRole('textbox', { name: 'Berechtigungsschlüssel' });
  await key.fill('local-support');
  await key.press('Enter');
  await app.acceptPolicy();
  await app.welcome.click();
  // The messages of the home are not for them, so the next question is where it is.
  await expect(page.getByRole('dialog').getByText('Wo ist dein Zuhause?')).toBeVisible();
});

test('a logout reaches every tab, and nothing of the home is left', async ({
  app,
  context,
  home,
  page,
}) => {
  await app.startFirst();
  // The second page belongs to the same context and shares cookies and storage with the first,
  // just like a second tab.
  const other = new App(await context.newPage(), home, []);
  await other.page.goto('/');
  await expect(other.tabs).toBeVisible();

  // Opening the other page put it in front, so the first one is brought back before it is used.
  await page.bringToFront();
  await app.openMenu('Profil', 'Konto');
  // The login that follows the logout is answered with a user who has not accepted the policy yet.
  // Its appearance in both tabs therefore shows that each has left the old home, though the second
  // was not touched.
  await app.beLoggedInAs(`${home.username}-next`);
  app.expectErrors(/socket connection closed/);
  await page.getByRole('button', { name: 'Abmelden' }).click();
  await expect(app.policy).toBeVisible();
  await expect(other.policy).toBeVisible();
  expect(await new Things(page).countStored()).toBe(0);
});

const screens = { phone: { width: 390, height: 844 }, desktop: { width: 1280, height: 800 } };

/** Enters with a code from the customer, as service staff do. */
async function enterWith(page: Page, accessCode: string): Promise<void> {
  await page.goto('/foreign-access');
  await page.getByRole('textbox', { name: 'Zugangscode' }).fill(accessCode);
  await page.getByRole('textbox', { name: 'Berechtigungsschlüssel' }).fill('local-support');
  await page.getByRole('button', { name: 'Anmelden' }).click();
}

for (const [screen, viewport] of Object.entries(screens)) {
  test.describe(`on a ${screen}`, () => {
    test.use({ viewport });
    test.beforeEach(({ app }) => app.startFirst());

    test('a new password, and a logout after which nothing is left for the next one', async ({
      app,
      home,
      page,
    }) => {
      const field = (name: string) => page.getByRole('textbox', { name, exact: true });
      const changePassword = { name: 'Passwort ändern' };
      // The account page and the page it leads to both have a button "Passwort ändern". Limiting
      // the first click to the account keeps the two apart.
      const account = page.locator('hb-user-account');
      await app.openMenu('Profil', 'Konto');
      await app.follow(account.getByRole('button', changePassword));
      await field('Aktuelles Passwort').fill('falsch');
      await field('Neues Passwort').fill('sonnenblume7');
      // The repetition lacks the final 7, so the app must notice the difference before anything is
      // sent.
      await field('Neues Passwort wiederholen').fill('sonnenblume');
      await expect(page.getByText('Die Passwörter sind verschieden.')).toBeVisible();
      await field('Neues Passwort wiederholen').fill('sonnenblume7');
      const button = page.getByRole('button', changePassword);
      app.expectErrors(400, /Could not change the password/);
      await button.click();
      await expect(page.getByText('Das aktuelle Passwort stimmt nicht.')).toBeVisible();
      await retype(field('Aktuelles Passwort'), 'rosenstock1');
      await button.click();
      await expect(page.getByText('Passwort geändert')).toBeVisible();
      // One request was refused for the wrong password and one succeeded. The differing repetition
      // must not have caused a third.
      expect(await home.countRequests('change-password')).toBe(2);

      await app.beLoggedInAs(`${home.username}-next`);
      app.expectErrors(/socket connection closed/);
      await page.getByRole('button', { name: 'Abmelden' }).click();
      await app.acceptPolicy();
      await expect(app.welcome).toBeVisible();
    });

    test('a code lets service staff in until it is revoked', async ({ app, browser, page }) => {
      await app.openMenu('Hilfe und Informationen', 'Zugang für den Support');
      await page.getByRole('button', { name: 'Code erstellen' }).click();
      const code = page.locator('hbc-list-view-swipe-item');
      // A code is valid for twelve hours. Both texts are accepted because a minute may begin
      // between its creation and this check.
      await expect(code).toContainText(/Noch (11:59|12:00) Stunden/);
      // The code is eight hexadecimal digits in capitals, and the anchors keep longer texts from
      // matching. It is read from the page because the staff have to type it in below.
      const accessCode = (await code.getByText(/^[0-9A-F]{8}$/).textContent())!;

      // A new context has its own cookies and storage, so the staff member does not share the
      // login of the customer. The base address is needed for the relative path in `enterWith`.
      const context = await browser.newContext({ baseURL: process.env['APP_URL'], viewport });
      const staff = new App(await context.newPage(), new Home('', context.request), []);
      await enterWith(staff.page, accessCode);
      await staff.acceptPolicy();
      await staff.welcome.click();
      await expect(staff.tabs).toBeVisible();

      // The delete button belongs to the row and is reached by pulling the row aside.
      await pullAside(code);
      await code.getByRole('button', { name: 'löschen' }).click();
      await expect(code).toHaveCount(0);
      // Nothing is done on the staff's page in between, so revoking the code must end their
      // session by itself. The same code is then tried once more and must be turned down.
      await expect(staff.page.getByRole('textbox', { name: 'Benutzername' })).toBeVisible();
      await enterWith(staff.page, accessCode);
      await expect(staff.page.getByText('Stimmt der Zugangscode')).toBeVisible();
      // This context was opened by hand from the shared browser, so the test closes it itself.
      await context.close();
    });
  });
}
