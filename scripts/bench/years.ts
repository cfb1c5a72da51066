import type { Browser, Locator, Page } from '@playwright/test';
import { changeStorage } from '../../e2e/phone';
import { startService, type Service } from '../../service/start';
import { median, openPage, SLOWED } from './slowPhone';
import { openEyes } from './starts';

/** No first opening takes longer, no task, and no list asks more often. */
const LIMITS: Record<keyof Found, number> = {
  there: 1_500,
  rest: Infinity,
  task: 300,
  requests: 10,
  'there again': 1_500,
  'task again': 300,
  'task scrolling': 300,
};
const COLUMNS = Object.keys(LIMITS) as (keyof Found)[];
const REST_MS = 1_500;

interface Opening {
  name: string;
  /** The tab with its tile; absent for a tab itself. */
  from?: 'Home' | 'Revision';
  /** As XPath: is there once the screen shows what it is opened for. */
  content: string;
}

const text = (start: string) => `//*[text()[starts-with(., "${start}")]]`;
const label = (start: string) => `//*[starts-with(@aria-label, "${start}")]`;

const openings: Opening[] = [
  { name: 'Feed', content: text('Tap an option') },
  { name: 'Study', content: text("Start Today's Session") },
  { name: 'Play', content: text('Past intervals') },
  { name: 'Revision', content: text('Revision Hub') },
  { name: 'Analysis', content: text('Overall Accuracy') },
  { name: 'Study Plan', from: 'Revision', content: label('Time range') },
  { name: 'Revision Schedule', from: 'Revision', content: text('Part ') },
  { name: 'Syllabus Planner', from: 'Revision', content: text('Days left') },
  { name: 'Timetable', from: 'Revision', content: text('Morning walk') },
  { name: 'Weekly Test', from: 'Revision', content: text('Retention Test') },
  { name: 'Custom Test', from: 'Revision', content: text('Subject 1') },
  { name: 'Question History', from: 'Revision', content: text('Answer & Explanation') },
  { name: 'Mistakes', from: 'Revision', content: text('Chapter ') },
  { name: 'Power Check', from: 'Revision', content: text('Chapter ') },
  { name: 'Practice by Status', from: 'Revision', content: text('Correct Questions') },
  { name: 'Flash Notes', from: 'Revision', content: text('कलम ') },
  { name: 'Study Notes', from: 'Revision', content: text('Section ') },
  { name: 'My Notes', from: 'Revision', content: text('Folder 1') },
  { name: 'Sticky Notes', from: 'Revision', content: label('Sticky note: Sticky') },
  { name: 'To-Do', from: 'Revision', content: text('Task ') },
  { name: 'Habit Tracker', from: 'Revision', content: text('Habit 1') },
  { name: 'Focus', from: 'Revision', content: text('Start') },
  { name: 'Countdown', from: 'Home', content: text('No countdowns yet') },
  { name: 'App Usage', from: 'Home', content: text('Totals') },
  { name: 'Search', from: 'Home', content: '//input' },
];

/** In ms, but for the number of requests. */
interface Found {
  /** From the tap until its content is painted. */
  there: number;
  /** Until all is loaded and drawn. */
  rest: number;
  task: number;
  requests: number;
  'there again': number;
  'task again': number;
  'task scrolling': number;
}

interface Tasks {
  longest: number;
  /** When the last of them ended. */
  end: number;
}

/** Runs in the page: all that holds it up from now on. */
function watchTasks() {
  const seen: Tasks = { longest: 0, end: 0 };
  Object.assign(window, { seen });
  new PerformanceObserver((list) => {
    for (const { startTime, duration } of list.getEntries()) {
      seen.longest = Math.max(seen.longest, duration);
      seen.end = startTime + duration;
    }
  }).observe({ type: 'longtask' });
}

async function startHome(page: Page) {
  await changeStorage(page, { 'study-dock-hidden': '1', 'pl-nav-state-v1': null });
  await page.goto('/');
  await page.evaluate(() => window.eyes.whenThere('//*[.="Practice"]'));
  await page.waitForTimeout(3_000);
  await page.evaluate(watchTasks);
}

