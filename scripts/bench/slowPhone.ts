import type { Browser, BrowserContext, Page } from '@playwright/test';
import { pauseBetweenTaps } from '../../e2e/taps';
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
  await pauseBetweenTaps(page);
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWED });
  await page.addInitScript(tellPaints);
  return page;
}

/**
 * Runs in every frame. That of a web view tells the app's page when its first content is painted, and
 * what each command has changed. Nothing here has a name of its own, which would need a helper there.
 */
function tellPaints() {
  if (window === top) return;
  new PerformanceObserver((list) => {
    for (const { startTime } of list.getEntriesByName('first-contentful-paint')) {
      top!.postMessage({ painted: performance.timeOrigin + startTime }, '*');
    }
  }).observe({ type: 'paint', buffered: true });
  addEventListener('message', () => {
    requestAnimationFrame(() =>
      requestAnimationFrame((time) =>
        top!.postMessage({ painted: performance.timeOrigin + time }, '*'),
      ),
    );
  });
}

export function median(times: number[]): number {
  return [...times].sort((a, b) => a - b)[Math.floor(times.length / 2)] ?? NaN;
}

/** What a watched page has noted since it was last asked. */
interface Seen {
  inputs: number[];
  tasks: number[];
  /** When the last finger or key went up or down, and when web views have painted since. */
  touched: number;
  paints: number[];
}

/** Taps, types and scrolls in a page, and notes how it keeps up: each later screen's figures. */
export async function watch(page: Page) {
  const observe = () =>
    page.evaluate(() => {
      const seen: Seen = { inputs: [], tasks: [], touched: 0, paints: [] };
      Object.assign(window, { seen });
      // The true time of an event: that which the app sees is moved by `pauseBetweenTaps`.
      const { get } = Object.getOwnPropertyDescriptor(Event.prototype, 'timeStamp')!;
      for (const type of ['pointerup', 'keydown']) {
        addEventListener(type, (event) => (seen.touched = get!.call(event) as number), true);
      }
      addEventListener('message', ({ data }) => {
        if (data?.painted) seen.paints.push(data.painted - performance.timeOrigin - seen.touched);
      });
      new PerformanceObserver((list) => {
        seen.inputs.push(...list.getEntries().map(({ duration }) => duration));
      }).observe({ type: 'event', durationThreshold: 16 } as PerformanceObserverInit);
      new PerformanceObserver((list) => {
        seen.tasks.push(...list.getEntries().map(({ duration }) => duration));
      }).observe({ type: 'longtask' });
    });
  await observe();
  const found = new Map<string, number[]>();

  /** What was noted since the last call. */
  const take = () =>
    page.evaluate(() => {
      const { seen } = window as unknown as { seen: Seen };
      const { inputs, tasks, paints } = seen;
      Object.assign(seen, { inputs: [], tasks: [], paints: [] });
      return { inputs, tasks, paints };
    });
  async function time(action: () => Promise<unknown>) {
    // The taps that led there are no part of it.
    await take();
    await action();
    await page.waitForTimeout(400);
    return take();
  }
  const note = (name: string, time: number) => found.set(name, [...(found.get(name) ?? []), time]);

  return {
    /** Starts the app anew: what is opened next is opened for the first time. */
    async restart() {
      await page.goto('/');
      await observe();
    },
    /** From a tap or a key until its effect is painted. What takes less than 16 ms isn't told. */
    async input(name: string, action: () => Promise<unknown>) {
      const { inputs } = await time(action);
      note(`${name}, tap to paint`, Math.max(16, ...inputs));
    },
    /** The same, with the longest task from the tap until all is at rest. */
    async inputAndAfter(name: string, action: () => Promise<unknown>) {
      const { inputs, tasks } = await time(action);
      note(`${name}, tap to paint`, Math.max(16, ...inputs));
      note(`${name}, longest task`, Math.max(0, ...tasks));
    },
    /** The same for what changes the page in a web view, with the longest task that follows. */
    async inputToPage(name: string, action: () => Promise<unknown>) {
      const { paints, tasks } = await time(action);
      // Without any, nothing was painted there, and the figure says so.
      note(`${name}, tap to paint`, Math.min(...paints));
      note(`${name}, longest task`, Math.max(0, ...tasks));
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

export type Watched = Awaited<ReturnType<typeof watch>>;
