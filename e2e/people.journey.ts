/*
 * Changes and deletes the user's e-mail addresses, phones and locations, and checks that none of
 * them goes while a scenario needs it. Scenarios and failures are set up through `home`; what the
 * user sees is read from the page, and the places that the phone watches are read from the calls
 * to a fake shell. The tests of addresses run on two sizes of screen, the others once each.
 */
import type { Page } from '@playwright/test';
import { findShellCalls, installFakeShell } from './support/fake-shell';
import { expect, test } from './support/journey';
import { pullAside } from './support/rows';

/** The places that the app has last told the phone to watch. */
async function findWatchedPlaces(page: Page): Promise<unknown> {
  // Each call hands over the whole list of places as its third argument, so the last call alone
  // tells what is watched now. Before the first call the result is undefined, and callers have to
  // poll.
  const calls = await findShellCalls(page, 'QVGeofencePlugin.setupGeofencing');
  return calls.at(-1)?.[2];
}

const screens = { phone: { width: 390, height: 844 }, desktop: { width: 1280, height: 800 } };

for (const [screen, viewport] of Object.entries(screens)) {
  test.describe(`on a ${screen}`, () => {
    test.use({ viewport });
    test.beforeEach(({ app }) => app.startFirst());

    test('addresses that could not be loaded come with the connection', async ({
      app,
      home,
      page,
    }) => {
      app.expectErrors(500, /socket connection/);
      // Without `times`, the failure lasts until `calmDown`. That must come before the connection
      // is cut, because the reconnecting app loads the addresses again without a tap.
      await home.disturb({ request: 'GET /notification-service/api/v1/recipients', status: 500 });
      await app.openMenu('Profil', 'E-Mail-Adressen');
      await expect(page.getByText('Die Adressen lassen sich gerade nicht laden.')).toBeVisible();
      await home.calmDown();
      await home.disconnect();
      await expect(page.getByText('oma.helga@example.org')).toBeVisible();
    });

    test('an address stays while a scenario writes to it', async ({ app, home, page }) => {
      const row = (address: string) =>
        page.locator('hbc-list-view-swipe-item', { hasText: address });
      await app.openMenu('Profil', 'E-Mail-Adressen');
      await page.getByRole('button', { name: 'Adresse hinzufügen' }).click();
      const field = page.getByRole('textbox', { name: 'E-Mail-Adresse' });
      await field.fill('nachbar@example.org');
      await expect(page.getByText('Diese Adresse gibt es schon.')).toBeVisible();
      await field.clear();
      // The address is typed key by key with a blank in front, as a keyboard may put it there. The
      // form must take it all the same.
      await field.pressSequentially(' tante@example.org');
      await page.getByRole('button', { name: 'Hinzufügen', exact: true }).click();
      await expect(field).toHaveCount(0);
      await expect(row('tante@example.org')).toContainText('Noch nicht bestätigt');

      const grandma = row('oma.helga@example.org');
      await pullAside(grandma);
      await grandma.getByRole('button', { name: 'löschen' }).click();
      await expect(page.getByText('Ein Szenario schickt Nachrichten')).toBeVisible();
      await page.getByRole('button', { name: 'OK' }).click();
      await home.removeScenario('scenario:everything-fine');
      // The row is still pulled aside from the first try, so its button is tapped without another
      // pull. Only the missing scenario makes the difference.
      await grandma.getByRole('button', { name: 'löschen' }).click();
      await expect(grandma).toHaveCount(0);
      await expect(row('tante@example.org')).toBeVisible();
    });
  });
}

test('a phone stays while a scenario waits for it to come home', async ({ app, home, page }) => {
  await app.startFirst();
  const device = await home.addPhone();
  // The trigger names the assignment by this id and the assignment carries it. Were they
  // different, nothing would tie the scenario to the phone, and the deletion would not be refused.
  const uid = 'geofence:assignment:00000000000000aa';
  const scenario = await home.addScenario(
    {
      label: 'Kaffee für Gäste',
      properties: {},
      triggers: [{ category: 'GEOLOCATION', configuration: { geofenceAssignmentUID: uid } }],
      actions: [],
    },
    [
      {
        uid,
        geofenceUID: 'geofence:home',
        deviceUUIDs: [device.uuid],
        geofenceStateBehaviour: 'SOMEBODY_ENTERED_FENCE',
      },
    ],
  );
  const row = page.locator('hbc-list-view-swipe-item', { hasText: device.label });
  await app.openMenu('Profil', 'Handys');
  await pullAside(row);
  await row.getByRole('button', { name: 'löschen' }).click();
  await expect(page.getByText('Ein Szenario nutzt dieses Handy.')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  await app.follow(row.getByRole('button', { name: device.label, exact: true }));
  await expect(page.getByText('Kaffee für Gäste')).toBeVisible();
  await page.getByRole('button', { name: 'Zurück' }).last().click();

  // The scenario's assignment is left behind. It must not keep the phone from being deleted.
  await home.removeScenario(scenario);
  await row.getByRole('button', { name: 'löschen' }).click();
  await expect(row).toHaveCount(0);
});

test('a location is found, changed and deleted, and the phone watches it meanwhile', async ({
  app,
  home,
  page,
}) => {
  await installFakeShell(page, { username: home.username, isLocationAllowed: false });
  app.expectErrors(/lock failed/);
  await app.startFirst();
  await app.openMenu('Profil', 'Standorte');
  const button = (name: string) => page.getByRole('button', { name });
  const radius = page.getByRole('slider', { name: 'Umkreis' });
  const field = page.getByRole('textbox', { name: 'Name des Standorts' });
  // Only the named properties are compared, and the check is repeated until the phone has been
  // told, which may happen some time after the tap.
  const watched = (place: Record<string, unknown>) =>
    expect.poll(() => findWatchedPlaces(page)).toContainEqual(expect.objectContaining(place));

  await button('Standort erlauben').click();
  // Page and dialog each have a button of this name, so the dialog's is looked up within the
  // dialog.
  await page.getByRole('dialog').getByRole('button', { name: 'Standort erlauben' }).click();
  await expect(button('Standort erlauben')).toHaveCount(0);
  await button('Standort hinzufügen').click();
  await page.getByRole('textbox', { name: 'Adresse' }).fill('Rosenweg 12');
  await page.keyboard.press('Enter');
  await expect(page.getByText('99998 Herdingen')).toBeVisible();
  // One step to the right leads to 600 m. Below, the step that is refused falls back to 600, and
  // the next one leads to 800.
  await radius.press('ArrowRight');
  await field.fill('Bei Oma');
  await page.getByRole('dialog').getByRole('button', { name: 'Standort hinzufügen' }).click();
  await button('Bei Oma (600 m)').click();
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
  await button('Bei Helga (800 m)').click();
  await button('Standort löschen').click();
  await expect(button('Bei Helga')).toHaveCount(0);
  // Here the list is compared as a whole and in order: the deleted place must be gone and the two
  // others must still be watched.
  await expect
    .poll(() => findWatchedPlaces(page))
    .toEqual([
      expect.objectContaining({ label: 'Zuhause' }),
      expect.objectContaining({ label: 'Büro' }),
    ]);

  // This place cannot be deleted, for scenarios wait for somebody to come home.
  await button('Zuhause (400 m)').click();
  await button('Standort löschen').click();
  await expect(page.getByText('Ein Szenario nutzt diesen Standort.')).toBeVisible();
  await button('OK').click();
  // The refusal leaves the place open with its name in the field.
  await expect(field).toHaveValue('Zuhause');
});
