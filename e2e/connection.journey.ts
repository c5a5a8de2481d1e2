/*
 * Breaks the connection between app and home in different ways and checks that the app recovers:
 * closed or silent sockets, lost answers, ended logins and a changed gateway. Most tests start the
 * app, order a disturbance, then cut the connection or reload, and read the outcome from the
 * subtitle, the tabs or the list. The order matters, since a disturbance that is set too late
 * misses the first new attempt. Counted requests show what the screen can't, such as how often a
 * login or a socket was tried.
 */
import { expect, test } from './support/journey';
import { Places } from './support/places';
import { Things } from './support/things';

const USER_RECORD = 'get-user-context-by-auth-header';
const SOCKET = /\/gateway\/.*\/socket/;

test('a dropped connection comes back by itself', async ({ app, home }) => {
  await app.startFirst();
  // The connection has to stand before it is dropped, or the later change of the subtitle would
  // prove nothing.
  await expect(app.subtitle).toHaveText('');
  app.expectErrors(/socket connection/, /WebSocket connection .* 503/);
  // The first new attempt gets the 503 and uses the disturbance up, so the second one can succeed.
  // No tap comes in between.
  await home.disturb({ request: '/socket', status: 503, times: 1 });
  await home.disconnect();
  await expect(app.subtitle).toHaveText('Nicht verbunden');
  await expect(app.subtitle).toHaveText('');
});

test('a socket that hangs while it opens is tried again', async ({ app, home }) => {
  await app.startFirst();
  await expect(app.subtitle).toHaveText('');
  app.expectErrors(/socket connection/);
  // This attempt is neither accepted nor refused. The app has to give it up on its own before it
  // can try again.
  await home.disturb({ request: '/socket', swallow: true, times: 1 });
  await home.disconnect();
  await expect(app.subtitle).toHaveText('Nicht verbunden');
  await expect(app.subtitle).toHaveText('');
});

test('a start gets over a lost answer, and the user stays logged in', async ({
  app,
  home,
  page,
}) => {
  await app.startFirst();
  await home.disturb({ request: USER_RECORD, swallow: true, times: 1 });
  await app.reload();
  // The loading screen shows that the start is still waiting for the swallowed answer. The tabs
  // then have to come without a login by hand.
  await expect(page.locator('hb-loading-screen')).toBeVisible();
  await expect(app.tabs).toBeVisible();
});

test('a lost login leads through a new one back to the tabs', async ({ app, home, page }) => {
  await app.startFirst();
  app.expectErrors(/socket connection closed: 4001/);
  const lists = ['things', 'delegators', 'places', 'scenarios', 'geofences'];
  // The second round loses the login that the first one has just renewed. The count goes on across
  // both, so the first waits for at least 5 subscriptions and the second for at least 10.
  for (const time of [1, 2]) {
    // A login that opens no home is not followed by another one, and what is asked for while the
    // socket closes is an error in the console.
    await expect
      .poll(() => home.countRequests('event-subscription'))
      .toBeGreaterThanOrEqual(time * lists.length);
    await expect(app.subtitle).toHaveText('');
    // The wait begins before the connection is closed, because the address may show only briefly
    // on the way through the login.
    const login = page.waitForURL('**/token?*');
    await home.disconnect(4001);
    await login;
    await expect(app.tabs).toBeVisible();
    await expect(app.policy).toBeHidden();
  }
});

test('a login that ran out is noticed by a browser, to which a refused socket says nothing', async ({
  app,
  home,
  page,
}) => {
  await app.startFirst();
  await expect(app.subtitle).toHaveText('');
  app.expectErrors(401, /socket connection/, /WebSocket connection .* credentials/);
  await home.disturb({ request: '/socket', status: 401, times: 1 });
  // A browser does not tell a page the status of a refused socket. Only this ordinary request can
  // show the app the 401, so both have to be disturbed.
  await home.disturb({ request: USER_RECORD, status: 401, times: 1 });
  const login = page.waitForURL('**/token?*');
  await home.disconnect();
  await login;
  await expect(app.subtitle).toHaveText('');
});

test('a login that opens no home is not tried for ever', async ({ app, page }) => {
  await app.startFirst();
  app.expectErrors(/socket connection closed: 4001/);
  let logins = 0;
  // Counting begins after the first start, so its login is left out and the one expected below is
  // the one that the closed socket causes.
  page.on('request', (request) => void (request.url().endsWith('/oauth/token') && logins++));
  // The route applies to sockets opened from now on, hence the reload. Each of them is closed with
  // 4001, also after the new login.
  await page.routeWebSocket(SOCKET, (socket) => socket.close({ code: 4001 }));
  await app.reload();
  await expect(page.getByRole('heading', { name: 'Das hat nicht geklappt' })).toBeVisible();
  expect(logins).toBe(1);
});

