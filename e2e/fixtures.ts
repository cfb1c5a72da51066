import { test as base, expect, type Locator, type Page } from '@playwright/test';
import { webRoot } from '../scripts/webBuild';
import type { DataName } from '../service/data/sets';
import { startService, type Service } from '../service/start';
import { scroll } from './phone';
import { pauseBetweenTaps } from './taps';

interface Account {
  email: string;
  password: string;
}

interface Fixtures {
  /** What the service serves at its root: the app, unless told otherwise. */
  site: string;
  /** The named set of data that the journey begins with: `test.use({ data: 'inbox' })`. */
  data: DataName;
  /** Whether the service answers as another one might; OTHER_FORMS=1 has all journeys meet it. */
  hasOtherForms: boolean;
  /** A service of the journey's own, which also serves the app: `page.goto('/')`. */
  service: Service;
  /** Signs in, as the first account unless told otherwise, and opens the app. */
  signIn: (page: Page, account?: Account) => Promise<void>;
}

/**
 * In a sandboxed frame, some machines run a journey's scripts only after those of the page. Here all do, so that no
 * journey passes because its script happened to come first.
 */
function delayScriptsInFrames(page: Page) {
  const add = page.addInitScript.bind(page);
  page.addInitScript = (script: unknown, arg?: unknown) => {
    const called = `(${String(script)})(${JSON.stringify(arg)})`;
    const { content = called } =
      typeof script === 'string' ? { content: script } : (script as { content?: string });
    return add(`{
      const run = () => {
        ${content}
      };
      // Only from a sandbox, a page can't see the frame that it is in.
      const isSandboxed = window !== top && !frameElement;
      if (isSandboxed && document.readyState === 'loading') addEventListener('DOMContentLoaded', run);
      else run();
    }`);
  };
}

export const test = base.extend<Fixtures>({
  data: ['demo', { option: true }],

  hasOtherForms: [Boolean(process.env.OTHER_FORMS), { option: true }],

  site: [webRoot, { option: true }],

  service: async ({ data, site, hasOtherForms }, provide) => {
    const service = await startService({ data, webRoot: site, hasOtherForms });
    await provide(service);
    await service.stop();
  },

  baseURL: async ({ service }, provide) => provide(service.url),

  page: async ({ page }, provide) => {
    const errors: Error[] = [];
    page.on('pageerror', (error) => errors.push(error));
    delayScriptsInFrames(page);
    await pauseBetweenTaps(page);
    await provide(page);
    expect(errors, 'uncaught errors in the page').toEqual([]);
  },

  signIn: async ({ service }, provide) =>
    provide(async (page, { email, password } = service.accounts[0]) => {
      // The browser has the session's cookie from here on, which tells the app who it is.
      const answer = await page.request.post('/api/auth/login', { data: { email, password } });
      expect(answer.status(), `sign-in of ${email}`).toBe(200);
      await page.goto('/');
    }),
});

/** Scrolls until something is in sight, which may only be drawn as it comes near. */
export const scrollTo = (page: Page, target: Locator) =>
  expect(async () => {
    // On a busy machine the page may be past it by then, or its header over it.
    const isAbove = await target.evaluateAll((all) =>
      all.some((element) => element.getBoundingClientRect().bottom < innerHeight / 2),
    );
    await scroll(page, isAbove ? -400 : 400);
    await expect(target).toBeInViewport({ timeout: 150 });
  }).toPass({ intervals: [0] });

export const topOf = async (target: Locator) => (await target.boundingBox())!.y;

/** Keeps a picture of the page among the test results. */
export async function shot(page: Page, name: string): Promise<void> {
  const path = test.info().outputPath(`${name}.png`);
  await page.screenshot({ path });
}

export { expect };
