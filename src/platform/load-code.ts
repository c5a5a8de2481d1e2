/** Finds the address in a browser's message about a script that it could not load. */
const SCRIPT = /https?:\/\/\S+\.js/;

/**
 * Loads code that is not needed from the start: `loadCode(() => import('./chart-js-view'))`.
 * Chromium never asks again for a script that it could not load, so the second attempt uses another
 * address.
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
