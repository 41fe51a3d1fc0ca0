import { join } from 'node:path';
import { test as base, expect } from '@playwright/test';
import { Control } from '../server/control-client.ts';
import { startBackEnd } from '../server/start.ts';
import type {} from '../src/app/platform/simulated/phone';

export { expect };

interface WorkerFixtures {
  backEnd: { url: string; control: Control };
}

interface TestFixtures {
  /** The back end behind the page: read what it was asked, make it fail or wait, change its records. */
  control: Control;
  /** What the app runs on, a browser unless a test says `test.use({ system: 'android' })`. */
  system: 'android' | 'ios' | null;
}

/** Every worker has a back end of its own, which also serves the app; each test finds it as on the first day. */
export const test = base.extend<TestFixtures, WorkerFixtures>({
  backEnd: [
    async ({}, use) => {
      const server = await startBackEnd({
        port: 0,
        storagePort: 0,
        staticDir: join(import.meta.dirname, '../dist/local/browser'),
      });
      await use({ url: server.url, control: new Control(server.url) });
      await server.close();
    },
    { scope: 'worker' },
  ],
  system: [null, { option: true }],
  page: async ({ page, system }, use) => {
    if (system)
      await page.addInitScript(
        (system) => sessionStorage.setItem('brellin-simulated-phone:system', system),
        system,
      );
    await use(page);
  },
  baseURL: async ({ backEnd }, use) => use(backEnd.url),
  control: [
    async ({ backEnd }, use) => {
      await backEnd.control.reset();
      await use(backEnd.control);
    },
    { auto: true },
  ],
});
