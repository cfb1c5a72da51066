/*
 * Runs the whole benchmark or one part of it, and prints the figures to the console. Without
 * options it times the service, builds the app and an empty one beside it, compares their starts,
 * goes through the screens and ends with the bundle sizes. With an option it builds only the web
 * app and hands the browser to the chosen measurement. Services and browsers are started here,
 * lent to the measurements and closed here when these end or fail.
 */
import { readFileSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { gzipSync } from 'node:zlib';
import { chromium, type Browser } from '@playwright/test';
import { ask, signIn } from '../../jest/serviceClient';
import { startService, type Service } from '../../service/start';
import { checkAndroidBundle } from '../androidChecks';
import { timeAnalysis } from './analysis';
import { timeArena } from './arena';
import { timeBrain } from './brain';
import { timeBrowser } from './browse';
import { timeDealtSets } from './dealtSets';
import { timeDecks } from './decks';
import { findChromium } from '../chromium.mjs';
import { timeFeed } from './feed';
import { timeFlashCards } from './flashCards';
import { timeFlashNotes } from './flashNotes';
import { measureLine } from './line';
import { timeNotes } from './notes';
import { timeOrganisers } from './organisers';
import { timePlanning } from './planning';
import { timePlay } from './play';
import { timeReader } from './reader';
import { timeRevision } from './revision';
import { root } from '../run';
import { openPage, type Stored } from './slowPhone';
import { measureShifts } from './shifts';
import { compareStarts, type Start } from './starts';
import { timeSyllabus } from './syllabus';
import { timeToday } from './today';
import { buildWeb, sideRoot, webRoot } from '../webBuild';
import { timeYears } from './years';

const HELP = `npm run bench -- [options]

  Without an option it measures everything. With one, only the screens after three years of use, or in their place:

  --shifts         how far late answers move what is there already
  --line           what a slow line makes of a start, a return, a practice and a note, and what they cost on it

  --before FOLDER  beside an older build: a copy of an earlier \`dist/web\`
  --only TEXT      the screens whose names begin so; not with --line`;

const ANSWERS = 9;

/**
 * These go to the script engine, not to the browser, and are therefore joined into one switch in
 * the launch below.
 */
const SCRIPT_FLAGS = [
  // Otherwise the first error in a watched page, be it caught, has the whole bundle parsed again.
  '--no-enable-lazy-source-positions',
  // Only the main thread is slowed: a script compiled beside it would seem to take a quarter of its time.
  '--no-script-streaming',
];

/**
 * Callers add switches of the browser itself; the engine's flags are the same for every run, which
 * keeps the figures comparable.
 */
const launch = (...flags: string[]) =>
  chromium.launch({
    executablePath: findChromium(),
    args: [`--js-flags=${SCRIPT_FLAGS.join(' ')}`, ...flags],
  });

/** Lists what the first start of a signed-in user asks for; gives what it leaves on the phone. */
async function firstStart(browser: Browser, service: Service): Promise<Stored> {
  const page = await openPage(browser);
  // Requests made through the page share its cookies, so the page is already signed in when it
  // loads.
  const login = await page.request.post(`${service.url}/api/auth/login`, {
    data: service.accounts[0],
  });
  if (!login.ok()) throw new Error(`The sign-in failed: ${login.status()}`);
  // The service keeps a growing list of requests. Its length at this point leaves the sign-in out
  // of the count.
  const before = service.requests.length;
  await page.goto(service.url);
  await page.waitForTimeout(5000);
  const sent = service.requests.slice(before).map(({ method, path }) => `${method} ${path}`);
  console.log(`Requests in the first 5 s, signed in: ${sent.length} (${sent.join(', ')})`);
  // Cookies and local storage have to be read before the context is closed, as they go with it.
  // The second start of a signed-in user begins with them.
  const stored = await page.context().storageState();
  await page.context().close();
  return stored;
}

/** The slowest answers of the service, for somebody with 50,000 answers and 33,000 levels played. */
async function timeService() {
  const service = await startService({ data: 'load' });
  try {
    const { token, user } = await signIn(service);
    for (const [name, path] of [
      ['Year report', '/report?period=year'],
      ['Analytics', `/profile/analytics/${user._id}?include=hierarchical&level=subjects`],
      ['Due review', '/quiz/due-review'],
      ['Brain games, stars', '/quiz/brain/progress'],
      ['Brain games, profile', '/quiz/brain/profile'],
    ] as const) {
      const times: number[] = [];
      // The loop runs ten times for nine figures, because load 0 is not kept.
      for (let load = 0; load <= ANSWERS; load++) {
        const start = performance.now();
        const { status } = await ask(service, path, { token });
        // A refusal may come faster than a real answer, so it ends the run instead of passing for
        // a good time.
        if (status !== 200) throw new Error(`${path} answered ${status}`);
        // The first one only warms up the service.
        if (load > 0) times.push(performance.now() - start);
      }
      // The slowest of the nine counts. More than 100 ms is marked in the output but doesn't end
      // the run.
      const time = Math.max(...times);
      console.log(`${name}: ${time.toFixed(0)} ms at most${time > 100 ? ', MORE THAN 100' : ''}`);
    }
  } finally {
    await service.stop();
  }
}

/** What keeps up with the finger, for the account with the most of everything. */
async function timeScreens() {
  const service = await startService({ data: 'load', webRoot });
  // Only the app's own process is slowed: the pages of its web views must run there.
  const browser = await launch(
    '--disable-site-isolation-trials',
    '--disable-features=IsolateSandboxedIframes',
  );
  // Signs in before the first load, and gives the page back only when the home screen shows its
  // text.
  const openAs = async (account: (typeof service.accounts)[number] | undefined) => {
    const page = await openPage(browser, { baseURL: service.url });
    await page.request.post('/api/auth/login', { data: account });
    await page.goto('/');
    await page.getByText('Practice').first().waitFor();
    return page;
  };
  try {
    // One page passes through all these screens, so what one leaves in storage is there for the
    // next. A measurement that needs a certain state has to set it itself.
    const page = await openAs(service.accounts[0]);
    await timeSyllabus(page);
    await timeBrowser(page);
    await timeDecks(page);
    await timeReader(page);
    await timeFeed(page);
    await timeRevision(page);
    await timeFlashNotes(page);
    await timeFlashCards(page);
    await timeDealtSets(page);
    await timePlanning(page);
    await timePlay(page);
    await timeArena(page);
    await timeBrain(page);
    await timeOrganisers(page);
    await timeNotes(page);
    await timeAnalysis(page);
    // This one needs another account and so a page of its own, opened only after the others are
    // done.
    await timeToday(await openAs(service.accounts[1]));
  } finally {
    // The browser goes first, so that no page is left asking a service that has stopped.
    await browser.close();
    await service.stop();
  }
}

/**
 * Adds up the files of a folder whose names begin with the given part, or all of them without one.
 * The folder may hold files only, since each match is read whole.
 */
function printSize(name: string, folder: string, part = '') {
  const names = readdirSync(folder).filter((file) => file.startsWith(part));
  const files = names.map((file) => readFileSync(join(folder, file)));
  // A kilobyte is 1000 bytes here, and rounding comes after the sum: 400,000 and 250,400 bytes
  // give 650 kB.
  const kilobytes = (sizes: number[]) =>
    `${Math.round(sizes.reduce((sum, size) => sum + size, 0) / 1000)} kB`;
  const whole = kilobytes(files.map((file) => file.length));
  // Each file is compressed by itself and the results are added, as files sent one by one would
  // be.
  console.log(`${name}: ${whole}, compressed ${kilobytes(files.map((f) => gzipSync(f).length))}`);
}

const home: Start['content'] = '//*[.="Practice"]';
/**
 * XPath expressions for the buttons to press and for what shows that their tab is there. The guest
 * and the signed-in user are compared by the same ones.
 */
const TABS: Start['tabs'] = [
  { button: '//a[contains(., "Home")]', content: home },
  { button: '//a[contains(., "Study")]', content: '//*[@role="tab"][contains(., "eBooks")]' },
];

async function timeAll() {
  // Needs no web build, so it runs before the long wait for one.
  await timeService();
  console.log('Building…');
  await buildWeb();
  // The same stack showing one text: its start is the least that the app's can take.
  await buildWeb('empty-app');
  // A bundle that fails its check stops the run before the long measurements. Its files are also
  // what the last size is taken from.
  const android = await checkAndroidBundle();
  if (!android.ok) throw new Error(android.output);

  const app = await startService({ webRoot });
  const empty = await startService({ webRoot: sideRoot('empty-app') });
  const browser = await launch();
  try {
    // Has to come before the comparison, which starts the signed-in user from the storage that
    // this leaves.
    const stored = await firstStart(browser, app);
    const ours = { url: app.url, content: home, tabs: TABS };
    await compareStarts(browser, [
      { who: 'the empty app', url: empty.url, content: '//*[.="Ready"]' },
      { ...ours, who: 'a guest' },
      { ...ours, who: 'signed in, second start', stored },
    ]);
    await timeScreens();
    await timeYears(browser);
    await measureShifts(browser);
    await measureLine(browser);
  } finally {
    await browser.close();
    await Promise.all([app.stop(), empty.stop()]);
  }
  // The sizes are read from the build folders on the disk, so they don't need the services any
  // more.
  printSize('Empty app', join(sideRoot('empty-app'), '_expo/static/js/web'));
  const web = join(webRoot, '_expo/static/js/web');
  // The prefix of the file names divides the one folder into what the first screen loads and what
  // comes later.
  printSize('Browser bundle, for the first screen', web, 'index-');
  printSize('Browser bundle, for the others', web, 'screens-');
  printSize('Android bundle', join(root, 'dist/android/_expo/static/js/android'));
}

async function main() {
  const { values } = parseArgs({
    options: {
      help: { type: 'boolean' },
      shifts: { type: 'boolean' },
      line: { type: 'boolean' },
      before: { type: 'string' },
      only: { type: 'string' },
    },
  });
  if (values.help) return console.log(HELP);
  // Options that were not given have no key, so an empty set of keys means a plain call.
  if (!Object.keys(values).length) return timeAll();
  await buildWeb();
  const browser = await launch();
  try {
    // With both --line and --shifts the line is measured. With only --before or --only it is the
    // screens after years of use.
    if (values.line) await measureLine(browser, values);
    else await (values.shifts ? measureShifts : timeYears)(browser, values);
  } finally {
    await browser.close();
  }
}

main().catch((error: unknown) => {
  console.error(error);
  // Setting the code instead of exiting at once lets pending output be written, and still reports
  // the failure to the shell.
  process.exitCode = 1;
});
