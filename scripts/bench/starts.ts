import type { Browser } from '@playwright/test';
import { median, openPage, SLOWED, type Stored } from './slowPhone';

/** By then every start has come to rest. Whoever looks into the page earlier holds it up. */
const SETTLED_MS = 3_500;

/** Its elements as XPath. */
interface Tab {
  button: string;
  /** Is there as soon as the tab's screen is. */
  content: string;
}

export interface Start {
  who: string;
  url: string;
  stored?: Stored;
  /** What people wait for. */
  content: string;
  /** The tab that it opens on, and another one. */
  tabs?: [Tab, Tab];
}

/** What a page knows of its own start. */
interface Eyes {
  find: (path: string) => HTMLElement | null;
  /** Gives when the element was painted. */
  whenThere: (path: string) => Promise<number>;
  /** Gives how long it takes from a tap on the tab until its screen is painted. */
  timeTap: (tab: Tab) => Promise<number>;
  noted?: number;
}

declare global {
  interface Window {
    eyes: Eyes;
  }
}

/** Runs in the page: methods, as functions with names of their own would need a helper there. */
export function openEyes() {
  window.eyes = {
    find(path) {
      const nodes = document.evaluate(path, document, null, XPathResult.ORDERED_NODE_ITERATOR_TYPE);
      for (let node = nodes.iterateNext(); node; node = nodes.iterateNext()) {
        if (!(node instanceof HTMLElement) || !node.checkVisibility()) continue;
        // What lies behind another tab may count as visible.
        if (!node.closest('[aria-hidden="true"]')) return node;
      }
      return null;
    },
    async whenThere(path) {
      const end = performance.now() + 30_000;
      while (!this.find(path)) {
        if (performance.now() > end) throw new Error(`${path} hasn't come`);
        await new Promise(requestAnimationFrame);
      }
      await new Promise(requestAnimationFrame);
      return performance.now();
    },
    async timeTap({ button, content }) {
      const start = performance.now();
      this.find(button)!.click();
      return (await this.whenThere(content)) - start;
    },
  };
}

async function openStart(browser: Browser, stored?: Stored) {
  const page = await openPage(browser, { storageState: stored });
  await page.addInitScript(openEyes);
  return page;
}

/** A start that nobody disturbs, and then the way to another tab, back, and there again. */
async function timeStart(browser: Browser, start: Start): Promise<Record<string, number>> {
  const page = await openStart(browser, start.stored);
  await page.addInitScript((content) => {
    void window.eyes.whenThere(content).then((time) => (window.eyes.noted = time));
  }, start.content);
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable');
  await page.goto(start.url, { waitUntil: 'commit' });
  await page.waitForTimeout(SETTLED_MS);
  const { metrics } = await session.send('Performance.getMetrics');
  const busy = metrics.find(({ name }) => name === 'TaskDuration')!.value;

  const painted = await page.evaluate(async () => {
    const largest = await new Promise<number>((resolve) => {
      new PerformanceObserver((list) => resolve(list.getEntries().at(-1)!.startTime)).observe({
        type: 'largest-contentful-paint',
        buffered: true,
      });
    });
    const first = performance.getEntriesByName('first-contentful-paint')[0]!.startTime;
    return { first, largest, content: window.eyes.noted ?? NaN };
  });
  const taps: number[] = [];
  for (const tab of start.tabs ? [start.tabs[1], start.tabs[0], start.tabs[1]] : []) {
    taps.push(await page.evaluate((tapped) => window.eyes.timeTap(tapped), tab));
    await page.waitForTimeout(500);
  }
  await page.context().close();
  return {
    'first paint, ms': painted.first,
    'largest paint, ms': painted.largest,
    'its content there, ms': painted.content,
    'main thread busy in the first 3.5 s, ms': 1000 * busy,
    "a tab's first opening, ms": taps[0] ?? NaN,
    'back to the first tab, ms': taps[1] ?? NaN,
    'the same tab again, ms': taps[2] ?? NaN,
  };
}

/** A start during which somebody opens another tab as soon as there is one. */
async function timeFirstTap(
  browser: Browser,
  { url, stored, tabs }: Start,
): Promise<Record<string, number>> {
  if (!tabs) return {};
  const page = await openStart(browser, stored);
  await page.goto(url, { waitUntil: 'commit' });
  const time = await page.evaluate(async (tab) => {
    await window.eyes.whenThere(tab.button);
    await window.eyes.timeTap(tab);
    return performance.now();
  }, tabs[1]);
  await page.context().close();
  return { 'a tab tapped at once, its screen there, ms': time };
}

/** Prints a table of them, beside each other in one run. */
export async function compareStarts(browser: Browser, starts: Start[], loads = 9): Promise<void> {
  const runs = starts.map(() => [] as Record<string, number>[]);
  // The first of each only warms up the machine.
  for (let load = 0; load <= loads; load++) {
    for (const [at, start] of starts.entries()) {
      const run = { ...(await timeStart(browser, start)), ...(await timeFirstTap(browser, start)) };
      if (load > 0) runs[at]!.push(run);
    }
  }
  console.log(`Starts (processor slowed ${SLOWED} times, medians of ${loads} loads):`);
  const rows = [...new Set(runs.flat().flatMap(Object.keys))];
  console.log(`| | ${starts.map(({ who }) => who).join(' | ')} |`);
  console.log(`|---|${'---|'.repeat(starts.length)}`);
  for (const row of rows) {
    const medians = runs.map((all) => median(all.map((times) => times[row] ?? NaN)));
    console.log(
      `| ${row} | ${medians.map((time) => (time ? time.toFixed(0) : '-')).join(' | ')} |`,
    );
  }
}
