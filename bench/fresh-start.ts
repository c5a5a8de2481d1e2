import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type BrowserContext, chromium, type Page } from 'playwright';
import { findBrowser } from '../scripts/browser';
import { startSimulator } from '../simulator/server';
import { openFirstTime } from './app';
import { type Figure, median } from './figure';
import { traceTasks } from './trace';

const THINGS = 500;
const ROUNDS = 10;
/** The delay of each answer in a slow network. It is so long that a busy machine hardly matters. */
const LATENCY_MS = 3000;

/**
 * How long the app takes in a browser that was just opened, until the first thing shows its name
 * and reacts. The files are in the browser's cache, and the compiled scripts as far as it stores
 * them.
 */
export async function freshStart(): Promise<readonly Figure[]> {
  const { url, close } = await startSimulator({ thingCount: THINGS });
  const profile = mkdtempSync(join(tmpdir(), 'hearthbloom-bench-'));
  const inNewBrowser = async <T>(work: (page: Page, context: BrowserContext) => Promise<T>) => {
    const context = await chromium.launchPersistentContext(profile, {
      executablePath: findBrowser(),
      viewport: { width: 390, height: 844 },
    });
    try {
      return await work(context.pages()[0], context);
    } finally {
      await context.close();
    }
  };
  try {
    await inNewBrowser(async (_page, context) => {
      const page = await openFirstTime(context, url);
      await page.waitForTimeout(3000); // Until the app has stored its copy of the home.
    });
    // The browser stores compiled scripts only after some starts.
    for (let round = 0; round < 2; round++) await inNewBrowser((page) => startApp(page, url));

    const starts: number[] = [];
    for (let round = 0; round < ROUNDS; round++) {
      starts.push(await inNewBrowser((page) => startApp(page, url)));
    }

    const works: number[] = [];
    const longestTasks: number[] = [];
    for (let round = 0; round < ROUNDS / 2; round++) {
      const tasksOf = await inNewBrowser((page, context) =>
        traceTasks(context.browser()!, () => startApp(page, url)),
      );
      const tasks = tasksOf('start').flat();
      works.push(tasks.reduce((sum, task) => sum + task, 0));
      longestTasks.push(Math.max(...tasks));
    }

    const ready = median(starts);
    const slowStart = await inNewBrowser(async (page, context) => {
      const network = await context.newCDPSession(page);
      await network.send('Network.emulateNetworkConditions', {
        offline: false,
        latency: LATENCY_MS,
        downloadThroughput: -1,
        uploadThroughput: -1,
      });
      return startApp(page, url);
    });
    return [
      {
        name: 'First thing that reacts in a new browser',
        value: ready,
        unit: 'ms',
        // A quiet machine takes about 300 ms, a busy one several times as long.
        limit: 350,
      },
      {
        name: '  work of the page until then',
        // The best value, for a busy machine can only make it worse.
        value: Math.min(...works),
        unit: 'ms',
        limit: 250,
      },
      {
        name: '  longest task of it',
        value: Math.min(...longestTasks),
        unit: 'ms',
        limit: 50,
      },
      {
        name: '  answers that it waits for, one after the other',
        value: Math.round((slowStart - ready) / LATENCY_MS),
        unit: '',
        limit: 3,
      },
    ];
  } finally {
    rmSync(profile, { recursive: true });
    await close();
  }
}

/**
 * Starts the app, and answers the milliseconds until the first thing that reacts is painted. They
 * are a measure in the trace, too.
 */
async function startApp(page: Page, url: string): Promise<number> {
  await page.addInitScript(watchThings);
  const painted = page.waitForEvent('console', (message) => message.text() === 'painted');
  await page.goto(url);
  await painted;
  return page.evaluate('performance.getEntriesByName("start")[0].duration');
}

/** Runs in the page. */
function watchThings(): void {
  new MutationObserver((_changes, observer) => {
    if (!document.querySelector('.hb-thing-coin-card__label')?.textContent) return;
    observer.disconnect();
    // The first task after the next frame.
    requestAnimationFrame(() =>
      setTimeout(() => {
        performance.measure('start', { start: 0 });
        console.debug('painted');
      }),
    );
  }).observe(document, { childList: true, subtree: true, characterData: true });
}
