import { expect, test } from './support/journey';

test('a dropped connection comes back by itself', async ({ app, home }) => {
  await app.startFirst();
  await expect(app.subtitle).toHaveText('');
  app.expectErrors(/socket connection/, /WebSocket connection .* 503/);
  await home.disturb({ request: '/socket', status: 503, times: 1 });
  await home.disconnect();
  await expect(app.subtitle).toHaveText('Nicht verbunden');
  await expect(app.subtitle).toHaveText('');
});

test('a lost login leads through a new one back to the tabs', async ({ app, home, page }) => {
  await app.startFirst();
  app.expectErrors(/socket connection closed: 4001/);
  const login = page.waitForURL('**/token?*');
  await home.disconnect(4001);
  await login;
  await expect(app.tabs).toBeVisible();
  await expect(app.policy).toBeHidden();
});
