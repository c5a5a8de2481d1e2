import { installFakeShell } from './support/fake-shell';
import { expect, test } from './support/journey';

test.beforeEach(async ({ app, home, page }) => {
  await installFakeShell(page, { username: home.username });
  app.expectErrors(/lock failed/);
  await app.startFirst();
  await expect(app.subtitle).toHaveText('');
});

test('on a phone, the login stays with the native shell', async ({ app, page }) => {
  await page.reload();
  await expect(app.tabs).toBeVisible();
  expect(await page.evaluate(() => localStorage.getItem('LOCAL_WEB_AUTH_TOKEN'))).toBeNull();
});

test('on a phone, the connection comes back after a loss and after a pause', async ({
  app,
  home,
  page,
}) => {
  app.expectErrors(/socket connection/, /WebSocket connection .* 503/);
  await home.disturb({ request: '/socket', status: 503, times: 1 });
  await home.disconnect();
  await expect(app.subtitle).toHaveText('Nicht verbunden');
  await expect(app.subtitle).toHaveText('');

  await page.evaluate(() => document.dispatchEvent(new Event('pause')));
  await expect(app.subtitle).toHaveText('Nicht verbunden');
  await page.evaluate(() => document.dispatchEvent(new Event('resume')));
  await expect(app.subtitle).toHaveText('');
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
