/*
 * Walks through the ways to get a gateway and an account: a logged-in user without a gateway, a
 * new customer who registers with or without an SMS, and a phone whose shell opens these pages by
 * link. Small helpers find titles, fields and buttons by their exact names, so the tests read as a
 * list of steps. `home` plays the server: it is told beforehand which requests to lose, refuse or
 * slow down, and is asked afterwards what it received. A disturbance must be set before the step
 * that sends the request.
 */
import type { Page } from '@playwright/test';
import { installFakeShell } from './support/fake-shell';
import { Home } from './support/home';
import { expect, test } from './support/journey';
import { answerFirstQuestions } from './support/phone-in-use';
import { retype } from './support/retype';

const url = process.env['APP_URL']!;
const title = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
/** A button on the newest page. The one before may still be sliding away. */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
const press = (page: Page, name: string) => button(page, name).click();

/** The serial number of the gateway that belongs to the user of this browser. */
async function readSerialNumber(page: Page): Promise<string> {
  // `page.request` shares its cookies with the page, so the scan is answered for the user logged
  // in there. The answer is a list, of which the first entry is taken.
  const response = await page.request.get('/user-service/api/v1/functions/ip-scan');
  return (await response.json())[0];
}

test.beforeEach(({ app }) => app.expectErrors(401, /request of hb-/));

test.describe('a user without a gateway', () => {
  // Replaces the fixture for this group alone. The test id is part of the name, so the tests in it
  // do not share a home.
  test.use({
    // A user whose name begins with "neu-" has no gateway.
    home: async ({ request }, use, { testId }) => use(new Home(`neu-${testId}`, request)),
  });

  test.beforeEach(async ({ app, home, page }) => {
    await app.beLoggedInAs(home.username);
    await answerFirstQuestions(page, url, home.username);
  });

  test('gets the one that is found in the network, and then their home', async ({
    app,
    home,
    page,
  }) => {
    // Losing just the first scan leads to "Kein Gateway gefunden", and the second search then
    // succeeds. The delay on the PUT makes the app wait two seconds before it can report that the
    // gateway belongs to the user.
    await home.disturb({ request: 'ip-scan', swallow: true, times: 1 });
    await home.disturb({ request: 'PUT /user-service/api/v1/gateways', delay: 2000 });
    await page.goto('/');
    // The app waits some seconds for the first answer.
    await expect(title(page, 'Kein Gateway gefunden')).toBeVisible({ timeout: 30_000 });
    await press(page, 'Noch einmal suchen');
    await expect(title(page, 'Das Gateway gehört jetzt zu dir')).toBeVisible();
    await press(page, 'Los geht’s');
    await expect(app.tabs).toBeVisible();
    await expect(app.subtitle).toHaveText('');
  });

  test('types its serial number when none is found', async ({ app, home, page }) => {
    app.expectErrors(404);
    // The number has to be read before the next line, which empties the list of gateways that a
    // scan finds.
    const serialNumber = await readSerialNumber(page);
    await home.prepareRegistration({ serialNumbers: [] });
    await page.goto('/');
    await press(page, 'Seriennummer eingeben');
    // No gateway has this number, so the server answers 404. The focus must return to the field,
    // where the user can correct the number at once.
    await field(page, 'Seriennummer').fill('4711');
    await press(page, 'Weiter');
    await expect(page.getByText('Wir finden kein Gateway mit dieser Nummer.')).toBeVisible();
    await expect(field(page, 'Seriennummer')).toBeFocused();

    // The delay keeps the request open long enough to see the locked button, which could otherwise
    // pass unnoticed between two looks at the page.
    await home.disturb({ request: 'PUT /user-service/api/v1/gateways', delay: 2000 });
    // The blanks around the number stand for careless typing or pasting, and the gateway must be
    // found all the same.
    await field(page, 'Seriennummer').fill(` ${serialNumber} `);
    await page.keyboard.press('Enter');
    await expect(button(page, 'Weiter')).toBeDisabled();
    await press(page, 'Los geht’s');
    await expect(app.tabs).toBeVisible();
  });
});

