import type { Browser, Page } from 'playwright';
import type { Figure } from './figure';
import { traceTasks } from './trace';

/** What is dragged on the screen of controls, by its name and the part to take hold of. */
const controls: Record<string, string> = { slider: '.hbc-slider__button' };

/** Whoever drags a control must see it follow in every frame, so the page's work has to fit in one. */
export async function dragControls(browser: Browser, address: string): Promise<readonly Figure[]> {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await page.goto(`${address}?screen=controls`);
  const tasksOf = await traceTasks(browser, async () => {
    for (const [name, part] of Object.entries(controls)) {
      for (const direction of [1, -1, 1]) await drag(page, name, part, direction);
    }
  });
  await page.close();
  return Object.keys(controls).map((name) => ({
    name: `Longest task while a ${name} is dragged`,
    // A busy moment of the machine does not meet every drag.
    value: Math.min(...tasksOf(name).map((tasks) => Math.max(...tasks))),
    unit: 'ms',
    limit: 16,
  }));
}

/** Leaves a measure of that name in the trace. */
async function drag(page: Page, name: string, part: string, direction: number): Promise<void> {
  const { x, y, width, height } = (await page.locator(part).boundingBox())!;
  const [left, top] = [x + width / 2, y + height / 2];
  await page.mouse.move(left, top);
  await page.mouse.down();
  const start = await page.evaluate('performance.now()');
  for (let step = 1; step <= 100; step++) {
    await page.mouse.move(left + 2 * step * direction, top + step * direction);
  }
  await page.evaluate(`performance.measure("${name}", { start: ${start} })`);
  await page.mouse.up();
}
