/*
 * Runs the app as on a phone, with a fake native shell in place of the real one, and checks how
 * the two work together: login, logout, pausing, push messages, gallery and camera. Before each
 * test the shell is installed, the app started and the connection awaited, which an empty subtitle
 * tells. The test that needs another answer from the shell installs it again and reloads.
 */
import { findShellCalls, installFakeShell } from './support/fake-shell';
import { expect, test } from './support/journey';
import { Things } from './support/things';

// Without `isMobile`, the browser reports a screen in landscape.
test.use({ isMobile: true, hasTouch: true });

test.beforeEach(async ({ app, home, page }) => {
  await installFakeShell(page, { username: home.username });
  app.expectErrors(/lock failed/);
  await app.startFirst();
  await expect(app.subtitle).toHaveText('');
});

test('on a phone, the login stays with the native shell', async ({ app, page }) => {
  await app.reload();
  await expect(app.tabs).toBeVisible();
  // The reloaded app shows its tabs although no token lies in the browser's storage, so the login
  // must have come from the shell.
  expect(await page.evaluate(() => localStorage.getItem('LOCAL_WEB_AUTH_TOKEN'))).toBeNull();
});

test('on a phone, a logout that fails leaves everything as it is', async ({ app, home, page }) => {
  app.expectErrors(/Could not log out/);
  const answers = { 'QVAuthPlugin.logout': { failure: 'offline' } };
  // The new answer takes effect with the reload below, which starts the app against this shell.
  await installFakeShell(page, { username: home.username, answers });
  await app.reload();
  await app.openMenu('Profil', 'Konto');
  const logOut = page.getByRole('button', { name: 'Abmelden' });
  await logOut.click();
  await expect(page.getByText('Das hat nicht geklappt')).toBeVisible();
  await expect(logOut).toBeEnabled();
  expect(await new Things(page).countStored()).toBeGreaterThan(0);
});

test('on a phone, the connection comes back after a loss and after a pause', async ({
  app,
  home,
  page,
}) => {
  app.expectErrors(/socket connection/, /WebSocket connection .* 503/);
  // The refusal is set up first, so it hits the first attempt to reconnect. The second attempt
  // gets through and empties the subtitle.
  await home.disturb({ request: '/socket', status: 503, times: 1 });
  await home.disconnect();
  await expect(app.subtitle).toHaveText('Nicht verbunden');
  await expect(app.subtitle).toHaveText('');

  await page.evaluate(() => document.dispatchEvent(new Event('pause')));
  await expect(app.subtitle).toHaveText('Nicht verbunden');
  await page.evaluate(() => document.dispatchEvent(new Event('resume')));
  await expect(app.subtitle).toHaveText('');
});

test('on a phone, the tabs of a new login stay out of reach below an open dialog', async ({
  app,
  home,
  page,
}) => {
  app.expectErrors(/socket connection closed/);
  await app.tabs.getByText('Szenarien').click();
  await page.getByRole('button', { name: 'Neues Szenario' }).click();
  const dialog = page.getByRole('dialog');
  await dialog.waitFor();
  // A handle stays with this one element, while a locator would find the new tab bar as well. Only
  // so can the test wait for the old one to go.
  const tabbar = await page.locator('hbb-tabbar').elementHandle();
  await home.disconnect(4001);
  await tabbar!.waitForElementState('hidden');
  const things = app.tabs.getByRole('button', { name: 'Geräte' });
  await things.waitFor();
  // `focus` does nothing on an element that is out of reach. The same call after closing the
  // dialog proves that the dialog was the cause.
  await things.focus();
  await expect(things).not.toBeFocused();
  await dialog.getByRole('button', { name: 'Zurück' }).click();
  await things.focus();
  await expect(things).toBeFocused();
});

test('on a phone, a message from the home leads to the device it is about', async ({ page }) => {
  await page.evaluate(() => {
    const additionalData = { tabPageName: 'Thing', subPage: 'qzm:washing-machine' };
    const detail = { title: 'Fertig!', message: 'Die Wäsche ist trocken.', additionalData };
    document.dispatchEvent(new CustomEvent('fakepush', { detail }));
  });
  await expect(page.getByText('Die Wäsche ist trocken.')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Waschmaschine' })).toBeVisible();
});

test('on a phone, pictures go to its gallery and photos come from its camera', async ({ page }) => {
  const tap = (name: string) => page.getByRole('button', { name, exact: true }).click();
  await new Things(page).open('Kamera Einfahrt');
  await tap('Bild speichern');
  await expect(page.getByText('Bild gespeichert')).toBeVisible();
  const [[image]] = await findShellCalls(page, 'QVGalleryPlugin.saveBase64Image');
  expect(image).toMatchObject({
    data: expect.stringMatching(/^\/9j\//),
    prefix: 'Kamera Einfahrt_',
  });

  await tap('Bild des Geräts ändern');
  await tap('Foto aufnehmen');
  // The page gets the photo as a data URL, while the gallery above got the bare data without
  // `data:image/jpeg;base64,`.
  await expect(page.locator('hb-thing-image-selector .hb-coin-image__coin')).toHaveCSS(
    'background-image',
    /^url\("data:image\/jpeg;base64,\/9j\//,
  );
});
