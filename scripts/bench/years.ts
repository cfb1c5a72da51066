import type { Browser, Locator, Page } from '@playwright/test';
import { changeStorage } from '../../e2e/phone';
import { startService, type Service } from '../../service/start';
import { webRoot } from '../webBuild';
import { median, openPage } from './slowPhone';
import { openEyes } from './starts';

const OPENING_MS = 1_500;
const TASK_MS = 300;
/** What nothing may exceed; a figure that does has a mark. */
const LIMITS: Record<keyof Found, number> = {
  there: OPENING_MS,
  rest: Infinity,
  task: TASK_MS,
  'asked for one list': 10,
  'there again': OPENING_MS,
  'task again': TASK_MS,
  'task scrolling': TASK_MS,
};
const COLUMNS = Object.keys(LIMITS) as (keyof Found)[];
const REST_MS = 1_500;
/** Beside another build, that many turns; the machine's own moods are as large as most changes. */
const TURNS = 3;

interface Opening {
  name: string;
  /** A tab, or one of the tools that Revision offers. */
  isTab?: true;
  /** As XPath: is there once the screen shows what it is opened for. */
  content: string;
}

const text = (start: string) => `//*[text()[starts-with(., "${start}")]]`;
const label = (start: string) => `//*[starts-with(@aria-label, "${start}")]`;

const openings: Opening[] = [
  { name: 'Feed', isTab: true, content: text('Tap an option') },
  { name: 'Study', isTab: true, content: text("Start Today's Session") },
  { name: 'Play', isTab: true, content: text('Past intervals') },
  { name: 'Revision', isTab: true, content: text('Revision Hub') },
  { name: 'Analysis', isTab: true, content: text('Overall Accuracy') },
  { name: 'Study Plan', content: label('Time range') },
  { name: 'Revision Schedule', content: text('Part ') },
  { name: 'Syllabus Planner', content: text('Days left') },
  { name: 'Timetable', content: text('Morning walk') },
  { name: 'Weekly Test', content: text('Retention Test') },
  { name: 'Custom Test', content: text('Subject 1') },
  { name: 'Question History', content: text('Answer & Explanation') },
  { name: 'Mistakes', content: text('Chapter ') },
  { name: 'Power Check', content: text('Chapter ') },
  { name: 'Practice by Status', content: text('Correct Questions') },
  { name: 'Flash Notes', content: text('कलम ') },
  { name: 'Study Notes', content: text('Section ') },
  { name: 'My Notes', content: text('Folder 1') },
  { name: 'Sticky Notes', content: label('Sticky note: Sticky') },
  { name: 'To-Do', content: text('Task ') },
  { name: 'Habit Tracker', content: text('Habit 1') },
  { name: 'Focus', content: text('Start') },
];

/** In ms, but for the number of requests. */
interface Found {
  /** From the tap until its content is painted. */
  there: number;
  /** Until all is loaded and drawn. */
  rest: number;
  task: number;
  'asked for one list': number;
  'there again': number;
  'task again': number;
  'task scrolling': number;
}

declare global {
  interface Window {
    /** The tasks that held up the page: the longest, and when the last one ended. */
    tasks: { longest: number; end: number };
  }
}

/** Runs in the page. */
function watchTasks() {
  window.tasks = { longest: 0, end: 0 };
  new PerformanceObserver((list) => {
    for (const { startTime, duration } of list.getEntries()) {
      window.tasks.longest = Math.max(window.tasks.longest, duration);
      window.tasks.end = startTime + duration;
    }
  }).observe({ type: 'longtask' });
}

interface Side {
  who: string;
  service: Service;
  page: Page;
}

async function openSide(browser: Browser, who: string, folder: string): Promise<Side> {
  const service = await startService({ data: 'years', webRoot: folder });
  const page = await openPage(browser, { baseURL: service.url });
  await page.addInitScript(openEyes);
  await page.request.post('/api/auth/login', { data: service.accounts[0] });
  await page.goto('/');
  return { who, service, page };
}

