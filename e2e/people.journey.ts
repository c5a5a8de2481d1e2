import type { Page } from '@playwright/test';
import { findShellCalls, installFakeShell } from './support/fake-shell';
import { expect, test } from './support/journey';

/** The places that the phone watches since the app has told it last. */
async function findWatchedPlaces(page: Page): Promise<unknown> {
  const calls = await findShellCalls(page, 'QVGeofencePlugin.setupGeofencing');
  return calls.at(-1)?.[2];
}

test('a location is found, changed and deleted, and the phone watches it meanwhile', async ({
  app,
  home,
  page,
}) => {
  await installFakeShell(page, { username: home.username });
  app.expectErrors(/lock failed/);
  await app.startFirst();
  await app.openMenu('Profil', 'Standorte');
  const button = (name: string) => page.getByRole('button', { name });
  const radius = page.getByRole('slider', { name: 'Umkreis' });
  const field = page.getByRole('textbox', { name: 'Name des Standorts' });
  const watched = (place: Record<string, unknown>) =>
    expect.poll(() => findWatchedPlaces(page)).toContainEqual(expect.objectContaining(place));

  await button('Standort hinzufügen').click();
  await page.getByRole('textbox', { name: 'Adresse' }).fill('Rosenweg 12');
  await page.keyboard.press('Enter');
  await expect(page.getByText('99998 Herdingen')).toBeVisible();
  await radius.press('ArrowRight');
  await field.fill('Bei Oma');
  await page.getByRole('dialog').getByRole('button', { name: 'Standort hinzufügen' }).click();
  await button('Bei Oma (600m)').click();
  await watched({ label: 'Bei Oma', radius: 600 });

  // A refused change gives way to what is stored.
  app.expectErrors(/CHANGE_GEOFENCE_RADIUS_INIT failed/);
  await home.disturb({ request: 'geofence-radius-change', status: 503, times: 1 });
  await radius.press('ArrowRight');
  await expect(page.getByRole('dialog').getByText('Das hat nicht geklappt')).toBeVisible();
  await expect(radius).toHaveAttribute('aria-valuenow', '600');
  await radius.press('ArrowRight');
  await watched({ label: 'Bei Oma', radius: 800 });

  // What stands in the field counts, however quickly the user leaves.
  await field.fill('Bei Helga');
  await page.getByRole('dialog').getByRole('button', { name: 'Zurück' }).click();
  await watched({ label: 'Bei Helga', radius: 800 });
  await button('Bei Helga (800m)').click();
  await button('Standort löschen').click();
  await expect(button('Bei Helga')).toHaveCount(0);
  await expect
    .poll(() => findWatchedPlaces(page))
    .toEqual([
      expect.objectContaining({ label: 'Zuhause' }),
      expect.objectContaining({ label: 'Büro' }),
    ]);

  // Scenarios wait for somebody to come home.
  await button('Zuhause (400m)').click();
  await button('Standort löschen').click();
  await expect(page.getByText('Ein Szenario nutzt diesen Standort.')).toBeVisible();
  await button('OK').click();
  await expect(field).toHaveValue('Zuhause');
});
