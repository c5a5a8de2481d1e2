import type { Browser, BrowserContext, Page } from 'playwright';
import { answerFirstQuestions } from '../e2e/support/phone-in-use';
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
  try {
    return await measure(await openFirstTime(context, url), url, USERNAME);
  } finally {
    await context.close();
    await close();
  }
}

/** Logs in, and closes what a first start shows. */
export async function openFirstTime(context: BrowserContext, url: string): Promise<Page> {
  await context.addCookies([{ name: 'simulated-login', value: USERNAME, url }]);
  const page = await context.newPage();
  await answerFirstQuestions(page, url, USERNAME);
  await page.goto(url);
  await page.getByRole('button', { name: 'Schließen' }).click();
  return page;
}
