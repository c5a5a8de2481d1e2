/*
 * Tests what a user can do with the gateway itself: update it, back it up and restore it, and
 * change its location. The simulated gateway is steered through `home`, which changes its status,
 * lets its work advance step by step, and loses, refuses or delays single requests. That way
 * short-lived states, such as a locked button or a running step, stay long enough to be checked.
 * Many checks wait for something to vanish, because dialogs here often close without a tap.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './support/journey';
import { Things } from './support/things';

/**
 * Newer than the 4.2.1 that the gateway starts with, so sending this status makes the app offer an
 * update. One test copies it with a still higher version.
 */
const firmwareStatus = {
  status: 'UPDATE_AVAILABLE',
  availableVersion: '4.3.0',
  mandatory: false,
};

/** Closes the help, which comes by itself on the first visit and takes no tap at first. */
async function leaveHelp(page: Page): Promise<void> {
  // While the help is open, the button of the page beneath it is not visible. The click below then
  // waits until the help accepts a tap.
  await expect(page.getByText('Backup erstellen')).toBeHidden();
  await page.getByRole('button', { name: 'Schließen' }).click();
}

test('an update of the gateway, from the offer to the notice', async ({ app, home, page }) => {
  // A locator is looked up anew at each use, so this helper keeps working after the reload further
  // down. It looks inside the dialog alone, so buttons of the page behind it do not match.
  const button = (name: string) => page.getByRole('dialog').getByRole('button', { name });
  const heading = (name: string) => page.getByRole('heading', { name });
  await app.startFirst();
  await app.openMenu('Gateway');
  await expect(page.getByText('Version: 4.2.1')).toBeVisible();
  // From here on the gateway advances by one step per `takeStep`, until `resumeWork`. This has to
  // be set before the update starts, or the steps would run past the checks.
  await home.holdWork();
  await home.changeStatus({ firmwareStatus });

  // The gateway takes no order at first.
  app.expectErrors(/Could not trigger firmware update/);
  // With the detail "PENDING" the gateway refuses the order. The offer stays open, so the same
  // button can be pressed again later.
  await home.changeStatus({ gatewayStatus: { value: 'REGULAR', detail: 'PENDING' } });
  await button('Jetzt aktualisieren').click();
  const refusal = page.getByText('Update nicht gestartet');
  await expect(refusal.last()).toBeVisible();
  await home.changeStatus({ gatewayStatus: { value: 'REGULAR', detail: 'OPERATIONAL' } });
  // Nobody closes the refusal. It has to go by itself once the gateway reports that it is
  // operational.
  await expect(refusal).toHaveCount(0);
  await button('Jetzt aktualisieren').click();

  await expect(heading('Update läuft')).toBeVisible();
  await home.takeStep();
  await expect(page.getByText('Schritt 1 von 6')).toBeVisible();
  await expect(button('Update abbrechen')).toBeEnabled();
  // One step was taken before, so two more lead to step 3 of 6. By then the update can no longer
  // be cancelled, although it still could at step 1.
  await home.takeStep();
  await home.takeStep();
  await expect(page.getByText('Schritt 3 von 6')).toBeVisible();
  await expect(button('Update abbrechen')).toBeDisabled();
  // The card stays over the app that starts anew.
  await app.reload();
  await expect(page.getByText('Schritt 3 von 6')).toBeVisible();

  // Lets the remaining steps run without further calls, up to the finished update. The version on
  // the gateway's page then confirms that the update took effect.
  await home.resumeWork();
  await expect(heading('Update fertig')).toBeVisible();
  await button('Schließen').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await app.openMenu('Gateway');
  await expect(page.getByText('Version: 4.3.0')).toBeVisible();
});

