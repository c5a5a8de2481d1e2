import { expect, test } from './support/journey';

const screens = { phone: { width: 390, height: 844 }, desktop: { width: 1280, height: 800 } };

for (const [screen, viewport] of Object.entries(screens)) {
  test.describe(`on a ${screen}`, () => {
    test.use({ viewport });

    test('a voice name that is taken gives way to a new one, while the device reports', async ({
      app,
      home,
      page,
    }) => {
      const list = page.locator('hb-voice-control-list');
      const name = page.getByRole('textbox', { name: 'Name für Alexa' });
      const save = page.getByRole('button', { name: 'Speichern' });
      await app.startFirst();
      await app.openMenu('Sprachsteuerung');
      // The help comes by itself on the first visit.
      await expect(page.getByRole('heading', { name: 'Alexa verbinden' })).toBeVisible();
      await expect(list).toBeHidden();
      await page.getByRole('button', { name: 'Schließen' }).click();

      await expect(list.getByRole('button', { name: 'Diesen Namen gibt es mehrmals' })).toHaveCount(
        2,
      );
      await list.getByRole('button', { name: 'Emmas Nachtlicht' }).click();
      await expect(name).toHaveValue('Nachtlicht');
      await expect(page.getByText('So heißt schon ein anderes Gerät.')).toBeVisible();
      await expect(save).toBeDisabled();

      await name.fill('Sternen');
      for (const value of [true, false]) await home.report('qzm:night-light:switch', value);
      await name.press('End');
      await name.pressSequentially('licht', { delay: 50 });
      await expect(save).toBeEnabled();
      await name.press('Enter');
      await expect(page.getByRole('dialog')).toContainText('Alexa, suche neue Geräte');
      await page.getByRole('dialog').getByRole('button', { name: 'OK' }).click();
      await expect(list.getByText('"Sternenlicht"')).toBeVisible();
      await expect(list.getByRole('button', { name: 'Diesen Namen gibt es mehrmals' })).toHaveCount(
        0,
      );

      // A device that somebody removes takes its page with it.
      await list.getByRole('button', { name: 'Emmas Nachtlicht' }).click();
      await expect(name).toHaveValue('Sternenlicht');
      await home.removeThing('qzm:night-light');
      await expect(list).toBeVisible();
      await expect(list.getByRole('button', { name: 'Emmas Nachtlicht' })).toHaveCount(0);
    });
  });
}

test('what did not come comes with a second try', async ({ app, home, page }) => {
  await app.startFirst();
  app.expectErrors(500);
  await home.disturb({ request: 'supportedItemCategories', status: 500 });
  await app.openMenu('Sprachsteuerung');
  await page.getByRole('button', { name: 'Schließen' }).click();
  await expect(page.getByText('lassen sich gerade nicht laden')).toBeVisible();
  await expect(page.getByText('Keines deiner Geräte')).toHaveCount(0);
  await home.calmDown();
  await page.getByRole('button', { name: 'Noch einmal versuchen' }).click();
  await expect(page.locator('hb-voice-control-list')).toBeVisible();
});
