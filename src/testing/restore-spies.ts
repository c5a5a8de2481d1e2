import { afterAll, vi } from 'vitest';

/** The files of specs share one page: what one of them spies on would stay so for the next. */
afterAll(() => {
  vi.restoreAllMocks();
  // A dialog that has just closed keeps the page from taking taps for a moment.
  document.body.style.pointerEvents = '';
});
