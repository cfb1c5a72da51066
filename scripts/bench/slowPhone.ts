import type { Browser, BrowserContext, Page } from '@playwright/test';
import { phone } from '../../playwright.config';

/** How much slower than this machine's a cheap phone's processor is taken to be. */
export const SLOWED = 4;

/** What a page leaves on the phone: cookies and the app's own store, but no cached files. */
export type Stored = Awaited<ReturnType<BrowserContext['storageState']>>;

export async function openPage(
  browser: Browser,
  options: { storageState?: Stored; baseURL?: string } = {},
): Promise<Page> {
  const context = await browser.newContext({ ...phone, ...options });
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWED });
  return page;
}

export function median(times: number[]): number {
  return [...times].sort((a, b) => a - b)[Math.floor(times.length / 2)] ?? NaN;
}

/** Taps, types and scrolls in a page, and notes how it keeps up: each later screen's figures. */
export async function watch(page: Page) {
  await page.evaluate(() => {
    const seen = { inputs: [] as number[], tasks: [] as number[] };
    Object.assign(window, { seen });
    new PerformanceObserver((list) => {
      seen.inputs.push(...list.getEntries().map(({ duration }) => duration));
    }).observe({ type: 'event', durationThreshold: 16 } as PerformanceObserverInit);
    new PerformanceObserver((list) => {
      seen.tasks.push(...list.getEntries().map(({ duration }) => duration));
    }).observe({ type: 'longtask' });
  });
  const found = new Map<string, number[]>();

  async function time(action: () => Promise<unknown>) {
    await action();
    await page.waitForTimeout(400);
    return page.evaluate(() => {
      const { seen } = window as unknown as { seen: { inputs: number[]; tasks: number[] } };
      return { inputs: seen.inputs.splice(0), tasks: seen.tasks.splice(0) };
    });
  }
  const note = (name: string, time: number) => found.set(name, [...(found.get(name) ?? []), time]);

  return {
    /** From a tap or a key until its effect is painted. What takes less than 16 ms isn't told. */
    async input(name: string, action: () => Promise<unknown>) {
      const { inputs } = await time(action);
      note(`${name}, tap to paint`, Math.max(16, ...inputs));
    },
    /** The longest task while what lies in the middle of the screen is scrolled down. */
    async scroll(name: string) {
      const { width, height } = page.viewportSize()!;
      await page.mouse.move(width / 3, height / 2);
      const { tasks } = await time(async () => {
        for (let turn = 0; turn < 20; turn++) {
          await page.mouse.wheel(0, 400);
          await page.waitForTimeout(50);
        }
      });
      note(`${name} scrolls, longest task`, Math.max(0, ...tasks));
    },
    print(title: string) {
      console.log(`${title} (processor slowed ${SLOWED} times):`);
      for (const [name, times] of found) {
        const most = times.length > 1 ? `, at most ${Math.max(...times).toFixed(0)} ms` : '';
        console.log(`  ${name}: ${median(times).toFixed(0)} ms${most}`);
      }
    },
  };
}