test('the page of the gateway leads to its location, its radio module and an update', async ({
  app,
  home,
  page,
}) => {
  const heading = (name: string) => page.getByRole('heading', { name });
  await app.startFirst();
  await app.openMenu('Gateway');
  const update = page.getByRole('button', { name: 'Update starten' });
  await update.click();
  await expect(heading('Kein Update nötig')).toBeVisible();
  await page.getByRole('dialog').getByRole('button', { name: 'Schließen' }).click();

  // Each round returns to the gateway's page, where the button for the next round is found.
  for (const name of ['Standort', 'Funkmodul']) {
    await app.follow(page.getByRole('button', { name, exact: true }));
    await expect(heading(name)).toBeVisible();
    await page.getByRole('button', { name: 'Zurück' }).click();
  }

  // The new status opens the offer without a tap. It is put off here so that the update is started
  // with the page's own button instead.
  await home.changeStatus({ firmwareStatus });
  await page.getByRole('dialog').getByRole('button', { name: 'Später' }).click();
  // The slow answer leaves time to see that the button is locked between the tap and the start of
  // the update.
  await home.disturb({ request: 'trigger-firmware-update', delay: 3000 });
  await update.click();
  await expect(update).toBeDisabled();
  await expect(heading('Update läuft')).toBeVisible();
});

test('an update that is cancelled, and then put off for some days', async ({ app, home, page }) => {
  const button = (name: string) => page.getByRole('dialog').getByRole('button', { name });
  await app.startFirst();
  await home.holdWork();
  await home.changeStatus({ firmwareStatus });
  await button('Jetzt aktualisieren').click();
  await expect(page.getByRole('heading', { name: 'Update läuft' })).toBeVisible();
  await home.takeStep();
  // The first cancellation gets lost, so the button stays locked with no answer. The failure
  // announced below stands in for the gateway's reply and must unlock it again. Because of `times:
  // 1`, the second cancellation gets through.
  await home.disturb({ request: 'cancel-firmware-update', swallow: true, times: 1 });
  await button('Update abbrechen').click();
  await expect(button('Update abbrechen')).toBeDisabled();
  await home.announce('cancel-firmware-update-failed-v1', { message: 'BUSY' });
  await expect(page.getByText('Das Update läuft weiter').last()).toBeVisible();
  // A second tap at once does not count.
  await page.waitForTimeout(500);
  await button('Update abbrechen').click();
  await expect(button('Update abbrechen')).toBeDisabled();
  // A step on, it would be too late.
  await expect.poll(() => home.countRequests('cancel-firmware-update')).toBe(2);
  // The gateway is still held, so it needs a step to act on the cancellation. The offer then
  // returns, as the update is still available.
  await home.takeStep();

  await button('Später').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await app.reload();
  // The empty subtitle and the first device show that the app has loaded. Without these waits, the
  // check for no dialog could pass simply because nothing had been drawn yet.
  await expect(app.subtitle).toHaveText('');
  await expect(new Things(page).names.first()).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // Putting off applies to the version that was offered. After "Später" for 4.3.0 the reload stays
  // quiet, but 4.4.0 is offered at once.
  await home.changeStatus({ firmwareStatus: { ...firmwareStatus, availableVersion: '4.4.0' } });
  await expect(button('Später')).toBeVisible();
});

test('a backup is explained, made and restored', async ({ app, home, page }) => {
  const dialog = page.getByRole('dialog');
  await app.startFirst();
  await app.openMenu('Backups');
  await expect(page.getByRole('heading', { name: 'Gut zu wissen' })).toBeVisible();
  await leaveHelp(page);

  await page.getByRole('button', { name: 'Backup erstellen' }).click();
  await dialog.getByRole('textbox').fill('Vor dem Urlaub');
  await dialog.getByRole('button', { name: 'Backup erstellen' }).click();
  await expect(page.getByRole('heading', { name: 'Backup wird erstellt' })).toBeVisible();
  await expect(dialog).toHaveCount(0);

  // The list follows when the gateway has done its work.
  await page.getByText('Vor dem Urlaub').waitFor({ state: 'attached' });
  // The new backup is in the page but not visible until its group is opened, which is why the wait
  // above asks for "attached" and the visible check comes after this tap.
  await page.getByText('Von Hand erstellt').first().click();
  await expect(page.getByText('Vor dem Urlaub')).toBeVisible();
  await page.getByRole('button', { name: 'Wiederherstellen' }).click();
  await expect(dialog).toContainText('Dein Backup wiederherstellen?');
  await dialog.getByRole('button', { name: 'Wiederherstellen' }).click();
  await expect(page.getByRole('heading', { name: 'Backup wird wiederhergestellt' })).toBeVisible();
  await expect(dialog).toHaveCount(0);
  expect(await home.countRequests('backup-restore-start-request')).toBe(1);
});

