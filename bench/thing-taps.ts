import type { Browser } from 'playwright';
import { withApp } from './app';
import type { Figure } from './figure';

const THINGS = 500;
const TAPS = 5;

/** A switch answers the finger, not the gateway. */
export function thingTaps(browser: Browser): Promise<readonly Figure[]> {
  return withApp(
    browser,
    async (page) => {
      const lamp = page.locator('hb-thing-coin-card button[aria-pressed]').first();
      await lamp.waitFor();
      const taps = [];
      for (let count = 0; count < TAPS; count++) {
        // The lamp takes a command only after it has carried out the one before.
        await page.waitForTimeout(1500);
        taps.push(await lamp.evaluate(tap));
      }
      return [
        {
          name: 'Taps whose message left in a later turn',
          value: taps.filter(({ isSent }) => !isSent).length,
          unit: '',
          limit: 1,
        },
        {
          name: 'Taps that the next frame did not show',
          value: taps.filter(({ isShown }) => !isShown).length,
          unit: '',
          limit: 1,
        },
      ];
    },
    THINGS,
  );
}

/** Runs in the page. */
async function tap(lamp: HTMLElement): Promise<{ isSent: boolean; isShown: boolean }> {
  const { send } = WebSocket.prototype;
  const before = lamp.ariaPressed;
  let isSent = false;
  WebSocket.prototype.send = function (data) {
    isSent = true;
    send.call(this, data);
  };
  // Both are requested before the tap, so that they come before anything that the tap delays.
  const turn = new Promise((resolve) => setTimeout(resolve));
  const frame = new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
  lamp.click();
  await turn;
  WebSocket.prototype.send = send;
  const result = { isSent, isShown: false };
  await frame;
  result.isShown = lamp.ariaPressed !== before;
  return result;
}
