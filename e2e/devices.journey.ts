/*
 * Operates devices through their pages, on a phone and on a desktop, and checks both the screen
 * and the simulated home. The app starts anew before each test. Commands are looked up among the
 * requests that the home has received, refusals and presses of keys are brought about from its
 * side, and a second browser context shows whether a change was stored beyond the first one.
 */
import { App } from './support/app';
import { expect, test } from './support/journey';
import { Things } from './support/things';

const COMMAND = 'itemstate-value-change-request';

const screens = { phone: { width: 390, height: 844 }, desktop: { width: 1280, height: 800 } };

for (const [screen, viewport] of Object.entries(screens)) {
  test.describe(`on a ${screen}`, () => {
    test.use({ viewport });

    // The promise is returned, so a test begins only when the start is complete.
    test.beforeEach(({ app }) => app.startFirst());

    test('a lamp is dimmed and switched off', async ({ home, page }) => {
      await new Things(page).open('Licht am Esstisch');
      const level = page.getByRole('slider', { name: 'Helligkeit' });
      const lamp = page.getByRole('switch', { name: 'Schalter' });
      await expect(level).toHaveAttribute('aria-valuetext', '60 %');
      const knob = page.locator('.color-slider__button');
      await knob.hover();
      const { x, y } = (await knob.boundingBox())!;
      await page.mouse.down();
      // x is the left edge of the knob, and 200 px to the right of it is far enough to take the
      // level from 60 % to 100 %. The steps make it a drag with moves in between instead of one
      // jump.
      await page.mouse.move(x + 200, y + 16, { steps: 5 });
      await page.mouse.up();
      await expect(level).toHaveAttribute('aria-valuetext', '100 %');
      // The lengths of the arrays have to match as well, so all moves of the drag together may
      // have sent just one command.
      await expect
        .poll(() => home.findRequests(COMMAND))
        .toMatchObject([{ itemUID: 'qzm:dining-light:dimmer', value: { decimalNumber: 100 } }]);

      await expect(lamp).toBeEnabled();
      await lamp.click();
      await expect(lamp).not.toBeChecked();
      await expect(level).toHaveAttribute('aria-valuetext', '0 %');
      // One command came from the drag and one from the switch. The level of 0 % follows from
      // switching off and sends none of its own.
      expect(await home.countRequests(COMMAND)).toBe(2);
    });

    test('a shutter that cannot move goes back on screen', async ({ app, home, page }) => {
      app.expectErrors(/failed: {status: 503/);
      await new Things(page).open('Rollladen Terrasse');
      const shutter = page.getByRole('slider', { name: 'Rollladen' });
      await home.disturb({ request: COMMAND, status: 503 });
      await shutter.press('Home');
      // The page shows the new position before the home has answered. The refusal then takes it
      // from 0 % back to 100 %, so this passing value has to be checked first.
      await expect(shutter).toHaveAttribute('aria-valuetext', '0 %');
      await expect(page.getByText('Das hat nicht geklappt')).toBeVisible();
      await expect(shutter).toHaveAttribute('aria-valuetext', '100 %');
    });

    test('a press of a key on the wall lights up', async ({ home, page }) => {
      await new Things(page).open('Taster an der Haustür');
      const key = page.locator('hbc-keypad').getByRole('button', { name: '1' });
      await expect(key).toBeEnabled();
      // The press comes from the home and not from the page, so the key lights up through the
      // event alone and has to go out again by itself.
      await home.pressKey('qzm:hall-keypad:key', 'LONG');
      await expect(key).toHaveClass(/active/);
      await expect(key).not.toHaveClass(/--active/);
    });

    test('a new icon shows in the list and on the next phone', async ({ browser, home, page }) => {
      const things = new Things(page);
      const back = page.getByRole('button', { name: 'Zurück' });
      await things.open('Waschmaschine');
      await page.getByRole('button', { name: 'Symbol wählen' }).click();
      await page.locator('button:has([href="#custom_washing-machine"])').click();
      await expect(page.locator('hb-icon-grid')).toHaveCount(0);
      // On a phone the page of the device covers the list, so it is left first. On a desktop the
      // list stays beside it.
      if (screen === 'phone') await back.click();
      await expect(things.icon('Waschmaschine')).toHaveAttribute('href', '#custom_washing-machine');

      // The new context starts without the storage of the first, so the icon it shows has to come
      // from the home.
      const context = await browser.newContext({ baseURL: process.env['APP_URL'], viewport });
      const next = new App(await context.newPage(), home, []);
      await next.startFirst();
      await expect(new Things(next.page).icon('Waschmaschine')).toHaveAttribute(
        'href',
        '#custom_washing-machine',
      );
      await context.close();
    });

    test('new software is found and installed', async ({ page }) => {
      const things = new Things(page);
      await things.open('Waschmaschine');
      await page.getByRole('button', { name: 'Nach Update suchen' }).click();
      await page.getByRole('button', { name: 'Update installieren' }).click();
      const dialog = page.getByRole('dialog');
      await dialog.getByRole('button', { name: 'Installieren' }).click();
      await dialog.getByRole('button', { name: 'OK' }).click();
      // During the update, the thing has no page.
      await expect(page.getByRole('heading', { name: 'Waschmaschine' })).toHaveCount(0);
      // The tile with its switch is back once the update is through. Only then can the page be
      // opened again to read the new version.
      await expect(things.switch('Waschmaschine')).toBeVisible();
      await things.open('Waschmaschine');
      await expect(page.getByText('1.5.0')).toBeVisible();
    });

    test('a setting and a link are changed', async ({ page }) => {
      const things = new Things(page);
      const back = page.getByRole('button', { name: 'Zurück' });
      await things.open('Sirene');
      await page.getByRole('button', { name: 'Ton ändern' }).click();
      await page.getByRole('dialog').getByText('Gong').click();
      // The option in the dialog is called "Gong" too. It has to be gone, or the next line could
      // find it instead of the changed setting.
      await expect(page.getByRole('dialog')).toHaveCount(0);
      await expect(page.getByText('Gong')).toBeVisible();

      if (screen === 'phone') await back.click();
      await things.open('Thermostat Schlafzimmer');
      await page.getByRole('button', { name: 'Verknüpfungen ändern' }).click();
      await page.getByRole('dialog').getByText('Heizung bei Emma').click();
      await page.getByRole('button', { name: 'Speichern' }).click();
      // The search is limited to the list of links, because a desktop also shows the tile of
      // "Heizung bei Emma" beside the page.
      const links = page.locator('hb-thing-detail-item-value-delegation-list');
      await links.getByRole('button', { name: 'Heizung bei Emma' }).click();
      await expect(page.getByRole('heading', { name: 'Heizung bei Emma' })).toBeVisible();
    });
  });
}
