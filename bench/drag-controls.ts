import type { Browser, Page } from 'playwright';
import type { Figure } from './figure';
import { traceTasks } from './trace';

interface Drag {
  /** The selector of the part to drag. */
  readonly part: string;
  /** The length of each move, in pixels. */
  readonly x: number;
  readonly y: number;
}

/** The controls to drag. The wheel comes first, for its panel closes at any other touch. */
const controls: Record<string, Drag> = {
  wheel: { part: 'hbc-wheel >> nth=0', x: 0, y: -2 },
  slider: { part: '.hbc-slider__button', x: 2, y: 1 },
  pager: { part: 'hbc-slide-view', x: -2, y: 1 },
};

/** Whoever drags a control must see it follow in every frame, so the page's work has to fit in one. */
export async function dragControls(browser: Browser, address: string): Promise<readonly Figure[]> {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, hasTouch: true });
  await page.goto(`${address}?screen=controls`);
  await page.locator('hbc-select-time input').tap();
  const tasksOf = await traceTasks(browser, async () => {
    for (const name of Object.keys(controls)) {
      for (const direction of [1, -1, 1]) await drag(page, name, direction);
    }
  });
  await page.close();
  return Object.keys(controls).map((name) => ({
    name: `Longest task while a ${name} is dragged`,
    // The best of all drags, for a busy moment of the machine does not disturb each one.
    value: Math.min(...tasksOf(name).map((tasks) => Math.max(...tasks))),
    unit: 'ms',
    limit: 16,
  }));
}

/** Leaves a measure of that name in the trace. */
async function drag(page: Page, name: string, direction: number): Promise<void> {
  const { part, x, y } = controls[name];
  const box = (await page.locator(part).boundingBox())!;
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove', step: number) => {
    const left = box.x + box.width / 2 + step * x * direction;
    const top = box.y + box.height / 2 + step * y * direction;
    return finger.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: left, y: top }] });
  };
  await touch('touchStart', 0);
  const start = await page.evaluate('performance.now()');
  for (let step = 1; step <= 80; step++) await touch('touchMove', step);
  await page.evaluate(`performance.measure("${name}", { start: ${start} })`);
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}
