import type { Page } from 'playwright';

/** The milliseconds that browser and machine take for nothing, to compare a start with. */
export async function openEmptyPage(page: Page, url: string): Promise<number> {
  await page.goto(`${url}/assets/no-such-file`);
  return page.evaluate('performance.getEntriesByType("navigation")[0].duration');
}
