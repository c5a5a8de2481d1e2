/*
 * Checks the page with the app's log files with and without a phone's shell around it. With the
 * fake shell, a day is opened, mailed and left again, and another day is deleted; in a plain
 * browser the page only explains itself.
 */
import { findShellCalls, installFakeShell } from './support/fake-shell';
import { expect, test } from './support/journey';
import { pullAside } from './support/rows';

test('on a phone, log files are sent to the support and deleted', async ({ app, home, page }) => {
  // The shell is put in place before the app starts, so the app finds it from the beginning.
  await installFakeShell(page, { username: home.username });
  app.expectErrors(/lock failed/);
  await app.startFirst();
  await app.openMenu('Hilfe und Informationen', 'Protokolle der App');
  await page.getByRole('switch', { name: 'Protokoll führen' }).click();
  await app.follow(page.getByRole('button', { name: '2. Mai 2026' }));
  await expect(page.getByText('Das Gateway ist verbunden.')).toBeVisible();
  await page.getByRole('button', { name: 'An den Support schicken' }).click();
  // The outer list holds the calls and the inner one the arguments of a call, so a second mail or
  // a second attachment would fail here.
  await expect
    .poll(() => findShellCalls(page, 'MailComposer.open'))
    .toMatchObject([
      [
        {
          to: ['hilfe@hearthbloom.example'],
          subject: expect.stringMatching(/^hearth bloom Protokoll, Kundennummer HB-\d{6}$/),
          attachments: ['file:///logs/2026-05-02_app.log'],
        },
      ],
    ]);

  await page.getByRole('button', { name: 'Zurück' }).click();
  await expect(page.getByRole('switch', { name: 'Protokoll führen' })).toBeChecked();
  const day = page.locator('hbc-list-view-swipe-item', { hasText: '30. April 2026' });
  await pullAside(day);
  await day.getByRole('button', { name: 'Löschen' }).click();
  await expect(day).toHaveCount(0);
  // The other day is still there, so the row vanished by itself and not with the whole list.
  await expect(page.getByRole('button', { name: '2. Mai 2026' })).toBeVisible();
});

test('in a browser, the page says that there are none', async ({ app, page }) => {
  await app.startFirst();
  await app.openMenu('Hilfe und Informationen', 'Protokolle der App');
  await expect(page.getByText('nur in der App auf dem Handy')).toBeVisible();
  await expect(page.getByRole('alert')).toHaveCount(0);
});
