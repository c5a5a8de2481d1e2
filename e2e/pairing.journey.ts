/*
 * Takes users through adding and removing devices, while a simulated home plays the gateway. A
 * test first tells `home` how the gateway shall behave, if that matters, then walks through the
 * steps with the wizard, and at the end looks at the device's page or at the requests that the
 * home has received. The first group runs on two sizes of screen and shares a wizard that is made
 * anew before each test. The second group runs with a fake phone shell and adds a login in a
 * browser above the app, locking, and slow or late answers.
 */
import type { Locator } from '@playwright/test';
import type { App } from './support/app';
import { findShellCalls, installFakeShell, loadInAppBrowser } from './support/fake-shell';
import type { Home } from './support/home';
import { expect, test } from './support/journey';
import { PairingWizard } from './support/pairing';
import { Things } from './support/things';

const screens = { phone: { width: 390, height: 844 }, desktop: { width: 1280, height: 800 } };

for (const [screen, viewport] of Object.entries(screens)) {
  test.describe(`on a ${screen}`, () => {
    test.use({ viewport });

    let wizard: PairingWizard;
    test.beforeEach(async ({ app, page }) => {
      wizard = new PairingWizard(page);
      await app.startFirst();
    });

    test('a plug is added, gets a name and switches', async ({ home, page }) => {
      await wizard.add('Steckdosen', 'Zwischenstecker 2.0');
      await wizard.leave('Steck ihn ein', 'Weiter');
      await wizard.leave('Verbunden!', 'Weiter');
      const things = new Things(page);
      await things.nameField.fill('Wasserkocher');
      await things.nameField.press('Enter');
      await page.getByRole('switch', { name: 'Schalter' }).click();
      // The whole list is compared, so a second request to switch fails the test as much as a
      // missing one.
      await expect
        .poll(() => home.findRequests('itemstate-value-change-request'))
        .toEqual([{ itemUID: 'qzm:socketswitch-v2-1:switch', value: true }]);
      // On the phone's narrow screen, the test goes back to the list before it looks for the card;
      // on the desktop it finds the card without leaving the device.
      if (screen === 'phone') await page.getByRole('button', { name: 'Zurück' }).click();
      await expect(things.switch('Wasserkocher')).toHaveAttribute('aria-pressed', 'true');
    });

    test('the user picks one of two, which is refused at first', async ({ app, home, page }) => {
      app.expectErrors(/failed: {status: 503/);
      // What the next search meets must be settled before the step that starts it. This one finds
      // nothing, so the picker's heading comes up and the user goes back; the next finds several
      // devices.
      await home.prepareEncounter({ meets: 'silence' });
      await wizard.add('Sicherheit', 'Rauchmelder');
      await wizard.leave('Schalte das Gerät ein', 'Weiter');
      await wizard.heading('Welcher Rauchmelder ist es?').waitFor();
      await wizard.tap('Zurück');
      await home.prepareEncounter({ meets: 'several' });
      await home.disturb({ request: 'thing-approve-request', status: 503, times: 1 });
      await wizard.leave('Schalte das Gerät ein', 'Weiter');
      await wizard.tap('Rauchmelder RM 2 HB-4711');
      await wizard.tap('Dieses Gerät nehmen');
      await wizard.leave('Nicht verbunden', 'Noch einmal versuchen');
      await wizard.leave('Schalte das Gerät ein', 'Weiter');
      await wizard.tap('Rauchmelder RM 2 HB-4713');
      // Another phone's does not pass for the picked one.
      await home.addThing('qzm:marvik:smokesensor');
      await wizard.tap('Dieses Gerät nehmen');
      await wizard.leave('Verbunden!', 'Weiter');
      await expect(new Things(page).nameField).toHaveValue('Rauchmelder');
      // One request for HB-4711, which was refused with 503, and one for HB-4713, which went
      // through. The device added in between must not lead to a third.
      expect(await home.countRequests('thing-approve-request')).toBe(2);
    });

    test('a camera joins the Wi-Fi once the password is right', async ({ page }) => {
      await wizard.add('Kameras', 'Innenkamera DCS-2132L');
      await wizard.leave('Schließ die Kamera an', 'Weiter');
      await wizard.tap('DCS-2132L HB-4711');
      await wizard.tap('Dieses Gerät nehmen');
      await wizard.leave('Wie soll sie verbunden sein?', 'Mit WLAN');
      await wizard.leave('Wähle dein WLAN', 'Zuhause');
      const password = page.getByPlaceholder('WLAN-Passwort');
      await password.fill('falsch');
      await wizard.tap('Verbinden');
      const alert = page.getByRole('dialog', { name: 'Falsches Passwort' });
      await alert.getByRole('button', { name: 'OK' }).click();
      // After the wrong password the field has the focus again, so the user can type at once.
      // `fill` replaces what stands there, so the second try does not send both words.
      await expect(password).toBeFocused();
      await password.fill('richtig');
      await wizard.tap('Verbinden');
      await wizard.leave('Deine Kamera ist im WLAN', 'Weiter');
      await wizard.leave('Verbunden!', 'Weiter');
      await expect(page.getByRole('img', { name: 'Livebild' })).toBeVisible();
    });

    test('a device that does not answer is removed by force', async ({ page }) => {
      const things = new Things(page);
      await things.open('Nachttischlampe');
      await page.getByRole('button', { name: 'Gerät löschen' }).click();
      await wizard.leave('Dieses Gerät löschen?', 'Löschen');
      await wizard.leave('Das Gerät hat sich nicht gemeldet', 'Trotzdem löschen');
      await wizard.leave('Gelöscht', 'Fertig');
      // A list still being drawn would also lack the deleted lamp. Seeing another device first
      // shows that the list is there.
      await expect(things.card('Schlafzimmerfenster')).toBeVisible();
      await expect(things.card('Nachttischlampe')).toHaveCount(0);
    });

    test.describe('a room thermostat takes a radiator along', () => {
      let radiator: Locator;
      test.beforeEach(async ({ page }) => {
        const links = page.locator('hb-thing-detail-item-value-delegation-list');
        // A locator looks for its element only when it is used, so it can be made here, long
        // before the thermostat's page with this list exists.
        radiator = links.getByText('Heizung bei Emma');
        await wizard.add('Heizung', 'Raumthermostat');
        await wizard.leave('Schalte das Gerät ein', 'Weiter');
        await wizard.leave('Verbunden!', 'Weiter');
        // The radiator is chosen here but not confirmed. Each test below leaves this step by
        // another button, and both must end with the radiator linked.
        await wizard.leave('Welche Heizkörper gehören dazu?', 'Heizung bei Emma');
      });

      test('at the end', async () => {
        await wizard.tap('Fertig');
        await expect(radiator).toBeVisible();
      });

      test('before the next device is added, also after a refusal', async ({ app, home, page }) => {
        app.expectErrors(/failed: {status: 503/);
        // Only the first request is refused. The step must therefore stay open with its choice, so
        // that the same button can send it once more.
        await home.disturb({ request: 'delegator-add-request', status: 503, times: 1 });
        await wizard.tap('Heizkörperthermostat hinzufügen');
        const alert = page.getByRole('dialog', { name: 'Nicht gespeichert' });
        await alert.getByRole('button', { name: 'OK' }).click();
        // A second tap at once does not count.
        await page.waitForTimeout(500);
        await wizard.tap('Heizkörperthermostat hinzufügen');
        await wizard.tap('Heizung');
        await wizard.tap('Heizkörperthermostat');
        await wizard.heading('Schalte das Gerät ein').waitFor();
        // Giving up the second device must not undo the first: the radiator was stored before the
        // next search began.
        await wizard.tap('Abbrechen');
        await new Things(page).open('Raumthermostat');
        await expect(radiator).toBeVisible();
      });
    });
  });
}

test.describe("in the phone's app", () => {
  // Without `isMobile`, the browser reports a screen in landscape.
  test.use({ isMobile: true, hasTouch: true });

  test.beforeEach(async ({ app, home, page }) => {
    await installFakeShell(page, { username: home.username });
    app.expectErrors(/lock failed/);
    await app.startFirst();
  });

  test("a camera needs a login at its maker's first", async ({ page }) => {
    const wizard = new PairingWizard(page);
    await wizard.add('Kameras', 'Außenkamera von Netatmo');
    await wizard.leave('Melde dich bei Netatmo an', 'Anmelden');
    const findCalls = (action: string) => findShellCalls(page, `InAppBrowser.${action}`);
    // The browser is opened hidden and shown only when its first page has loaded, so between the
    // two there must be an `open` and no `show`.
    await expect
      .poll(() => findCalls('open'))
      .toMatchObject([[expect.any(String), { hidden: true }]]);
    expect(await findCalls('show')).toEqual([]);
    const [[address]] = (await findCalls('open')) as [[string]];
    await loadInAppBrowser(page, address);
    await expect.poll(() => findCalls('show')).toHaveLength(1);
    const form = { username: 'anna@example.de', password: 'geheim' };
    // The form is sent without a visible browser. The request follows redirects, so
    // `nextPage.url()` is the address where the login ends, and loading that one makes the app
    // close the browser.
    const nextPage = await page.request.post(address, { form });
    await loadInAppBrowser(page, nextPage.url());
    await expect.poll(() => findCalls('close')).toHaveLength(1);

    await wizard.leave('Verbunden!', 'Weiter');
    await wizard.leave('Läuft die Kamera schon?', 'Weiter');
    await wizard.leave('Verbunden!', 'Weiter');
    await expect(page.getByRole('img', { name: 'Livebild' })).toBeVisible();
  });

  /** Locks the phone while the gateway reports its next step. */
  async function missNextReport(app: App, home: Home): Promise<void> {
    // When the phone wakes late, the app has connected already, and does so again: then what it has
    // just asked for gets lost.
    app.expectErrors(
      /socket connection/,
      /status-check-request-v1\+json failed: ConnectionLostError/,
    );
    // The order makes the report get lost: the app sleeps, the connection is cut, and only then
    // does the gateway take its step. After `resume` the app has to find out by itself what has
    // happened.
    await app.page.evaluate(() => document.dispatchEvent(new Event('pause')));
    await home.disconnect();
    await home.takeStep();
    await app.page.evaluate(() => document.dispatchEvent(new Event('resume')));
  }

  test('a search ends well while the phone is locked', async ({ app, home, page }) => {
    const wizard = new PairingWizard(page);
    await home.holdWork();
    await wizard.add('Steckdosen', 'Zwischenstecker 2.0');
    await wizard.leave('Steck ihn ein', 'Weiter');
    await wizard.heading('Drücke jetzt die Taste').waitFor();
    await missNextReport(app, home);
    await wizard.leave('Verbunden!', 'Weiter');
    await expect(new Things(page).nameField).toHaveValue('Steckdose');
  });

  test('nothing gets lost that the gateway reports to a locked phone', async ({
    app,
    home,
    page,
  }) => {
    const wizard = new PairingWizard(page);
    await home.holdWork();
    await wizard.add('Sicherheit', 'Rauchmelder');
    await wizard.leave('Schalte das Gerät ein', 'Das Gerät ist gebraucht');
    await wizard.heading('Löse es mit der Taste vom alten Gateway').waitFor();
    await missNextReport(app, home);
    await wizard.leave('Schalte das Gerät ein', 'Weiter');
    await wizard.heading('Welcher Rauchmelder ist es?').waitFor();
    await missNextReport(app, home);
    // The work is let go only when the second request to start a search has arrived, which may
    // take a moment after the phone wakes.
    await expect.poll(() => home.countRequests('discovery-start-request')).toBe(2);
    await home.resumeWork();
    await wizard.tap('Rauchmelder RM 2 HB-4712');
    await wizard.tap('Dieses Gerät nehmen');
    await wizard.leave('Verbunden!', 'Weiter');
  });

  test('a late answer about the Wi-Fi leads nowhere once the user has gone back', async ({
    home,
    page,
  }) => {
    const wizard = new PairingWizard(page);
    // The answer about the wrong password is held back for 4000, long enough to go back and choose
    // the cable. The wait of 6000 further down outlasts it, so a late refusal would have shown
    // itself by then.
    await home.disturb({ request: 'wifi-set-request', delay: 4000 });
    await wizard.add('Kameras', 'Innenkamera DCS-2132L');
    await wizard.leave('Schließ die Kamera an', 'Weiter');
    await wizard.tap('DCS-2132L HB-4711');
    await wizard.tap('Dieses Gerät nehmen');
    await wizard.leave('Wie soll sie verbunden sein?', 'Mit WLAN');
    await wizard.leave('Wähle dein WLAN', 'Zuhause');
    await page.getByPlaceholder('WLAN-Passwort').fill('falsch');
    await wizard.tap('Verbinden');
    await wizard.tap('Zurück');
    await wizard.leave('Wähle dein WLAN', 'Beim Kabel bleiben');
    await wizard.heading('Verbunden!').waitFor();
    // The camera's answer comes a moment after the gateway's.
    await page.waitForTimeout(6000);
    await wizard.leave('Verbunden!', 'Weiter');
    // The cable's way approves the camera once; the late answer must not do so again.
    expect(await home.countRequests('thing-approve-request')).toBe(1);
  });

  test('only the device joins that was chosen last, though the gateway is slow', async ({
    home,
    page,
  }) => {
    const wizard = new PairingWizard(page);
    await home.prepareEncounter({ delay: 6 });
    await wizard.add('Steckdosen', 'Zwischenstecker 2.0');
    await wizard.leave('Steck ihn ein', 'Weiter');
    // Going back only counts once the gateway knows of the first search. Earlier there would be
    // nothing to cancel, and the count at the end would not reach 2.
    await expect.poll(() => home.countRequests('discovery-start-request')).toBe(1);
    await wizard.tap('Zurück');
    await wizard.tap('Zwischenstecker');
    await wizard.leave('Steck ihn ein', 'Weiter');
    await wizard.leave('Verbunden!', 'Weiter');
    await expect(new Things(page).nameField).toBeVisible();
    // That of the search which the user has left, and that of the one which has found the device.
    await expect.poll(() => home.countRequests('discovery-cancel-request')).toBe(2);
  });

  test('a used device is released, also while a search from before a restart of the app runs', async ({
    app,
    home,
    page,
  }) => {
    const wizard = new PairingWizard(page);
    const begin = async (button: string, title: string) => {
      // With silence the search finds nothing and goes on, so it still runs in the gateway when
      // the app is reloaded. The second round has to get past it.
      await home.prepareEncounter({ meets: 'silence' });
      await wizard.add('Sicherheit', 'Rauchmelder');
      await wizard.leave('Schalte das Gerät ein', button);
      await wizard.heading(title).waitFor();
    };
    await begin('Weiter', 'Welcher Rauchmelder ist es?');
    await app.reload();
    await begin('Das Gerät ist gebraucht', 'Löse es mit der Taste vom alten Gateway');
  });

  test('there is nothing to pick when the gateway takes the device by itself', async ({
    home,
    page,
  }) => {
    const wizard = new PairingWizard(page);
    await home.prepareEncounter({ meets: 'taken' });
    await wizard.add('Sicherheit', 'Rauchmelder');
    await wizard.leave('Schalte das Gerät ein', 'Weiter');
    await wizard.leave('Verbunden!', 'Weiter');
    await expect(new Things(page).nameField).toHaveValue('Rauchmelder');
  });

  test('a new siren takes the place of the old one only when the user agrees', async ({ page }) => {
    const wizard = new PairingWizard(page);
    await wizard.add('Sicherheit', 'Alarmsirene');
    // One locator serves for both times the question is asked. Cancelling leaves the user at the
    // choice of devices, where the same tap asks again.
    const question = page.getByRole('dialog', { name: 'Vorhandenes Gerät ersetzen?' });
    await expect(question).toContainText('„Sirene“');
    await question.getByRole('button', { name: 'Abbrechen' }).click();
    await wizard.tap('Alarmsirene');
    await question.getByRole('button', { name: 'Ersetzen' }).click();
    await wizard.heading('Schalte das Gerät ein').waitFor();
  });
});