test('a backup that the gateway refuses, and one whose deletion hangs', async ({
  app,
  home,
  page,
}) => {
  const dialog = page.getByRole('dialog');
  await app.startFirst();
  app.expectErrors(/Error from backup create response/, /Error deleting backup/);
  await app.openMenu('Backups');
  await leaveHelp(page);

  // Just one attempt is refused. The second opening of the dialog shows that the name typed before
  // the refusal is not lost.
  await home.disturb({ request: 'backup-create', status: 500, times: 1 });
  await page.getByRole('button', { name: 'Backup erstellen' }).click();
  await dialog.getByRole('textbox').fill('Vor dem Urlaub');
  await dialog.getByRole('button', { name: 'Backup erstellen' }).click();
  await expect(dialog).toContainText('Kein Backup erstellt');
  await dialog.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('button', { name: 'Backup erstellen' }).click();
  await expect(dialog.getByRole('textbox')).toHaveValue('Vor dem Urlaub');
  await dialog.getByRole('button', { name: 'Abbrechen' }).click();

  // The backup is gone, but the answer gets lost.
  await page.route(/backups\/./, async (route) => void (await route.fetch()), { times: 1 });
  // The handler set up above passes the deletion on to the server but gives the page no answer.
  // The dialog must still close and the entry vanish, so neither may depend on that answer.
  await page.getByText('Erstes Backup').click();
  await page.getByRole('button', { name: 'Löschen' }).click();
  await dialog.getByRole('button', { name: 'Löschen' }).click();
  await expect(dialog).toHaveCount(0);
  await expect(page.getByText('Erstes Backup')).toHaveCount(0);
});

test('the location of the home can be changed', async ({ app, home, page }) => {
  await app.startFirst();
  await app.openMenu('Gateway');
  await app.follow(page.getByRole('button', { name: 'Standort', exact: true }));
  const save = page.getByRole('button', { name: 'Speichern' });
  // Waits until the address is shown, so that a save after this call sends the place just found
  // and not the one before.
  const findAddress = async (address: string) => {
    await page.getByRole('textbox', { name: 'Adresse suchen' }).fill(address);
    await page.keyboard.press('Enter');
    await expect(page.getByText(address)).toBeVisible();
  };
  await expect(page.getByText('99998 Herdingen')).toBeVisible();
  // The current location is already stored, so there is nothing to save until another address is
  // found.
  await expect(save).toBeDisabled();

  app.expectErrors(/registering user gateway location/);
  // After silence, the socket is opened anew.
  app.expectErrors(/no answer and no event/, /socket connection closed/);
  // Three attempts follow with the same address: the first gets no answer, the second is refused
  // with 500, and the third is taken. A failed attempt must leave the page open and the choice
  // intact.
  await home.disturb({ request: 'user-location-change', swallow: true, times: 1 });
  await findAddress('Rosenweg 12');
  await save.click();
  await expect(page.getByRole('alert')).toContainText('Noch keine Antwort');
  await home.disturb({ request: 'user-location-change', status: 500, times: 1 });
  await save.click();
  await expect(page.getByRole('alert').last()).toContainText('Standort nicht gespeichert');
  // A button ignores a second press right after the first.
  await page.waitForTimeout(500);
  await save.click();
  await expect(save).toBeHidden();
  // The first, lost request is skipped. The other two must be equal, which shows that a retry
  // sends the same data as the attempt before it.
  const [, refused, taken] = await home.findRequests('user-location-change');
  expect(taken).toEqual(refused);

  // Whoever does not wait for the answer stays on the page where they are by then.
  await app.follow(page.getByRole('button', { name: 'Standort', exact: true }));
  await findAddress('Rosenweg 4');
  await home.disturb({ request: 'user-location-change', delay: 4000 });
  await save.click();
  await page.getByRole('button', { name: 'Zurück' }).click();
  await app.follow(page.getByRole('button', { name: 'Funkmodul' }));
  // As long as the delay set above, which began earlier, so the late answer arrives while the
  // radio module's page is open. That answer must not lead the user away from it.
  await page.waitForTimeout(4000);
  await expect(page.locator('hb-thing-detail')).toBeVisible();
});