async function startHome(page: Page) {
  await changeStorage(page, { 'study-dock-hidden': '1', 'pl-nav-state-v1': null });
  await page.goto('/');
  await page.evaluate(() => window.eyes.whenThere('//*[.="Practice"]'));
  await page.waitForTimeout(2 * REST_MS);
  await page.evaluate(watchTasks);
}

/** Opens it and looks on until nothing has been asked for or drawn for a while. */
async function look({ page, service }: Side, button: Locator, content: string) {
  const before = service.requests.length;
  const opened = await button.evaluate(async (element: HTMLElement, path) => {
    window.tasks = { longest: 0, end: 0 };
    const start = performance.now();
    element.click();
    return { start, there: (await window.eyes.whenThere(path)) - start };
  }, content);
  for (let asked = -1; asked < service.requests.length;) {
    asked = service.requests.length;
    await page.waitForTimeout(REST_MS);
  }
  const { longest, end } = await page.evaluate(() => window.tasks);
  const paths = service.requests.slice(before).map(({ path }) => path);
  const times = paths.map((path) => paths.filter((other) => other === path).length);
  return {
    there: opened.there,
    rest: Math.max(opened.there, end - opened.start),
    task: longest,
    'asked for one list': Math.max(0, ...times),
  };
}

async function timeOpening(side: Side, { name, isTab, content }: Opening): Promise<Found> {
  const { page } = side;
  const tab = (tabName: string) => page.getByRole('tab', { name: tabName });
  await startHome(page);
  if (!isTab) {
    await tab('Revision').tap();
    await page.waitForTimeout(REST_MS);
  }
  const tool = page.getByRole('button', { name: new RegExp(`^${name}`) }).first();
  const button = isTab ? tab(name) : tool;
  await button.scrollIntoViewIfNeeded();
  await page.waitForTimeout(REST_MS / 2);
  const first = await look(side, button, content);
  if (isTab) await tab('Home').tap();
  else await page.goBack();
  await page.waitForTimeout(REST_MS);
  const again = await look(side, button, content);
  return {
    ...first,
    'there again': again.there,
    'task again': again.task,
    'task scrolling': await scroll(page),
  };
}

/** Gives the longest task. */
async function scroll(page: Page): Promise<number> {
  await page.evaluate(() => void (window.tasks.longest = 0));
  const { width, height } = page.viewportSize()!;
  await page.mouse.move(width / 3, height / 2);
  for (let turn = 0; turn < 20; turn++) {
    await page.mouse.wheel(0, 400);
    await page.waitForTimeout(50);
  }
  await page.waitForTimeout(REST_MS / 3);
  return page.evaluate(() => window.tasks.longest);
}

function print(row: string, found: Found[]) {
  const figures = COLUMNS.map((column) => {
    const figure = median(found.map((one) => one[column]));
    return `${figure.toFixed(0)}${figure > LIMITS[column] ? ' TOO MUCH' : ''}`;
  });
  console.log(`| ${[row, ...figures].join(' | ')} |`);
}

interface Choice {
  /** The folder of another build, to be measured in turns with this one. */
  before?: string;
  /** What the names of the screens begin with. */
  only?: string;
}

/** After three years of daily use: each screen's first opening in an app that has just been started. */
export async function timeYears(browser: Browser, { before, only = '' }: Choice = {}) {
  const sides = [await openSide(browser, 'now', webRoot)];
  if (before) sides.unshift(await openSide(browser, 'before', before));
  console.log(`| after three years | ${COLUMNS.join(' | ')} |`);
  try {
    for (const opening of openings.filter(({ name }) => name.startsWith(only))) {
      const found = sides.map((): Found[] => []);
      for (let turn = 0; turn < (before ? TURNS : 1); turn++) {
        for (const [at, side] of sides.entries()) {
          found[at]!.push(await timeOpening(side, opening));
        }
      }
      sides.forEach(({ who }, at) => {
        print(before ? `${opening.name}, ${who}` : opening.name, found[at]!);
      });
    }
  } finally {
    for (const { page, service } of sides) {
      await page.context().close();
      await service.stop();
    }
  }
}
