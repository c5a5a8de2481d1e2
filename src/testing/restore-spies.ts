import { afterAll, vi } from 'vitest';

/** The files of specs share one page: what one of them spies on would stay so for the next. */
afterAll(() => {
  vi.restoreAllMocks();
});
