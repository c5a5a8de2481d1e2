import { defineConfig } from '@playwright/test';
import { findBrowser } from './scripts/browser';

/** Journeys through the real app in a real browser, against the simulated home. */
export default defineConfig({
  testDir: 'e2e',
  testMatch: '*.journey.ts',
  globalSetup: './e2e/support/start-home.ts',
  fullyParallel: true,
  // They wait more than they work.
  workers: '75%',
  // For busy machines. A journey alone takes a few seconds.
  timeout: 90_000,
  expect: { timeout: 15_000 },
  reporter: 'list',
  use: {
    baseURL: process.env['APP_URL'],
    locale: 'de-DE',
    viewport: { width: 390, height: 844 },
    launchOptions: { executablePath: findBrowser() },
    screenshot: 'only-on-failure',
  },
});
