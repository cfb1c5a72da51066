import { readFileSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { chromium, type Browser } from '@playwright/test';
import { ask, signIn } from '../../jest/serviceClient';
import { startService, type Service } from '../../service/start';
import { checkAndroidBundle } from '../androidChecks';
import { timeDeck } from './decks';
import { findChromium } from '../chromium.mjs';
import { root } from '../run';
import { median, openPage, SLOWED, type Stored } from './slowPhone';
import { buildWeb, sideRoot, webRoot } from '../webBuild';

const LOADS = 9;
/** By then Home stands. Whoever looks into the page earlier holds it up. */
const SETTLED_MS = 2_500;

/** When something was first painted, when Home's title, and when that of its practice tiles. */
async function timeStart(browser: Browser, url: string, stored?: Stored): Promise<number[]> {
  const page = await openPage(browser, { storageState: stored });
  await page.addInitScript(() => {
    new MutationObserver(() => {
      for (const title of document.querySelectorAll('[role=heading]:not([elementtiming])')) {
        title.setAttribute('elementtiming', title.textContent);
      }
    }).observe(document, { childList: true, subtree: true });
    new PerformanceObserver((list) => {
      for (const painted of list.getEntries() as (PerformanceEntry & { identifier: string })[]) {
        performance.mark(painted.identifier, { startTime: painted.startTime });
      }
    }).observe({ type: 'element' });
  });
  await page.goto(url);
  await page.waitForTimeout(SETTLED_MS);
  const times = await page.evaluate(() =>
    ['first-contentful-paint', 'Corvanta', 'Practice'].map(
      (name) => performance.getEntriesByName(name)[0]?.startTime ?? NaN,
    ),
  );
  await page.context().close();
  return times;
}

async function compareStarts(browser: Browser, app: Service, empty: Service, stored: Stored) {
  const starts = [
    { who: 'the empty app', url: empty.url, times: [] as number[][] },
    { who: 'a guest', url: app.url, times: [] as number[][] },
    { who: 'signed in, second start', url: app.url, stored, times: [] as number[][] },
  ];
  // The first of each only warms up the machine.
  for (let load = 0; load <= LOADS; load++) {
    for (const start of starts) {
      const times = await timeStart(browser, start.url, start.stored);
      if (load > 0) start.times.push(times);
    }
  }
  console.log(`Starts (processor slowed ${SLOWED} times, medians of ${LOADS} loads):`);
  const medians = starts.map(({ times }) =>
    [0, 1, 2].map((at) => median(times.map((t) => t[at]!))),
  );
  const shown = (time?: number) => (time ? `${time.toFixed(0)} ms` : 'never');
  medians.forEach(([first, home, tiles], at) => {
    const ratio = (first! / medians[0]![0]!).toFixed(2);
    console.log(
      `  ${starts[at]!.who}: first paint ${shown(first)} (${ratio}), ` +
        `Home ${shown(home)}, practice tiles ${shown(tiles)}`,
    );
  });
}

/** Lists what the first start of a signed-in user asks for; gives what it leaves on the phone. */
async function firstStart(browser: Browser, service: Service): Promise<Stored> {
  const page = await openPage(browser);
  const login = await page.request.post(`${service.url}/api/auth/login`, {
    data: service.accounts[0],
  });
  if (!login.ok()) throw new Error(`The sign-in failed: ${login.status()}`);
  const before = service.requests.length;
  await page.goto(service.url);
  await page.waitForTimeout(5000);
  const sent = service.requests.slice(before).map(({ method, path }) => `${method} ${path}`);
  console.log(`Requests in the first 5 s, signed in: ${sent.length} (${sent.join(', ')})`);
  const stored = await page.context().storageState();
  await page.context().close();
  return stored;
}

/** The slowest answers of the service, for somebody with 50,000 answers to 5,000 questions. */
async function timeService() {
  const service = await startService({ data: 'load' });
  try {
    const { token, user } = await signIn(service);
    for (const [name, path] of [
      ['Year report', '/report?period=year'],
      ['Analytics', `/profile/analytics/${user._id}?include=hierarchical&level=subjects`],
      ['Due review', '/quiz/due-review'],
    ] as const) {
      const times: number[] = [];
      for (let load = 0; load <= LOADS; load++) {
        const start = performance.now();
        const { status } = await ask(service, path, { token });
        if (status !== 200) throw new Error(`${path} answered ${status}`);
        // The first one only warms up the service.
        if (load > 0) times.push(performance.now() - start);
      }
      const time = Math.max(...times);
      console.log(`${name}: ${time.toFixed(0)} ms at most${time > 100 ? ', MORE THAN 100' : ''}`);
    }
  } finally {
    await service.stop();
  }
}

function printSize(name: string, folder: string) {
  const files = readdirSync(folder).map((file) => readFileSync(join(folder, file)));
  const kilobytes = (sizes: number[]) =>
    `${Math.round(sizes.reduce((sum, size) => sum + size, 0) / 1000)} kB`;
  const whole = kilobytes(files.map((file) => file.length));
  console.log(`${name}: ${whole}, compressed ${kilobytes(files.map((f) => gzipSync(f).length))}`);
}

async function main() {
  await timeService();
  console.log('Building…');
  await buildWeb();
  // The same stack showing one text: its start is the least that the app's can take.
  await buildWeb('empty-app');
  const android = await checkAndroidBundle();
  if (!android.ok) throw new Error(android.output);

  const app = await startService({ webRoot });
  const empty = await startService({ webRoot: sideRoot('empty-app') });
  const browser = await chromium.launch({
    executablePath: findChromium(),
    // Otherwise the first error in a watched page, be it caught, has the whole bundle parsed again.
    args: ['--js-flags=--no-enable-lazy-source-positions'],
  });
  try {
    await compareStarts(browser, app, empty, await firstStart(browser, app));
    await timeDeck(browser);
  } finally {
    await browser.close();
    await Promise.all([app.stop(), empty.stop()]);
  }
  printSize('Browser bundle', join(webRoot, '_expo/static/js/web'));
  printSize('Android bundle', join(root, 'dist/android/_expo/static/js/android'));
}

main().catch((error: unknown) => {
  console.error(error);
  process.exitCode = 1;
});