test('a connection that dies in silence is replaced once a request has waited in vain', async ({
  app,
  home,
  page,
}) => {
  await app.startFirst();
  await expect(app.subtitle).toHaveText('');
  app.expectErrors(/no answer and no event/, /socket connection closed/, /thing_label.* failed/i);
  // Counted before the change is sent, so that exactly one new socket can be told from those of
  // the start.
  const sockets = await home.countRequests('/socket');
  await home.disturb({ request: 'thing-label-change', swallow: true });
  const things = new Things(page);
  await things.open('Waschmaschine');
  await things.nameField.fill('Waschautomat');
  // Leaving the field sends the new name. The request is swallowed while the socket stays open, so
  // nothing but the missing answer hints at the dead connection.
  await things.nameField.blur();
  // The request has 10 s for its answer.
  await expect.poll(() => home.countRequests('/socket'), { timeout: 40_000 }).toBe(sockets + 1);
  await expect(app.subtitle).toHaveText('Bereit');
});

test('a request that was on its way when the connection broke ends with the next one', async ({
  app,
  home,
  page,
}) => {
  await app.startFirst();
  await expect(app.subtitle).toHaveText('');
  app.expectErrors(/socket connection closed/, /Could not make a room/, /label.* failed/i);
  // Waits until the request of act has arrived at the home before it disconnects. If it cut the
  // connection earlier, the request might not have been sent at all. It returns once the app is
  // connected again, whatever the subtitle says then.
  const lose = async (request: string, act: () => Promise<void>) => {
    const requests = await home.countRequests(request);
    await act();
    await expect.poll(() => home.countRequests(request)).toBe(requests + 1);
    await home.disconnect();
    await expect(app.subtitle).toHaveText('Nicht verbunden');
    await expect(app.subtitle).not.toHaveText('Nicht verbunden');
  };
  const toasts = page.locator('hbb-icon-toast');
  const places = new Places(page);
  await app.tabs.getByText('Räume').click();

  // The gateway makes one room, and never hears of the other.
  await home.disturb({ request: 'place-add-change', delay: 500, times: 1 });
  await places.describeNew('Atelier');
  await lose('place-add-change', () => places.create());
  await expect(places.card('Atelier')).toBeVisible();
  // A card may be shown ahead of the answer. Without the pending mark, it counts as stored.
  await expect(places.card('Atelier')).not.toHaveClass(/--pending/);
  await expect(toasts).toHaveCount(0);

  // This request is dropped instead of delayed, so the room does not exist in the home and its
  // card has to go again.
  await home.disturb({ request: 'place-add-change', swallow: true, times: 1 });
  await places.describeNew('Keller');
  await lose('place-add-change', () => places.create());
  await expect(toasts).toContainText('Das hat nicht geklappt');
  await expect(places.card('Keller')).toBeHidden();

  await places.card('Atelier').click();
  const name = places.detail.getByRole('textbox', { name: 'Name' });
  await home.disturb({ request: 'place-label-change', swallow: true, times: 1 });
  await name.fill('Werkstatt');
  await lose('place-label-change', () => name.blur());
  // What was typed stays for another try.
  await expect(page.getByRole('heading', { name: 'Atelier' })).toBeVisible();
  await expect(name).toHaveValue('Werkstatt');
  // Focus and blur send the same text once more. The disturbance is used up by now, so this try
  // gets through.
  await name.focus();
  await name.blur();
  await expect(page.getByRole('heading', { name: 'Werkstatt' })).toBeVisible();
});

test('after a change of the gateway, nothing of the old home shows', async ({ app, page }) => {
  await app.startFirst();
  const { names } = new Things(page);
  await expect(names.first()).toBeVisible();
  await app.reload();
  await expect(names.first()).toBeVisible();

  app.expectErrors(/socket connection/, /WebSocket connection .* 404/, /404/, /esatablish/);
  // Takes the real answer and replaces its gateways only. The user stays the same, but the one
  // gateway left is unknown to the home, so no devices can come from it.
  await page.route(`**/${USER_RECORD}`, async (route) => {
    const response = await route.fetch();
    const user = await response.json();
    const gateways = { next: { uuid: 'next', label: 'Neues Zuhause' } };
    await route.fulfill({ response, json: { ...user, gateways } });
  });
  await app.reload();
  await expect(app.subtitle).toHaveText('Nicht verbunden');
  await expect(names).toHaveCount(0);
});

test('what did not come with the start comes with a tap on "Geräte"', async ({
  app,
  home,
  page,
}) => {
  app.expectErrors(/Could not get/);
  await home.disturb({ request: 'event-subscription', status: 503 });
  await app.startFirst();
  await expect(page.getByText('Szenarien nicht geladen')).toBeVisible({ timeout: 15_000 });
  // The disturbance has no limit of its own, so it has to end before the tap that asks again.
  await home.calmDown();
  await app.tabs.getByRole('button', { name: 'Geräte' }).click();
  const things = new Things(page);
  await expect(things.card('Waschmaschine')).toContainText('Waschküche');
  await things.open('Waschmaschine');
  await page.getByRole('button', { name: 'Gerät löschen' }).click();
  await expect(page.getByRole('dialog', { name: 'Noch im Einsatz' })).toBeVisible();
});
