/*
 * Drives the room pages in a real browser and compares what they show with what the home receives
 * and reports. The first two tests run at a phone and a desktop size, because on the phone a
 * detail page covers the list while on the desktop both stand side by side. Page objects do the
 * clicking, and the home fixture reads requests, makes one fail or sends a report. The app has to
 * be started before a tab can be tapped, which a hook or the test itself does.
 */
import type { Browser, Page } from '@playwright/test';
import { App } from './support/app';
import type { Home } from './support/home';
import { expect, test } from './support/journey';
import { Places } from './support/places';
import { Things } from './support/things';
import { watchOthers } from './support/watch-others';

/**
 * Used both to read the requests that arrived and to choose the one that fails, so the two have to
 * stay the same name.
 */
const COMMAND = 'place-itemstate-value-change-request';
const PHOTO = 'simulator/cameras/clip/pictures/0.jpg';

const screens = { phone: { width: 390, height: 844 }, desktop: { width: 1280, height: 800 } };

/** Another browser of the same user. */
async function openSecondBrowser(browser: Browser, home: Home, first: Page): Promise<App> {
  // The second browser takes the size of the first, so the same layout and the same steps apply to
  // both.
  const viewport = first.viewportSize();
  // A new context shares no cookies or storage with the first one, so a room that appears in it
  // cannot have come from there.
  const context = await browser.newContext({ baseURL: process.env['APP_URL'], viewport });
  const app = new App(await context.newPage(), home, []);
  await app.startFirst();
  return app;
}

for (const [screen, viewport] of Object.entries(screens)) {
  test.describe(`on a ${screen}`, () => {
    test.use({ viewport });

    test.beforeEach(({ app }) => app.startFirst());

    test('a room with a photo is seen by others, until it is deleted', async ({
      app,
      browser,
      home,
      page,
    }) => {
      const places = new Places(page);
      await app.tabs.getByText('Räume').click();
      await places.describeNew('Atelier');
      await places.choosePhoto(PHOTO);
      await places.create();
      await expect(places.card('Atelier').locator('img[src^="data:image"]')).toBeVisible();

      const other = await openSecondBrowser(browser, home, page);
      // A locator looks for its element only when it is used, so it can be made before the tab
      // with the rooms is open.
      const seen = new Places(other.page).card('Atelier');
      await other.tabs.getByText('Räume').click();
      await expect(seen.locator('img[src^="data:image"]')).toBeVisible();

      await places.card('Atelier').click();
      await expect(places.detail.getByRole('textbox', { name: 'Name' })).toHaveValue('Atelier');
      await places.detail.getByRole('button', { name: 'Raum löschen' }).click();
      // On a phone the card is also hidden while the detail page covers the list. Seeing another
      // room first proves that the list is back, so the next check means a deleted room.
      await expect(places.card('Bad')).toBeVisible();
      await expect(places.card('Atelier')).toBeHidden();
      await expect(seen).toBeHidden();
      // Beside the list the next room takes its place.
      if (screen === 'desktop') {
        await expect(places.detail.getByRole('textbox', { name: 'Name' })).toHaveValue('Bad');
      }
      // The context was opened by hand, so it is closed by hand too.
      await other.page.context().close();
    });

    test('devices move to a new room, where one command reaches them all', async ({
      app,
      home,
      page,
    }) => {
      const places = new Places(page);
      const things = new Things(page);
      const room = page.locator('hb-thing-detail').getByRole('button', { name: 'Raum' });
      const openThing = async (name: string) => {
        await things.open(name);
        // While a page still slides in, it opens no other one.
        if (screen === 'phone') await expect(things.names.first()).toBeHidden();
      };
      await openThing('Emmas Nachtlicht');
      await room.click();
      await places.describeNew('Hobbyraum');
      await places.create();
      // The new room has to be the selected one already, not just be listed. The second device
      // further down finds the same room unselected, so its button is looked up by name alone.
      await page.getByRole('button', { name: 'Hobbyraum', pressed: true }).click();
      await expect(room).toContainText('Hobbyraum');
      // A tap on the selected tab starts it afresh.
      await app.tabs.getByText('Geräte').click();

      await openThing('Heizung bei Emma');
      await room.click();
      await page.getByRole('button', { name: 'Hobbyraum' }).click();
      await expect(room).toContainText('Hobbyraum');

      await app.tabs.getByText('Räume').click();
      await places.card('Hobbyraum').click();
      const { detail } = places;
      // Without exact, a name matches by substring and regardless of case, so the short "An" could
      // hit other buttons.
      await detail.getByRole('button', { name: 'An', exact: true }).click();
      const lamp = detail.getByRole('button', { name: 'Emmas Nachtlicht' }).first();
      await expect(lamp).toHaveAttribute('aria-pressed', 'true');
      const temperature = detail.getByRole('slider');
      await temperature.press('ArrowRight');
      // The list has to match in length too: one switch request and one temperature request,
      // although the room holds two devices. The value 21 is where one press of the arrow key
      // takes the slider.
      await expect
        .poll(() => home.findRequests(COMMAND))
        .toMatchObject([
          { category: 'SWITCH', value: true },
          { category: 'TEMPERATURE_SETPOINT', value: { decimalNumber: 21 } },
        ]);

      app.expectErrors(/failed: {status: 503/);
      await home.disturb({ request: COMMAND, status: 503, times: 1 });
      const toggle = detail.getByRole('switch', { name: 'Alles im Raum' });
      await toggle.click();
      // The order matters: the switch goes off at once, the failure is told, and the switch
      // returns to on. Checking only the end would also pass if the tap had done nothing.
      await expect(toggle).not.toBeChecked();
      await expect(page.getByText('Das hat nicht geklappt')).toBeVisible();
      await expect(toggle).toBeChecked();
    });
  });
}

test('a report changes only the card of its room', async ({ app, home, page }) => {
  await app.startFirst();
  await app.tabs.getByText('Räume').click();
  const card = new Places(page).card('Emmas Zimmer');
  await expect(card).toContainText('20°');
  // Lives outside the retried block, so each try reports a value of its own: 23 first, then 24. A
  // repeated value would already stand on the card and prove nothing.
  let decimalNumber = 22;
  // At the first try the list may still be loading.
  await expect(async () => {
    decimalNumber++;
    // Watching has to begin before the report, or a change elsewhere could slip by.
    const findChanges = await watchOthers(card);
    await home.report('qzm:emmas-radiator:temperature', { decimalNumber, unit: 'CELSIUS' });
    await expect(card).toContainText(`${decimalNumber}°`);
    expect(await findChanges()).toEqual([]);
  }).toPass({ timeout: 15_000 });
});
