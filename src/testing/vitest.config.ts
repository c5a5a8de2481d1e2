import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    // Every file has a page to itself: what one has started cannot write into the next.
    isolate: true,
    // Only what hangs takes so long, also on a busy machine.
    testTimeout: 30_000,
    expect: { poll: { timeout: 10_000 } },
  },
});
