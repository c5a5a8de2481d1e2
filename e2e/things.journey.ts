import { App } from './support/app';
import { expect, test } from './support/journey';
import { Things } from './support/things';
import { watchOthers } from './support/watch-others';

const COMMAND = 'itemstate-value-change-request';
const RENAME = 'thing-label-change-request';
const WASHING_MACHINE = 'qzm:washing-machine:switch';

const screens = { phone: { width: 390, height: 844 }, desktop: { width: 1280, height: 800 } };

for (const [screen, viewport] of Object.entries(screens)) {
  test.describe(`on a ${screen}`, () => {
    test.use({ viewport });

    test.beforeEach(({ app }) => app.startFirst());

    test('a tap switches at once, and a hand at the device is seen', async ({ home, page }) => {
      const washingMachine = new Things(page).switch('Waschmaschine');
      await home.disturb({ request: COMMAND, delay: 4000, times: 1 });
      await washingMachine.click();
      await expect(washingMachine).toHaveAttribute('aria-pressed', 'false', { timeout: 3000 });
      await expect
        .poll(() => home.findRequests(COMMAND))
        .toEqual([{ itemUID: WASHING_MACHINE, value: false }]);
      await home.report(WASHING_MACHINE, true);
      await expect(washingMachine).toHaveAttribute('aria-pressed', 'true');
    });

    test('a report changes only the card of its device', async ({ home, page }) => {
      const things = new Things(page);
      let isOn = true;
      // At the first try the list may still be loading.
      await expect(async () => {
        isOn = !isOn;
        const findChanges = await watchOthers(things.card('Waschmaschine'));
        await home.report(WASHING_MACHINE, isOn);
        await expect(things.switch('Waschmaschine')).toHaveAttribute('aria-pressed', `${isOn}`);
        expect(await findChanges()).toEqual([]);
      }).toPass({ timeout: 15_000 });
    });

    test('a refused command is taken back with a message', async ({ app, home, page }) => {
      app.expectErrors(/failed: {status: 503/);
      const washingMachine = new Things(page).switch('Waschmaschine');
      await home.disturb({ request: COMMAND, status: 503 });
      await washingMachine.click();
      await expect(page.getByText('Das hat nicht geklappt')).toBeVisible();
      await expect(washingMachine).toHaveAttribute('aria-pressed', 'true');
    });

    test('the order of the cards is the same on the next device', async ({
      app,
      browser,
      home,
      page,
    }) => {
      const things = new Things(page);
      // An order that the app has not read yet is not replaced.
      await expect.poll(() => home.countRequests('thing-dashboard-coin-order')).toBeGreaterThan(0);
      await things.move('Waschmaschine', 'Fernbedienung');
      await expect(things.names.first()).toHaveText('Waschmaschine');
      await app.tabs.getByText('Geräte').click();

      const context = await browser.newContext({ baseURL: process.env['APP_URL'], viewport });
      const next = new App(await context.newPage(), home, []);
      await next.startFirst();
      const nextThings = new Things(next.page);
      await expect(nextThings.names.first()).toHaveText('Waschmaschine');

      // The first device learns of a newer order when its list comes into view.
      await nextThings.move('Fernbedienung', 'Waschmaschine');
      await next.tabs.getByText('Geräte').click();
      await expect.poll(() => home.countRequests('POST /storage-service/api/v1/configs')).toBe(2);
      await app.tabs.getByText('Räume').click();
      await app.tabs.getByText('Geräte').click();
      await expect(things.names.first()).toHaveText('Fernbedienung');
      await context.close();
    });

    test('a new name counts everywhere', async ({ home, page }) => {
      const things = new Things(page);
      await things.open('Waschmaschine');
      await things.nameField.fill('Waschautomat');
      await things.nameField.press('Enter');
      await expect
        .poll(() => home.findRequests(RENAME))
        .toEqual([{ thingUID: 'qzm:washing-machine', label: 'Waschautomat' }]);
      // The gateway gives it the capital letter back.
      await things.nameField.fill('waschautomat');
      await things.nameField.press('Enter');
      await expect(things.nameField).toHaveValue('Waschautomat');
      if (screen === 'phone') await page.getByRole('button', { name: 'Zurück' }).click();
      await expect(things.card('Waschautomat')).toBeVisible();
    });

    test('a thermostat gets one command for several taps', async ({ home, page }) => {
      await new Things(page).open('Heizung bei Emma');
      const setpoint = page.getByRole('slider', { name: 'Wunschtemperatur' });
      await expect(setpoint).toHaveAttribute('aria-valuetext', '20,5 °C');
      await setpoint.press('ArrowUp');
      await setpoint.press('ArrowUp');
      await setpoint.press('ArrowUp');
      await expect(setpoint).toHaveAttribute('aria-valuetext', '22 °C');
      await expect
        .poll(() => home.findRequests(COMMAND))
        .toMatchObject([{ value: { decimalNumber: 22 } }]);
    });

    test('after a lost connection only the values change', async ({ app, home, page }) => {
      app.expectErrors(/socket connection/, /WebSocket connection .* 503/);
      const things = new Things(page);
      const lamp = things.switch('Stehlampe');
      await things.card('Fernbedienung').hover();
      await page.mouse.wheel(0, 5000);
      await expect(lamp).toHaveAttribute('aria-pressed', 'true');
      // The card moves its coin once the room is known.
      await expect(things.card('Stehlampe')).toContainText('Wohnzimmer');
      const place = await lamp.boundingBox();
      const states = await lamp.evaluateHandle((button) => {
        const seen: (string | null)[] = [];
        new MutationObserver(() => seen.push(button.ariaPressed)).observe(button, {
          attributeFilter: ['aria-pressed'],
        });
        return seen;
      });

      await home.disturb({ request: '/socket', status: 503, times: 1 });
      await home.disconnect();
      await expect(app.subtitle).toHaveText('Nicht verbunden');
      await home.report('qzm:floor-lamp:switch', false);
      await expect(app.subtitle).toHaveText('');
      await expect(lamp).toHaveAttribute('aria-pressed', 'false');
      expect(await states.jsonValue()).toEqual(['false']);
      expect(await lamp.boundingBox()).toEqual(place);
    });
  });
}

test('a defective report leaves the cards as they are, and they follow the next ones', async ({
  app,
  home,
  page,
}) => {
  await app.startFirst();
  const things = new Things(page);
  app.expectErrors(/Left out body\.things/);
  await home.announce('place.place-things-changed-event-v1', { uid: 'cellar', things: 7 });
  await home.report(WASHING_MACHINE, false);
  await expect(things.switch('Waschmaschine')).toHaveAttribute('aria-pressed', 'false');
  await expect(things.card('Waschmaschine')).toContainText('Waschküche');
});

test('the next start shows the latest states before there is a connection', async ({
  app,
  home,
  page,
}) => {
  await app.startFirst();
  const things = new Things(page);
  const washingMachine = things.switch('Waschmaschine');
  // What changes after the things were stored has to be stored as well.
  await expect.poll(() => things.countStored()).toBeGreaterThan(0);
  await home.report(WASHING_MACHINE, false);
  await expect(washingMachine).toHaveAttribute('aria-pressed', 'false');

  await home.disturb({ request: '/socket', swallow: true });
  app.expectErrors(/Could not esatablish backend connection/);
  await app.reload();
  await expect(washingMachine).toHaveAttribute('aria-pressed', 'false');
});
