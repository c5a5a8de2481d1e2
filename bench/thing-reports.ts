/*
 * Switches one lamp through the simulator thirty times, first in a home of 50 things and then in
 * one of 2000, and compares the work that the page does for it. Each home has its own simulator
 * and context from `withApp`, and they run in turn, so neither disturbs the other. A ratio near 1
 * means that the number of other devices hardly matters.
 */
import type { Browser } from 'playwright';
import { withApp } from './app';
import { type Figure, median } from './figure';
import { traceTasks } from './trace';

const REPORTS = 30;

/** What a device reports concerns only what shows that device, however many others there are. */
export async function thingReports(browser: Browser): Promise<readonly Figure[]> {
  const few = await measureReport(browser, 50);
  const many = await measureReport(browser, 2000);
  return [
    { name: 'Work for a report in a home of 50 things', value: few, unit: 'ms' },
    { name: 'Work for a report in a home of 2000 things', value: many, unit: 'ms' },
    { name: '  compared with each other', value: many / few, unit: 'times', limit: 1.5 },
  ];
}

/** The time from the message to the finished redraw. */
function measureReport(browser: Browser, things: number): Promise<number> {
  return withApp(
    browser,
    async (page, url, username) => {
      // Only a button with a pressed state can be switched, so cards without one are passed over.
      const lamp = page.locator('hb-thing-coin-card button[aria-pressed]').first();
      await lamp.waitFor();
      const list = await page.request.get(`${url}/simulator/${username}/things`);
      const label = (await lamp.getAttribute('aria-label'))!;
      // The label of the button may go on after the name of the thing, so only its beginning is
      // compared.
      const thing = ((await list.json()) as { uid: string; label: string }[]).find((one) =>
        label.startsWith(one.label),
      )!;
      // Lets the work of the start fade away before the trace begins.
      await page.waitForTimeout(3000);
      const tasksOf = await traceTasks(browser, async () => {
        for (let count = 0; count < REPORTS; count++) {
          const start = await page.evaluate('performance.now()');
          await page.request.put(`${url}/simulator/${username}/items/${thing.uid}:switch`, {
            data: { value: count % 2 === 0 },
          });
          // Leaves the page time to receive the report and redraw. The waiting itself adds
          // nothing, since only tasks are summed.
          await page.waitForTimeout(60);
          await page.evaluate(`performance.measure("report", { start: ${start} })`);
        }
      });
      // A few disturbed reports hardly move the median: of thirty sums in order, it takes the
      // sixteenth.
      return median(
        tasksOf('report').map((tasks) => tasks.reduce((total, task) => total + task, 0)),
      );
    },
    things,
  );
}
