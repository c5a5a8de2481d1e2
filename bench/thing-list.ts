import type { Browser, Page } from 'playwright';
import { withApp } from './app';
import type { Figure } from './figure';
import { scroll } from './scroll';
import { traceTasks } from './trace';

const THINGS = 500;

/** A home with many devices must feel like one with few. */
export function thingList(browser: Browser): Promise<readonly Figure[]> {
  return withApp(
    browser,
    async (page) => {
      const cards = page.locator('hb-thing-coin-card');
      await cards.first().waitFor();
      const tasksOf = await traceTasks(browser, async () => {
        for (let round = 0; round < 5; round++) {
          await measure(page, 'open', async () => {
            // A tap on the selected tab makes a new list.
            await page.getByRole('button', { name: 'Geräte' }).click();
            await page.waitForTimeout(1500);
          });
          await measure(page, 'scroll', () => scroll(page, 4000));
        }
      });
      // The best of all rounds, for a busy moment of the machine does not disturb each one.
      const longest = (name: string) =>
        Math.min(...tasksOf(name).map((tasks) => Math.max(...tasks)));
      return [
        {
          name: `Longest task while a list of ${THINGS} things opens`,
          value: longest('open'),
          unit: 'ms',
          limit: 50,
        },
        {
          name: `Longest task while it is scrolled`,
          value: longest('scroll'),
          unit: 'ms',
          limit: 16,
        },
      ];
    },
    THINGS,
  );
}

/** Leaves a measure of that name in the trace. */
async function measure(page: Page, name: string, work: () => Promise<void>): Promise<void> {
  const start = await page.evaluate('performance.now()');
  await work();
  await page.evaluate(`performance.measure("${name}", { start: ${start} })`);
}
