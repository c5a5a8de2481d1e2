import type { Page } from 'playwright';

/** How many milliseconds an empty page takes. The start of the app is compared with it. */
export async function openEmptyPage(page: Page, url: string): Promise<number> {
  await page.goto(`${url}/assets/no-such-file`);
  return page.evaluate('performance.getEntriesByType("navigation")[0].duration');
}
