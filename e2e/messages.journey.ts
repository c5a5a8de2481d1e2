/*
 * Reads the home's messages and changes the topics to be told about, once on a phone's screen and
 * once on a desktop's. Both tests let the home refuse a request four times, check what the user
 * sees then, and try again when the refusals are used up.
 */
import { expect, test } from './support/journey';

const screens = { phone: { width: 390, height: 844 }, desktop: { width: 1280, height: 800 } };
const NOTIFICATIONS = 'GET /notification-service/api/v1/notifications';

for (const [screen, viewport] of Object.entries(screens)) {
  test.describe(`on a ${screen}`, () => {
    test.use({ viewport });

    test('older messages come with scrolling, at the second try', async ({ app, home, page }) => {
      const messages = page.locator('hb-notification-overview hbc-list-view-content-item');
      await app.startFirst();
      await home.sendMessage({ subject: 'Gerade eben', message: 'Es klingelt.' });
      await app.openMenu('Nachrichten');
      await expect(messages).toHaveCount(20);
      await messages.first().click();
      const dialog = page.getByRole('dialog', { name: 'Gerade eben' });
      await expect(dialog).toContainText('Es klingelt.');
      await dialog.getByRole('button', { name: 'Schließen' }).click();

      app.expectErrors(500);
      await home.disturb({ request: NOTIFICATIONS, status: 500, times: 4 });
      // The wheel turns whatever lies below the mouse, so the mouse has to be over the list first.
      await messages.first().hover();
      await page.mouse.wheel(0, 5000);
      const retry = page.getByRole('button', { name: 'Noch einmal versuchen' });
      await retry.waitFor();
      await expect(messages).toHaveCount(20);
      // A message that comes meanwhile moves all others on. None of them may show twice.
      await home.sendMessage({ subject: 'Schon wieder', message: 'Es klingelt.' });
      await retry.click();
      // The second page would begin with the last message already shown, because the new one has
      // moved it on by one place: 20 + 20 - 1 = 39 rows.
      await expect(messages).toHaveCount(39);
    });

    test('a topic whose change is refused, and one that is taken', async ({ app, home, page }) => {
      await app.startFirst();
      await app.openMenu('Nachrichten');
      await app.follow(page.getByRole('button', { name: 'Themen auswählen' }));
      const topic = page.getByRole('switch', { name: 'Szenarien' });
      await expect(topic).not.toBeChecked();

      app.expectErrors(500, /NOTIFICATION_SETTINGS/);
      await home.disturb({ request: '/topics/', status: 500, times: 4 });
      await topic.click();
      await expect(page.getByRole('alert')).toContainText('Nicht gespeichert');
      await expect(topic).not.toBeChecked();

      await topic.click();
      await page.getByRole('switch', { name: 'Gateway' }).click();
      // Four refused requests for the first tap, one for its repetition and one for the other
      // switch make 6. Waiting for them keeps the page open until both changes are sent.
      await expect.poll(() => home.countRequests('/topics/')).toBe(6);
      await page.getByRole('button', { name: 'Zurück' }).click();
      await app.follow(page.getByRole('button', { name: 'Themen auswählen' }));
      await expect(topic).toBeChecked();
      await expect(page.getByRole('switch', { name: 'Gateway' })).toBeChecked();
    });
  });
}
