import type { Page } from 'playwright';

/** Scrolls by a distance in pixels, in one steady move. A negative one leads back. */
export async function scroll(page: Page, distance: number): Promise<void> {
  const finger = await page.context().newCDPSession(page);
  await finger.send('Input.synthesizeScrollGesture', {
    x: 195,
    y: 500,
    yDistance: -distance,
    speed: 3000,
    gestureSourceType: 'mouse',
  });
}
