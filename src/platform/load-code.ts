/** Finds the address in a browser's message about a script that it could not load. */
const SCRIPT = /https?:\/\/\S+\.js/;

/** How often the replacement of a script could not be loaded either, by the script's address. */
const failures = new Map<string, number>();

/**
 * Loads code that is not needed from the start: `loadCode(() => import('./chart-js-view'))`.
 * Chromium never asks again for a script that it could not load, so a further attempt uses another
 * address. All callers share the one that works, for two addresses would make two of everything.
 */
export async function loadCode<T>(load: () => Promise<T>): Promise<T> {
  try {
    return await load();
  } catch (error) {
    const address = SCRIPT.exec(String(error))?.[0];
    if (!address) throw error;
    const count = failures.get(address) ?? 0;
    try {
      return await import(/* @vite-ignore */ `${address}?${count}`);
    } catch (laterError) {
      failures.set(address, count + 1);
      throw laterError;
    }
  }
}
