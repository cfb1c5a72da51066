import { readFileSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { chromium, type Browser, type Page } from '@playwright/test';
import { ask, signIn } from '../jest/serviceClient';
import { phone } from '../playwright.config';
import { startService, type Service } from '../service/start';
import { checkAndroidBundle } from './androidChecks';
import { findChromium } from './chromium.mjs';
import { root } from './run';
import { buildWeb, sideRoot, webRoot } from './webBuild';

const LOADS = 9;
const SLOWED = 4;

async function openPage(browser: Browser): Promise<Page> {
  // A context of its own each time: nothing is cached yet, as after an installation.
  const context = await browser.newContext(phone);
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWED });
  return page;
}

async function firstScreen(browser: Browser, url: string): Promise<number> {
  const page = await openPage(browser);
  await page.goto(url);
  const painted = await page.waitForFunction(
    () => performance.getEntriesByName('first-contentful-paint')[0]?.startTime,
  );
  const time = await painted.jsonValue();
  await page.context().close();
  return time ?? NaN;
}

function median(times: number[]): number {
  return [...times].sort((a, b) => a - b)[Math.floor(times.length / 2)] ?? NaN;
}

async function compareFirstScreens(browser: Browser, app: Service, empty: Service) {
  const times = { app: [] as number[], empty: [] as number[] };
  // The first of each only warms up the machine.
  for (let load = 0; load <= LOADS; load++) {
    const pair = [
      await firstScreen(browser, app.url),
      await firstScreen(browser, empty.url),
    ] as const;
    if (load === 0) continue;
    times.app.push(pair[0]);
    times.empty.push(pair[1]);
  }
  const [ours, least] = [median(times.app), median(times.empty)];
  console.log(
    `First screen (processor slowed ${SLOWED} times, medians of ${LOADS} loads): ` +
      `${ours.toFixed(0)} ms, the empty app ${least.toFixed(0)} ms: ${(ours / least).toFixed(2)} times`,
  );
}

async function listFirstRequests(browser: Browser, service: Service) {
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
  await page.context().close();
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
  const browser = await chromium.launch({ executablePath: findChromium() });
  try {
    await compareFirstScreens(browser, app, empty);
    await listFirstRequests(browser, app);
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
