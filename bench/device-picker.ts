/*
 * Opens the list of devices for a scenario five times in a home of 500 things, then changes one
 * switch through the simulator twenty times while the list still shows. Both parts run inside one
 * trace, and each step leaves a measure whose name later picks out its tasks. The visits have to
 * come first, because the last of them leaves the list open for the reports.
 */
import type { Browser, Page } from 'playwright';
import { ScenarioCreation } from '../e2e/support/scenario-creation';
import { withApp } from './app';
import { type Figure, median } from './figure';
import { traceTasks } from './trace';

const THINGS = 500;
const VISITS = 5;
const REPORTS = 20;

/** Measures the list of devices for a scenario: its opening, and a report while it shows. */
export function devicePicker(browser: Browser): Promise<readonly Figure[]> {
  return withApp(
    browser,
    async (page, url, username) => {
      const creation = new ScenarioCreation(page);
      await page.locator('hbb-tabbar').getByText('Szenarien').click();
      await creation.begin('Gute Nacht');
      // A locator is looked up again at each click, so this one still works after the page has
      // gone back and forth.
      const row = creation.task('Schalter').getByRole('button').last();
      const [device] = await listSwitches(page, `${url}/simulator/${username}`);
      const tasksOf = await traceTasks(browser, async () => {
        for (let visit = 0; visit < VISITS; visit++) {
          // The first visit already starts on the page with the row. Each later one must leave the
          // list before it can open it again.
          if (visit > 0) await page.goBack();
          await page.waitForTimeout(1000);
          await measure(page, 'opening', () => row.click(), 1000);
        }
        for (let count = 0; count < REPORTS; count++) {
          // The value alternates, true for even counts and false for odd ones, so that each report
          // differs from the one before it.
          const report = { data: { value: count % 2 === 0 } };
          const send = () =>
            page.request.put(`${url}/simulator/${username}/items/${device}`, report);
          await measure(page, 'report', send, 60);
        }
      });
      // One sum for each report: tasks of 3, 4 and 1 ms count as 8 ms of work.
      const works = tasksOf('report').map((tasks) => tasks.reduce((sum, task) => sum + task, 0));
      return [
        {
          name: 'Longest task when the devices to choose from open',
          value: median(tasksOf('opening').map((tasks) => Math.max(...tasks))),
          unit: 'ms',
          limit: 50,
        },
        { name: 'Work for a report while they are shown', value: median(works), unit: 'ms' },
      ];
    },
    THINGS,
  );
}

async function measure(
  page: Page,
  name: string,
  work: () => Promise<unknown>,
  pause: number,
): Promise<void> {
  // The start comes from the clock of the page, since `performance.measure` reads it on that same
  // clock.
  const start = await page.evaluate('performance.now()');
  await work();
  // The pause lies inside the measure, so that work which the page does only after the action
  // still counts.
  await page.waitForTimeout(pause);
  await page.evaluate(`performance.measure("${name}", { start: ${start} })`);
}

async function listSwitches(page: Page, home: string): Promise<string[]> {
  const things = (await (await page.request.get(`${home}/things`)).json()) as {
    items: { uid: string; category: string }[];
  }[];
  return things
    .flatMap(({ items }) => items)
    .filter(({ category }) => category === 'SWITCH')
    .map(({ uid }) => uid);
}
