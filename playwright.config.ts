import { join } from 'node:path';
import { defineConfig } from '@playwright/test';
import { findChromium } from './scripts/chromium.mjs';

/** A cheap Android phone of a candidate in India. */
export const phone = {
  viewport: { width: 360, height: 740 },
  deviceScaleFactor: 2,
  isMobile: true,
  hasTouch: true,
  locale: 'en-IN',
  timezoneId: 'Asia/Kolkata',
};

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.spec.ts',
  globalSetup: './e2e/build.ts',
  fullyParallel: true,
  workers: 4,
  // Some journeys take half a minute on a busy machine.
  timeout: 60_000,
  // And there the app takes some seconds to start.
  expect: { timeout: 15_000 },
  forbidOnly: Boolean(process.env.CI),
  // The report names what only held the second time.
  retries: 1,
  // What is kept as a log tells only what failed.
  reporter: process.stdout.isTTY ? 'line' : 'dot',
  use: {
    ...phone,
    launchOptions: {
      executablePath: join(__dirname, 'e2e/browser.sh'),
      env: { ...process.env, CHROMIUM: findChromium() },
    },
    // Every journey would pay for a trace of its first run, with a fifth of its time.
    trace: 'on-first-retry',
    screenshot: 'only-on-failure',
  },
});
