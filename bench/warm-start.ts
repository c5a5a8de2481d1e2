import type { Browser, Page } from 'playwright';
import { withApp } from './app';
import { openEmptyPage } from './empty-page';
import { type Figure, median } from './figure';

const ROUNDS = 10;
const USER_RECORD = 'get-user-context-by-auth-header';

/** How long the page stays empty when the app is opened again in the same browser. */
export function warmStart(browser: Browser): Promise<readonly Figure[]> {
  return withApp(browser, async (page, url) => {
    await page.addInitScript(watchTabs);
    const emptyPages: number[] = [];
    const starts: number[][] = [];
    // Measured in turns, so that a busy moment of the machine disturbs both.
    for (let round = 0; round < ROUNDS; round++) {
      emptyPages.push(await openEmptyPage(page, url));
      starts.push(await startApp(page, url));
    }
    const [asked, answered, shown] = [0, 1, 2].map((moment) =>
      median(starts.map((moments) => moments[moment])),
    );
    return [
      {
        name: 'Start in the same tab to the tab bar, compared with an empty page',
        value: shown / median(emptyPages),
        unit: 'times',
        limit: 20,
      },
      { name: '  until the app runs and asks for the user record', value: asked, unit: 'ms' },
      { name: '  until the answer is there', value: answered - asked, unit: 'ms' },
      { name: '  until the tabs are in the page', value: shown - answered, unit: 'ms' },
    ];
  });
}

/** The milliseconds at which the user record was asked for, had arrived, and the tabs were there. */
async function startApp(page: Page, url: string): Promise<number[]> {
  const shown = page.waitForEvent('console', (message) => message.text() === 'tabs');
  await page.goto(url);
  await shown;
  return page.evaluate((name) => {
    const request = performance
      .getEntriesByType('resource')
      .find((resource) => resource.name.includes(name)) as PerformanceResourceTiming;
    const [tabs] = performance.getEntriesByName('tabs');
    return [request.startTime, request.responseEnd, tabs.startTime];
  }, USER_RECORD);
}

/** Runs in the page. */
function watchTabs(): void {
  new MutationObserver((_changes, observer) => {
    if (!document.querySelector('hbb-tabbar nav button')) return;
    observer.disconnect();
    performance.mark('tabs');
    console.debug('tabs');
  }).observe(document, { childList: true, subtree: true });
}
