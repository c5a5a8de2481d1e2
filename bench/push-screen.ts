/*
 * Compares the work of a push onto 2 screens with that of a push onto 30. Each stack has its own
 * page, but one trace covers both, and the names of the measures keep them apart. The ratio has a
 * limit rather than the times, so the speed of the machine matters less.
 */
import type { Browser, Page } from 'playwright';
import { type Figure, median } from './figure';
import { traceTasks } from './trace';

/** Covered screens must not slow down a push, however many there are. */
export async function pushScreen(browser: Browser, address: string): Promise<readonly Figure[]> {
  const few = await openStack(browser, address, 2);
  const many = await openStack(browser, address, 30);
  const tasksOf = await traceTasks(browser, async () => {
    // Measured in turns, so that a busy moment of the machine disturbs both.
    for (let round = 0; round < 20; round++) {
      // Waits until the screen is pushed and popped again, so each round starts at the same depth
      // and the two pages do not work at once.
      await few.evaluate('pushOnce("few")');
      await many.evaluate('pushOnce("many")');
    }
  });
  await Promise.all([few.close(), many.close()]);
  const work = { few: tasksOf('few'), many: tasksOf('many') };
  // Adds up the tasks of each push, then takes the median of the pushes. With 10 ms and 11.5 ms
  // the ratio is 1.15, which stays below 1.2.
  const [onFew, onMany] = [work.few, work.many].map((pushes) => median(pushes.map(sum)));
  return [
    { name: 'Work of a push onto 2 screens', value: onFew, unit: 'ms' },
    { name: 'Work of a push onto 30 screens', value: onMany, unit: 'ms' },
    {
      name: 'Push onto 30 screens, compared with 2',
      value: onMany / onFew,
      unit: 'times',
      limit: 1.2,
    },
    { name: 'Longest task during a push', value: Math.max(...work.many.flat()), unit: 'ms' },
  ];
}

async function openStack(browser: Browser, address: string, screens: number): Promise<Page> {
  const page = await browser.newPage({
    viewport: { width: 390, height: 844 },
    bypassCSP: true, // The policy of the page forbids `waitForFunction`.
  });
  await page.goto(`${address}?screens=${screens}`);
  // The page sets this function only after its last push, so the stack is complete from here on.
  await page.waitForFunction('window.pushOnce');
  return page;
}

function sum(values: readonly number[]): number {
  return values.reduce((total, value) => total + value, 0);
}
