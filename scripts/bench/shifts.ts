import type { Browser, Page } from '@playwright/test';
import { holdNavigation, navigate } from '../../e2e/navigation';
import { changeStorage } from '../../e2e/phone';
import { startService } from '../../service/start';
import { djb2 } from '../../src/core/hash';
import { webRoot } from '../webBuild';
import { openPage } from './slowPhone';

/** Of the layout, as browsers count it: what is more is felt. */
const MOST = 0.1;
const SETTLED_MS = 5_000;

const tab = (screen: string, inner?: string) =>
  ['Tabs', { screen, params: inner && { screen: inner } }] as const;

/** What opens each; Home opens by itself. */
const screens: Record<string, readonly [string, object?] | null> = {
  Home: null,
  Today: tab('Study', 'Today'),
  Subject: tab('Study', 'Subject'),
  Exam: tab('Study', 'Exam'),
  Revision: tab('Revision'),
  Analysis: tab('Profile'),
  Mistakes: ['Mistakes'],
  'Power Check': ['PowerCheck'],
  'Custom Test': ['CustomTest'],
  'Question History': ['QuestionHistory'],
  Tasks: ['Todo'],
  'Study Notes': ['StudyNotes'],
};

interface Shifts {
  /** What the browser counts. */
  score: number;
  /** How far the button moved that moved most, in pixels, and which one it is. */
  farthest: number;
  button: string;
}

declare global {
  interface Window {
    shifts: Shifts;
    /** Of each button: where it was in the last frame, and how far it has moved. */
    places: WeakMap<Element, { top: number; way: number }>;
  }
}

/** Runs in the page, from its start: watches each button in sight, frame by frame. */
function watchShifts() {
  window.shifts = { score: 0, farthest: 0, button: '' };
  window.places = new WeakMap();
  new PerformanceObserver((list) => {
    for (const entry of list.getEntries()) {
      window.shifts.score += (entry as PerformanceEntry & { value: number }).value;
    }
  }).observe({ type: 'layout-shift', buffered: true });

  requestAnimationFrame(function look() {
    for (const element of document.querySelectorAll('button, a, input, [role="button"]')) {
      const { top, width } = element.getBoundingClientRect();
      const last = window.places.get(element);
      const wasSeen = last && last.top >= 0 && last.top < innerHeight;
      // One that is hidden has no place, and one that fades in rises by some pixels.
      const moved = wasSeen && width ? Math.abs(top - last.top) : 0;
      const way = (last?.way ?? 0) + (moved > 4 ? moved : 0);
      window.places.set(element, { top: width ? top : NaN, way });
      if (way > window.shifts.farthest) {
        window.shifts.farthest = way;
        window.shifts.button = (element.getAttribute('aria-label') ?? element.textContent).trim();
      }
    }
    requestAnimationFrame(look);
  });
}

/** By always the same time, so that answers come in always the same order; the figures of cards last. */
const delayOf = (path: string) =>
  path.startsWith('/api/profile/analytics/') ? 1500 : 150 + (parseInt(djb2(path), 36) % 1050);

const answerLate = (page: Page) =>
  page.route(/\/api\//, async (route) => {
    const { pathname } = new URL(route.request().url());
    await new Promise((resolve) => setTimeout(resolve, delayOf(pathname)));
    await route.continue().catch(() => {});
  });

async function openScreen(page: Page, name: string): Promise<Shifts> {
  await changeStorage(page, { 'study-dock-hidden': '1', 'pl-nav-state-v1': null });
  await page.goto('/');
  await page.getByRole('tab', { name: 'Home' }).waitFor();
  await page.waitForTimeout(SETTLED_MS);
  const opener = screens[name];
  if (opener) {
    await page.evaluate(() => {
      window.shifts = { score: 0, farthest: 0, button: '' };
      window.places = new WeakMap();
    });
    await navigate(page, ...opener);
    await page.waitForTimeout(SETTLED_MS);
  }
  return page.evaluate(() => window.shifts);
}

interface Choice {
  /** The folder of another build, to be measured beside this one. */
  before?: string;
  /** What the names of the screens begin with. */
  only?: string;
}

/** How far what comes late moves what is there: on a screen's first opening, and on the next one. */
export async function measureShifts(browser: Browser, { before, only = '' }: Choice = {}) {
  const builds = { ...(before && { before }), now: webRoot };
  console.log('| late answers move | first opening | next opening |\n|---|---|---|');
  for (const name of Object.keys(screens).filter((each) => each.startsWith(only))) {
    for (const [who, folder] of Object.entries(builds)) {
      const service = await startService({ data: 'years', webRoot: folder });
      const page = await openPage(browser, { baseURL: service.url });
      try {
        await page.request.post('/api/auth/login', { data: service.accounts[0] });
        // The tool that runs this file has functions with names call it.
        await page.addInitScript('globalThis.__name = (named) => named');
        await page.addInitScript(watchShifts);
        await holdNavigation(page);
        await answerLate(page);
        const found = [await openScreen(page, name), await openScreen(page, name)];
        const cells = found.map(
          ({ score, farthest, button }) =>
            `${score.toFixed(2)}, ${farthest.toFixed(0)} px${farthest ? ` (${button.slice(0, 30)})` : ''}${score > MOST ? ' TOO MUCH' : ''}`,
        );
        console.log(`| ${[before ? `${name}, ${who}` : name, ...cells].join(' | ')} |`);
      } finally {
        await page.context().close();
        await service.stop();
      }
    }
  }
}