/** Opens it and looks on until nothing has been asked for or drawn for a while. */
async function look(page: Page, service: Service, button: Locator, content: string) {
  const before = service.requests.length;
  const opened = await button.evaluate(async (element: HTMLElement, path) => {
    const seen = (window as unknown as { seen: Tasks }).seen;
    Object.assign(seen, { longest: 0, end: 0 });
    const start = performance.now();
    element.click();
    return { start, there: (await window.eyes.whenThere(path)) - start };
  }, content);
  for (let asked = -1; asked < service.requests.length;) {
    asked = service.requests.length;
    await page.waitForTimeout(REST_MS);
  }
  const { longest, end } = await page.evaluate(() => (window as unknown as { seen: Tasks }).seen);
  const rest = Math.max(opened.there, end - opened.start);
  return { there: opened.there, rest, task: longest, requests: service.requests.length - before };
}

async function timeOpening(
  page: Page,
  service: Service,
  { name, from, content }: Opening,
): Promise<Found> {
  const tab = (tabName: string) => page.getByRole('tab', { name: tabName });
  if (from === 'Revision') {
    await tab(from).tap();
    await page.waitForTimeout(REST_MS);
  }
  const button = from
    ? page.getByRole('button', { name: new RegExp(`^${name}`) }).first()
    : tab(name);
  await button.scrollIntoViewIfNeeded({ timeout: 5_000 });
  await page.waitForTimeout(700);
  const first = await look(page, service, button, content);
  if (from) await page.goBack();
  else await tab('Home').tap();
  await page.waitForTimeout(REST_MS);
  const again = await look(page, service, button, content);

  await page.evaluate(() =>
    Object.assign((window as unknown as { seen: Tasks }).seen, { longest: 0 }),
  );
  const { width, height } = page.viewportSize()!;
  await page.mouse.move(width / 3, height / 2);
  for (let turn = 0; turn < 20; turn++) {
    await page.mouse.wheel(0, 400);
    await page.waitForTimeout(50);
  }
  await page.waitForTimeout(400);
  const scrolled = await page.evaluate(() => (window as unknown as { seen: Tasks }).seen.longest);
  return {
    ...first,
    'there again': again.there,
    'task again': again.task,
    'task scrolling': scrolled,
  };
}

/** The first opening of every screen, each in an app that has just been started, after three years. */
export async function timeYears(
  browser: Browser,
  webRoots: Record<string, string>,
  { turns = 3, only = /./, picturesIn = '' } = {},
): Promise<void> {
  const found = new Map<string, Found[]>();
  const sides = [];
  for (const [who, webRoot] of Object.entries(webRoots)) {
    const service = await startService({ data: 'years', webRoot });
    const page = await openPage(browser, { baseURL: service.url });
    await page.addInitScript(openEyes);
    await page.request.post('/api/auth/login', { data: service.accounts[0] });
    await page.goto('/');
    sides.push({ who, service, page });
  }
  console.log(`| first opening | | ${COLUMNS.join(' | ')} |`);
  for (const opening of openings.filter(({ name }) => only.test(name))) {
    for (let turn = 0; turn < turns; turn++) {
      for (const { who, service, page } of sides) {
        const key = `${opening.name} | ${who}`;
        try {
          await startHome(page);
          const one = await timeOpening(page, service, opening);
          found.set(key, [...(found.get(key) ?? []), one]);
        } catch (error) {
          console.log(`${key}: ${String(error).split('\n')[0]}`);
        }
        if (picturesIn) {
          await page.screenshot({ path: `${picturesIn}/${opening.name}-${who}.png` });
        }
      }
    }
    for (const { who } of sides) {
      const all = found.get(`${opening.name} | ${who}`) ?? [];
      const figures = COLUMNS.map((column) => {
        const figure = median(all.map((one) => one[column]));
        return `${figure.toFixed(0)}${figure > LIMITS[column] ? ' !' : ''}`;
      });
      console.log(`| ${opening.name} | ${who} | ${figures.join(' | ')} |`);
    }
  }
  console.log(`(processor slowed ${SLOWED} times)`);
  for (const { page, service } of sides) {
    await page.context().close();
    await service.stop();
  }
}
