/*
 * Walks through the whole request for help, from the menu to the stored ticket, once in a phone's
 * viewport and once in a desktop's. The first round types a text and reloads before sending, the
 * second finds the text again. Then sending fails twice in different ways before it succeeds, and
 * `home` tells which tickets arrived.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './support/journey';

const screens = { phone: { width: 390, height: 844 }, desktop: { width: 1280, height: 800 } };

/** Taps "Weiter" until the page with this heading is there. */
async function goOnTo(page: Page, heading: string): Promise<void> {
  const next = page.getByRole('heading', { name: heading });
  await expect(async () => {
    // Looks before it taps: if the heading appears only after the 2 s wait has failed, the next
    // try must not tap "Weiter" again and go one page too far. A tap that fails within 1 s just
    // leads to another try.
    if (!(await next.isVisible())) {
      await page.getByRole('button', { name: 'Weiter' }).click({ timeout: 1000 });
    }
    await expect(next).toBeVisible({ timeout: 2000 });
  }).toPass();
}

for (const [screen, viewport] of Object.entries(screens)) {
  test.describe(`on a ${screen}`, () => {
    test.use({ viewport });

    test('a request for help about a device survives a restart and a refusal', async ({
      app,
      home,
      page,
    }) => {
      const describeProblem = async () => {
        await app.openMenu('Hilfe und Informationen', 'Support fragen');
        await goOnTo(page, 'Worum geht es?');
        await goOnTo(page, 'Was macht dir Mühe?');
        await goOnTo(page, 'Welches Gerät?');
        await app.follow(page.getByRole('button', { name: 'Gerät -' }));
        await app.follow(page.getByRole('button', { name: 'Kaffeemaschine Küche' }));
        await goOnTo(page, 'Wann war das?');
      };
      await app.startFirst();
      await describeProblem();
      await page.getByRole('combobox', { name: 'Uhrzeit' }).click();
      await goOnTo(page, 'Was ist mit dem Gerät?');
      await page.getByRole('textbox').fill('Sie brüht nicht mehr.');
      await goOnTo(page, 'Stimmt alles?');

      await app.reload();
      await describeProblem();
      await goOnTo(page, 'Was ist mit dem Gerät?');
      await expect(page.getByRole('textbox')).toHaveValue('Sie brüht nicht mehr.');
      await goOnTo(page, 'Stimmt alles?');
      await expect(page.getByRole('definition').getByText('Kaffeemaschine')).toBeVisible();

      app.expectErrors(503, /ERR_FAILED/, /code: 900/);
      const resend = page.getByRole('button', { name: 'Noch einmal senden' });
      // The browser drops this request, so the app gets no answer and cannot tell whether it
      // arrived. `times: 1` lets the next attempt through to the simulator, whose 503 is a clear
      // refusal.
      await page.route('**/support-tickets/**', (route) => route.abort(), { times: 1 });
      await page.getByRole('button', { name: 'Absenden' }).click();
      await expect(page.getByText('Wir wissen nicht, ob deine Anfrage angekommen')).toBeVisible();
      await home.disturb({ request: 'support-tickets', status: 503, times: 1 });
      await resend.click();
      await expect(page.getByText('Deine Anfrage ist nicht angekommen')).toBeVisible();
      // A button ignores a second press right after the first.
      await page.waitForTimeout(500);
      await resend.click();
      await expect(page.getByText('Deine Anfrage ist da')).toBeVisible();
      // Three attempts, one ticket: the first was aborted, the second refused.
      const tickets = await home.findTickets();
      expect(tickets).toHaveLength(1);
      expect(tickets[0].description).toContain('Kaffeemaschine (Küche)');

      await page.getByRole('button', { name: 'Fertig' }).click();
      await expect(page.getByRole('heading', { name: 'Menü' })).toBeVisible();
    });
  });
}
