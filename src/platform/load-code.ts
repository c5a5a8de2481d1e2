/** What a browser says of a script that it cannot load holds the address. */
const SCRIPT = /https?:\/\/\S+\.js/;

/**
 * Loads code that is not needed from the start: `loadCode(() => import('./chart-js-view'))`. After a
 * lost connection Chromium never asks for the same script again, but for one with another address.
 */
export async function loadCode<T>(load: () => Promise<T>): Promise<T> {
  try {
    return await load();
  } catch (error) {
    const address = SCRIPT.exec(String(error))?.[0];
    if (!address) throw error;
    return import(/* @vite-ignore */ `${address}?${Date.now()}`);
  }
}