test.describe('a new customer', () => {
  test.beforeEach(async ({ home, page }) => {
    // The login page knows the user, who is not logged in.
    await page.context().addCookies([{ name: 'simulated-home', value: home.username, url }]);
  });

  // Two values carry blanks on purpose, and they are treated differently: " Berg " is sent as
  // "Berg", while the blank at the end of the password belongs to it and must be kept. The SMS
  // test checks both in the request.
  async function fillForm(page: Page, username: string): Promise<void> {
    await field(page, 'Vorname').fill('Mia');
    await field(page, 'Nachname').fill(' Berg ');
    await field(page, 'E-Mail-Adresse').fill(username);
    await field(page, 'Passwort').fill('zuhause1 ');
    await field(page, 'Passwort wiederholen').fill('zuhause1 ');
  }

  test('registers with an SMS, and goes on to the login', async ({ app, home, page }) => {
    app.expectErrors(409, 503);
    // The first attempt to send the phone number fails once with 503, and the second goes through.
    // The delay on the customer number serves the check further down that "Weiter" is locked while
    // the answer is awaited.
    await home.disturb({ request: 'authorization-processes', status: 503, times: 1 });
    await home.disturb({ request: 'verify-customer-id', delay: 2000 });
    await page.goto('/');
    await page.getByRole('link', { name: 'Neu hier?' }).click();
    await press(page, 'Gateway suchen');

    await field(page, 'Handynummer').fill('0170 1234567');
    await press(page, 'Weiter');
    await expect(page.getByText('Das hat nicht geklappt.')).toBeVisible();
    await retype(field(page, 'Handynummer'), '0170 1234567');
    await press(page, 'Weiter');
    await expect(title(page, 'Drück die Taste am Gateway')).toBeVisible();
    // Both attempts are recorded, so the first is skipped and the second read. The blank is
    // dropped and the leading 0 gives way to the country code: "0170 1234567" becomes
    // "491701234567".
    const [, { phoneNumber }] = (await home.findRequests('authorization-processes')) as [
      unknown,
      { phoneNumber: string },
    ];
    expect(phoneNumber).toBe('491701234567');

    await press(page, 'Weiter');
    await field(page, 'Kundennummer').fill(' HB-123456 ');
    await page.keyboard.press('Enter');
    await expect(button(page, 'Weiter')).toBeDisabled();

    // This address already has an account, and the server answers 409. Afterwards just the address
    // is typed again, so the other fields must have kept their values.
    await fillForm(page, 'vergeben@example.de');
    await press(page, 'Konto anlegen');
    await expect(page.getByText('Diese E-Mail-Adresse hat schon ein Konto.')).toBeVisible();
    const username = `${home.username}@example.de`;
    await retype(field(page, 'E-Mail-Adresse'), username);
    await press(page, 'Konto anlegen');
    await expect(page.getByText('Dein Konto ist da')).toBeVisible();
    // By itself, that message would stay for 5 seconds.
    await expect(page.getByText('Das hat nicht geklappt')).toHaveCount(0, { timeout: 2000 });
    // The refused attempt is recorded too, hence `at(-1)` for the one that succeeded.
    expect((await home.findRequests('POST /user-service/api/v1/users')).at(-1)).toMatchObject({
      username,
      lastname: 'Berg',
      password: 'zuhause1 ',
    });
    await expect(page.getByRole('heading', { name: 'Willkommen zu Hause' })).toBeVisible();
  });

  test('registers without an SMS, and can go back on the way', async ({ home, page }) => {
    // Without preconditions the search leads straight to the customer number, with no phone number
    // and no button to press on the gateway.
    await home.prepareRegistration({ registrationPreconditions: 'NO_PRECONDITIONS' });
    await page.goto('/registration');
    // Tries both ways back, the app's own button and the browser's history. They are wrapped in
    // functions so that each runs when its turn comes, after a new search. Each round ends on the
    // first page, from where the next search, or the registration below, can start.
    for (const goBack of [() => press(page, 'Zurück'), () => page.goBack()]) {
      await press(page, 'Gateway suchen');
      await expect(title(page, 'Wie lautet deine Kundennummer?')).toBeVisible();
      // The search is over, so back skips its page.
      await expect(page.locator('hb-gateway-setup-scan-input')).toHaveCount(0);
      await goBack();
      await expect(title(page, 'Schließ dein Gateway an')).toBeVisible();
    }
    await press(page, 'Gateway suchen');
    await field(page, 'Kundennummer').fill('HB-123456');
    await press(page, 'Weiter');
    await fillForm(page, `${home.username}@example.de`);
    await press(page, 'Konto anlegen');
    await expect(page.getByRole('heading', { name: 'Willkommen zu Hause' })).toBeVisible();
  });
});

test("on a phone, the login page's link opens the registration over the app", async ({
  app,
  home,
  page,
}) => {
  // The way back leads to a new login, and so to a new connection.
  app.expectErrors(/lock failed/, /socket connection closed/);
  await installFakeShell(page, { username: home.username });
  await answerFirstQuestions(page, url, home.username);
  await page.goto('/');
  await app.changelog.getByRole('button', { name: 'Schließen' }).click();
  // The shell may hand over a link twice.
  await page.evaluate(() => {
    window.openAppLink!('hearthbloom://registration');
    window.openAppLink!('hearthbloom://registration');
  });
  await expect(title(page, 'Schließ dein Gateway an')).toBeVisible();
  // One step back must be enough. If the second link had opened another page on top, the title
  // would still be visible.
  await press(page, 'Zurück');
  await expect(title(page, 'Schließ dein Gateway an')).toBeHidden();
  await expect(app.tabs).toBeVisible();
});

test('on a phone, whoever leaves the login page finds the way back to it', async ({
  app,
  home,
  page,
}) => {
  app.expectErrors(401, /lock failed/);
  await installFakeShell(page, { username: home.username, leftLogins: 3 });
  await answerFirstQuestions(page, url, home.username);
  await page.goto('/');
  await press(page, 'Anmelden');
  await expect(title(page, 'Du bist nicht angemeldet')).toBeVisible();
  // The link opens the registration over the notice that nobody is logged in. Going back must lead
  // to that notice again, since there is no home to return to.
  await page.evaluate(() => window.openAppLink!('hearthbloom://registration'));
  await expect(title(page, 'Schließ dein Gateway an')).toBeVisible();
  await press(page, 'Zurück');
  await expect(title(page, 'Du bist nicht angemeldet')).toBeVisible();

  await page.evaluate(() => window.openAppLink!('hearthbloom://foreign-access'));
  await field(page, 'Zugangscode des Kunden').fill('geraten');
  await field(page, 'Berechtigungsschlüssel').fill('local-support');
  // The search is limited to the dialog because the page beneath it has a button "Anmelden" as
  // well, the one pressed at the start of this test.
  await page.getByRole('dialog').getByRole('button', { name: 'Anmelden' }).click();
  await app.changelog.getByRole('button', { name: 'Schließen' }).click();
  await expect(app.tabs).toBeVisible();
});
