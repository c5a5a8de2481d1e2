/*
 * Plays the first start of the app in a browser: the questions put to a new user, the same on a
 * simulated Android phone, and the guided tour of the tabs. The tests act on the page as a user
 * would and then ask `home` which requests arrived, so a run fails if the screen looks right but
 * the wrong data was sent. Errors that a step provokes are announced with `expectErrors` before
 * that step. The two browser sizes share one test body, while the phone and the tour have their
 * own.
 */
import { installFakeShell } from './support/fake-shell';
import { expect, test } from './support/journey';
import { answerFirstQuestions } from './support/phone-in-use';

/**
 * The method is part of the first string because the same path is also read with GET, as the phone
 * test shows when it disturbs that request.
 */
const ADD_RECIPIENT = 'POST /notification-service/api/v1/recipients';
const SET_LOCATION = 'user-location-change-request';

const screens = { phone: { width: 390, height: 844 }, desktop: { width: 1280, height: 800 } };

test.beforeEach(({ app }) => app.expectErrors(401));

// The loop runs while the tests are being collected and registers one group per screen. The
// screen's key goes into the group title, which keeps the two otherwise equal test titles apart.
for (const [screen, viewport] of Object.entries(screens)) {
  test.describe(`in a browser on a ${screen}`, () => {
    test.use({ viewport });

    test('a new user comes to the home, and the next start asks nothing again', async ({
      app,
      home,
      page,
    }) => {
      app.expectErrors(/Could not get user device/);
      await page.goto('/');
      await page.getByRole('textbox').first().fill(home.username);
      await page.keyboard.press('Enter');
      // This has to be checked before `acceptPolicy`, which moves on from the policy.
      await expect(app.policy.getByRole('button', { name: 'Zustimmen' })).toBeDisabled();
      await app.acceptPolicy();
      await app.welcome.click();

      const dialog = page.getByRole('dialog');
      await dialog.getByRole('button', { name: 'Neu anmelden' }).click();
      const name = dialog.getByRole('textbox', { name: 'Name' });
      const register = dialog.getByRole('button', { name: 'Anmelden', exact: true });
      // This name is already taken in the simulated home, so the message shows and the button
      // locks. `fill` replaces the whole value, so the second name starts from a clean field.
      await name.fill('Mias Handy');
      await expect(dialog.getByText('Diesen Namen gibt es schon.')).toBeVisible();
      await expect(register).toBeDisabled();
      await name.fill('Annas Browser');
      await register.click();

      await dialog.getByRole('button', { name: 'Auf der Karte zeigen' }).click();
      await dialog.getByRole('textbox', { name: 'Adresse suchen' }).fill('Rosenweg 12');
      await page.keyboard.press('Enter');
      await expect(dialog.getByText('99998 Herdingen')).toBeVisible();
      await dialog.getByRole('button', { name: 'Speichern' }).click();
      await dialog.getByRole('button', { name: 'Überspringen' }).click();
      // Waits for the last question to leave the page, so that the reload below counts as a new
      // start and does not interrupt the first one.
      await expect(dialog).toHaveCount(0);

      await app.reload();
      await app.changelog.getByRole('button', { name: 'Schließen' }).click();
      await expect(dialog).toHaveCount(0);
      await expect(app.subtitle).toHaveText('');
      // Checked after the reload, so a second registration by the next start would fail here:
      // `toEqual` wants exactly one entry. Unlike the phone below, a browser registers without an
      // `address`.
      expect(await home.findRequests(ADD_RECIPIENT)).toEqual([
        { label: 'Annas Browser', channel: 'ANDROID_PUSH', osVersion: 'unknown' },
      ]);
      expect(await home.countRequests(SET_LOCATION)).toBe(1);
    });
  });
}

test('on the first Android phone of a home, the permission comes before the location', async ({
  app,
  context,
  home,
  page,
}) => {
  app.expectErrors(/Could not get user device/, /lock failed/);
  // The shell must be in place before `goto`, because the app looks for it when it starts. It
  // reports the location as not allowed, which brings up the step "Standort erlauben", while the
  // browser itself grants the position below.
  await installFakeShell(page, { username: home.username, isLocationAllowed: false });
  await context.grantPermissions(['geolocation']);
  await context.setGeolocation({ latitude: 51.165, longitude: 10.45 });
  // An answer of 204 has no content, so the app learns of no registered device and treats this
  // phone as the first.
  await home.disturb({ request: 'GET /notification-service/api/v1/recipients', status: 204 });
  await page.goto('/');
  await app.acceptPolicy();
  await app.welcome.click();

  const dialog = page.getByRole('dialog');
  await expect(dialog.getByRole('textbox', { name: 'Name' })).toHaveValue('Mein Telefon');
  await dialog.getByRole('button', { name: 'Anmelden', exact: true }).click();
  await dialog.getByRole('button', { name: 'Standort erlauben' }).click();
  await dialog.getByRole('button', { name: 'Auf der Karte zeigen' }).click();
  await dialog.getByRole('button', { name: 'Speichern' }).click();

  // Nothing on the page is awaited after "Speichern", so the request may still be on its way and
  // has to be polled for. The latitude must be the one set for the browser above, which shows that
  // the map started at the phone's position.
  await expect.poll(() => home.findRequests(SET_LOCATION)).toMatchObject([{ lat: 51.165 }]);
  const phone = { label: 'Mein Telefon', channel: 'ANDROID_PUSH', osVersion: 'android14' };
  expect(await home.findRequests(ADD_RECIPIENT)).toEqual([
    { ...phone, address: 'fake-push-token' },
  ]);
});

test('the walkthrough leads through the four tabs', async ({ app, home, page }) => {
  // All first questions count as answered except the tour, whose flag is set back to false so that
  // the offer appears.
  await answerFirstQuestions(page, process.env['APP_URL']!, home.username, {
    'walkthrough-already-read': false,
  });
  await app.beLoggedInAs(home.username);
  await page.goto('/');
  const offer = page.getByRole('dialog', { name: 'Lust auf einen Rundgang?' });
  await offer.getByRole('button', { name: 'Rundgang starten' }).click();

  const next = page.getByRole('button', { name: 'Weiter', exact: true });
  const goOn = async () => {
    await next.click();
    // A button ignores a second press right after the first.
    await page.waitForTimeout(500);
  };
  await goOn();
  await goOn();
  // The notice is about the tab in view, also when that is not the one that the step names.
  await app.tabs.getByRole('button', { name: 'Szenarien' }).click();
  await expect(page.getByRole('status')).toContainText('Das sind deine Szenarien.');
  await app.tabs.getByRole('button', { name: 'Räume' }).click();
  await expect(page.getByRole('status')).toContainText('Das sind deine Räume.');
  await app.tabs.getByRole('button', { name: 'Menü' }).click();
  await page.getByRole('button', { name: 'Zurück' }).click();
  await goOn();
  // At each of these steps "Weiter" is hidden until the user has opened the named tab and tapped
  // the tour's notice there. `goOn` must therefore come last, or its click would wait for a button
  // that is not shown.
  for (const tab of ['Geräte', 'Räume', 'Szenarien']) {
    await expect(app.subtitle).toHaveText(tab);
    await expect(next).toBeHidden();
    await app.tabs.getByRole('button', { name: tab }).click();
    await page.getByRole('status').getByText(`Rundgang: ${tab}`).click();
    await goOn();
  }
  await page.getByRole('button', { name: 'Fertig' }).click();
  await expect(app.subtitle).toHaveText('');
  await expect(page.getByRole('status')).toHaveCount(0);
});
