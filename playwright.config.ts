import { defineConfig, devices } from '@playwright/test';

/** A browser that is slowed down on purpose needs as much longer for everything. */
const slowness = Number(process.env['SLOW_PROCESSOR'] ?? 1) * Number(process.env['SLOW_SLIDES'] ?? 1);
/** For one step. On a busy machine the start of the app, which the first one waits for, takes most of it. */
const patience = 30_000 * slowness;

/** Phone-sized, on Hong Kong time; each worker starts a back end of its own (e2e/fixtures.ts). */
export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  forbidOnly: !!process.env['CI'],
  // One that passes only the second time is listed as flaky.
  retries: 1,
  workers: 6,
  timeout: 60_000 * slowness,
  expect: { timeout: patience },
  reporter: process.env['PLAYWRIGHT_JSON_OUTPUT_NAME'] ? [['list'], ['json']] : [['list']],
  use: {
    ...devices['Pixel 7'],
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    locale: 'en-GB',
    timezoneId: 'Asia/Hong_Kong',
    // A stuck click tells of itself long before the whole test gives up.
    actionTimeout: patience,
    trace: 'on-first-retry',
    launchOptions: {
      executablePath: process.env['BROWSER_PATH'] || '/usr/bin/chromium',
      args: [
        '--disable-background-networking',
        '--disable-component-update',
        '--disable-sync',
        '--no-first-run',
        // A moving picture for whoever may use the camera.
        '--use-fake-device-for-media-stream',
      ],
    },
  },
});
