/*
 * Follows the history of a device from its tile into the past, and opens charts from the menu for
 * a whole kind of device and for a single one. Headings and totals are compared with their own
 * earlier text and with patterns, so no expected value depends on the day of the run.
 */
import { expect, test } from './support/journey';
import { Things } from './support/things';

const screens = { phone: { width: 390, height: 844 }, desktop: { width: 1280, height: 800 } };

for (const [screen, viewport] of Object.entries(screens)) {
  test.describe(`on a ${screen}`, () => {
    // The size holds for this group only. The test of the charts at the end runs with the
    // configured one.
    test.use({ viewport });

    test('a tile leads to the history of its device, and from there into the past', async ({
      app,
      home,
      page,
    }) => {
      await app.startFirst();
      await new Things(page).open('Waschmaschine');
      await page.getByRole('button', { name: 'Verlauf' }).click();
      const title = page.getByRole('heading', { level: 1, name: 'Waschmaschine' });
      await expect(title).toBeVisible();
      const week = page.getByRole('heading', { name: /^\d+\.\d+\.\d+ - \d+/ });
      const thisWeek = await week.textContent();
      await page.getByRole('button', { name: 'Vorheriger Zeitraum' }).click();
      await expect(week).not.toHaveText(thisWeek!);
      const total = page.getByRole('definition').first();
      // Waits for a number before the text is read, because textContent takes whatever is there at
      // that moment. With a placeholder in lastWeek, the check after "Monat" could pass without a
      // new total.
      await expect(total).toHaveText(/\d kWh$/);
      const lastWeek = await total.textContent();
      await page.getByRole('button', { name: 'Monat' }).click();
      await expect(total).not.toHaveText(lastWeek!);
      await expect(total).toHaveText(/\d kWh$/);

      app.expectErrors(503);
      await home.disturb({ request: 'getData', status: 503 });
      await page.getByRole('button', { name: 'Vorheriger Zeitraum' }).click();
      await expect(page.getByText('Die Messwerte lassen sich gerade nicht laden.')).toBeVisible();
      // The disturbance was given no number of times, so it is ended by hand before the retry,
      // which could otherwise meet the 503 again.
      await home.calmDown();
      await page.getByRole('button', { name: 'Noch einmal versuchen' }).click();
      await expect(page.getByText('Höchstwert')).toBeVisible();
    });
  });
}

test('the charts of all devices of a kind, and of a single one', async ({ app, page }) => {
  await app.startFirst();
  await app.openMenu('Auswertungen');
  await page.getByRole('button', { name: 'Luftfeuchte Alle Geräte' }).click();
  await expect(page.getByText('Ø-Luftfeuchte')).toBeVisible();
  await app.openMenu('Auswertungen');
  await page.getByRole('button', { name: 'Heizung bei Emma' }).click();
  await expect(page.getByRole('heading', { level: 1, name: 'Heizung bei Emma' })).toBeVisible();
  await expect(page.getByText('Ø-Temperatur')).toBeVisible();
});
