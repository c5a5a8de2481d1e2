import type { Browser, Page } from 'playwright';
import type { Figure } from './figure';

interface TraceEvent {
  readonly name: string;
  /** "b" and "e" begin and end a measure. */
  readonly ph: string;
  readonly pid: number;
  readonly tid: number;
  /** Start, in microseconds like the others. */
  readonly ts: number;
  readonly dur: number;
  /** The part of the duration in which the task really ran: other programs do not count. */
  readonly tdur: number;
}

/** Covered screens must not slow down a push, however many there are. */
export async function pushScreen(browser: Browser, address: string): Promise<readonly Figure[]> {
  const few = await openStack(browser, address, 2);
  const many = await openStack(browser, address, 30);
  await browser.startTracing(undefined, {
    categories: ['blink.user_timing', 'disabled-by-default-devtools.timeline'],
  });
  // In turns, so that a busy moment of the machine meets both.
  for (let round = 0; round < 20; round++) {
    await few.evaluate('pushOnce("few")');
    await many.evaluate('pushOnce("many")');
  }
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString());
  await Promise.all([few.close(), many.close()]);

  const work = { few: tasksOfPushes(traceEvents, 'few'), many: tasksOfPushes(traceEvents, 'many') };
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
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await page.goto(`${address}?screens=${screens}`);
  await page.waitForFunction('window.pushOnce');
  return page;
}

/** The milliseconds of each task of the main thread, for each push of that name. */
function tasksOfPushes(events: readonly TraceEvent[], name: string): readonly number[][] {
  const starts = events.filter((event) => event.name === name && event.ph === 'b');
  const ends = events.filter((event) => event.name === name && event.ph === 'e');
  return starts.map(({ pid, tid, ts }, push) =>
    events
      .filter((event) => event.name === 'RunTask' && event.pid === pid && event.tid === tid)
      .filter((task) => task.ts + task.dur > ts && task.ts < ends[push].ts)
      .map((task) => task.tdur / 1000),
  );
}

function sum(values: readonly number[]): number {
  return values.reduce((total, value) => total + value, 0);
}

function median(values: readonly number[]): number {
  return [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)];
}
