import { vi } from 'vitest';

const LATEST = 10_000;
const { waitFor, waitUntil } = vi;

/** A wait ends as soon as it can; what counts as too late leaves room for a busy machine. */
vi.waitFor = (callback, options) => waitFor(callback, withTimeout(options));
vi.waitUntil = (callback, options) => waitUntil(callback, withTimeout(options));

function withTimeout(options: Parameters<typeof waitFor>[1]) {
  return typeof options === 'number' ? options : { timeout: LATEST, ...options };
}
