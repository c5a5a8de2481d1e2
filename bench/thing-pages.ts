import { chromium, type Page } from 'playwright';
import { findBrowser } from '../scripts/browser';
import { withApp } from './app';
import type { Figure } from './figure';

const OPENINGS = 100;

/** Whoever looks at many things in a day must not end with a slow app. */
export async function thingPages(): Promise<readonly Figure[]> {
  const browser = await chromium.launch({
    executablePath: findBrowser(),
    // Without compiled code, which would count as memory, too.
    args: ['--js-flags=--jitless'],
  });
  try {
    return await withApp(browser, async (page) => {
      await page.emulateMedia({ reducedMotion: 'reduce' });
      // After this, all that the app keeps for good is in memory.
      await openThings(page, 20);
      const before = await measureMemory(page);
      await openThings(page, OPENINGS);
      const after = await measureMemory(page);
      return [
        {
          name: `Memory that ${OPENINGS} pages of things leave behind`,
          value: (after.bytes - before.bytes) / 1000,
          unit: 'kB',
          limit: 100,
        },
        { name: '  nodes', value: after.nodes - before.nodes, unit: '', limit: OPENINGS },
        {
          name: '  listeners',
          value: after.listeners - before.listeners,
          unit: '',
          limit: OPENINGS,
        },
      ];
    });
  } finally {
    await browser.close();
  }
}

async function openThings(page: Page, count: number): Promise<void> {
  const names = page.locator('.hb-thing-coin-card__label');
  const thingPage = page.locator('hb-thing-detail');
  for (let opened = 0; opened < count; opened++) {
    await names.nth(opened % 4).click();
    // After a tap, the list opens no other page for half a second.
    const pause = page.waitForTimeout(500);
    await thingPage.waitFor();
    await page.getByRole('button', { name: 'Zurück' }).click();
    await thingPage.waitFor({ state: 'detached' });
    await pause;
  }
}

async function measureMemory(page: Page) {
  const inspector = await page.context().newCDPSession(page);
  await inspector.send('HeapProfiler.collectGarbage');
  const { usedSize: bytes } = await inspector.send('Runtime.getHeapUsage');
  const { nodes, jsEventListeners: listeners } = await inspector.send('Memory.getDOMCounters');
  return { bytes, nodes, listeners };
}
