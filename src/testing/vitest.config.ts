import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    // Each file of tests has a page of its own, so that what one has started cannot disturb the
    // next.
    isolate: true,
    // Only a test that hangs takes this long, also on a busy machine.
    testTimeout: 30_000,
    expect: { poll: { timeout: 10_000 } },
  },
});
