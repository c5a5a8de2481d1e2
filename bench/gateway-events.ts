/*
 * Scrolls up and down while the simulator sends events for 30 seconds, and records the longest
 * task and how many events did not arrive. The request for the events runs beside the scrolling,
 * and its end stops the loop. Its answer tells how many were sent, which is compared with the
 * frames counted in the page's sockets.
 */
import type { Browser } from 'playwright';
import { withApp } from './app';
import type { Figure } from './figure';
import { scroll } from './scroll';

const RATE = 200;
const SECONDS = 30;
const THINGS = 500;

/** A home in which everything reports at once must not make the app stutter under the finger. */
export function gatewayEvents(browser: Browser): Promise<readonly Figure[]> {
  return withApp(
    browser,
    async (page, url, username) => {
      let received = 0;
      // Listens before the reload, so that the socket which the page opens afterwards is counted
      // from its first frame.
      page.on('websocket', (socket) =>
        socket.on('framereceived', ({ payload }) => {
          if (String(payload).includes('value-changed')) received++;
        }),
      );
      await page.reload();
      await page.locator('hbb-tabbar nav').waitFor();
      await page.waitForTimeout(2000);
      // Comes after the pause, so that the long tasks of the start are left out.
      await page.evaluate(watchLongTasks);
      const reports = { rate: RATE, seconds: SECONDS };
      let isReporting = true;
      // Not awaited here, for the loop below has to scroll meanwhile. A timeout of 0 lets the
      // request take as long as it needs.
      const response = page.request
        .post(`${url}/simulator/${username}/reports`, { data: reports, timeout: 0 })
        .finally(() => (isReporting = false));
      for (let distance = 8000; isReporting; distance = -distance) await scroll(page, distance);
      const { sent } = await (await response).json();
      // Gives the last events time to arrive before they are counted.
      await page.waitForTimeout(500);
      return [
        {
          name: `Longest task above 50 ms at ${RATE} events a second`,
          value: await page.evaluate('longestTask'),
          unit: 'ms',
          limit: 50,
        },
        { name: 'Events lost', value: sent - received, unit: '', limit: 1 },
      ];
    },
    THINGS,
  );
}

/** Runs in the page. The browser reports only tasks above 50 ms. */
function watchLongTasks(): void {
  // On the window, the figure can be read by name from outside. It stays 0 if no long task occurs.
  const figures = Object.assign(window, { longestTask: 0 });
  new PerformanceObserver((list) => {
    const durations = list.getEntries().map(({ duration }) => duration);
    figures.longestTask = Math.max(figures.longestTask, ...durations);
  }).observe({ type: 'longtask' });
}
