import type { Browser, Page } from 'playwright';
import { startSimulator } from '../simulator/server';

const USERNAME = 'bench';

/** The built app as it is on a phone in use, before its next start. */
export async function withApp<T>(
  browser: Browser,
  measure: (page: Page, url: string, username: string) => Promise<T>,
  thingCount?: number,
): Promise<T> {
  const { url, close } = await startSimulator({ thingCount });
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  await context.addCookies([{ name: 'simulated-login', value: USERNAME, url }]);
  const page = await context.newPage();
  await page.goto(url);
  await page.getByText('Datenschutzbeauftragte').scrollIntoViewIfNeeded();
  await page.getByRole('button', { name: 'Zustimmen' }).click();
  await page.getByRole('button', { name: 'Schließen' }).click();
  try {
    return await measure(page, url, USERNAME);
  } finally {
    await context.close();
    await close();
  }
}
