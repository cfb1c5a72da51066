import type { Browser, Page } from '@playwright/test';
import { changeStorage, openRoute } from '../../e2e/phone';
import { longDeckRoute } from '../../service/data/load';
import { startService } from '../../service/start';
import { median, openPage, SLOWED } from './slowPhone';
import { webRoot } from '../webBuild';

const ANSWERS = 20;

/** Notes how long each tap or key takes until its effect is painted, and every long task. */
async function watch(page: Page) {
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
  return async (action: () => Promise<unknown>) => {
    await action();
    await page.waitForTimeout(400);
    const { inputs, tasks } = await page.evaluate(() => {
      const { seen } = window as unknown as { seen: { inputs: number[]; tasks: number[] } };
      return { inputs: seen.inputs.splice(0), tasks: seen.tasks.splice(0) };
    });
    // What takes less than 16 ms isn't told.
    return { painted: Math.max(16, ...inputs), task: Math.max(0, ...tasks) };
  };
}

const shown = (name: string, times: number[]) =>
  `  ${name}: ${median(times).toFixed(0)} ms, at most ${Math.max(...times).toFixed(0)} ms`;

async function timeRunner(page: Page, route: 'QuizRunner' | 'TestRunner') {
  await openRoute(page, route, longDeckRoute);
  await page.getByText('question 1:').waitFor();
  await page.waitForTimeout(1500);
  const time = await watch(page);
  const button = (name: string) => page.getByRole('button', { name });
  const option = page.getByText(/^\d{3,4}$/).first();

  const picks: number[] = [];
  const moves: number[] = [];
  for (let answer = 0; answer < ANSWERS; answer++) {
    picks.push((await time(() => option.tap())).painted);
    moves.push((await time(() => button('Next question').tap())).painted);
  }
  const opened = await time(() => button('Question navigator').tap());
  const search = page.getByPlaceholder('Search questions…');
  const letters: number[] = [];
  for (const letter of 'question 4') {
    letters.push((await time(() => search.pressSequentially(letter))).painted);
  }
  await time(() => search.fill(''));
  const scrolled = await time(async () => {
    const { width, height } = page.viewportSize()!;
    await page.mouse.move(width / 3, height / 2);
    for (let turn = 0; turn < 20; turn++) {
      await page.mouse.wheel(0, 400);
      await page.waitForTimeout(50);
    }
  });
  console.log(`${route}, 500 questions (processor slowed ${SLOWED} times), tap to paint:`);
  console.log(shown('an answer', picks));
  console.log(shown('the next question', moves));
  console.log(shown('the navigator', [opened.painted]));
  console.log(shown('a letter of its search', letters));
  console.log(`  longest task while it scrolls: ${scrolled.task.toFixed(0)} ms`);
}

/** How the longest deck answers to the finger, in practice and as a test. */
export async function timeDeck(browser: Browser): Promise<void> {
  const service = await startService({ data: 'load', webRoot });
  const page = await openPage(browser, { baseURL: service.url });
  try {
    await page.request.post('/api/auth/login', { data: service.accounts[0] });
    await page.goto('/');
    await page.getByText('Practice').first().waitFor();
    await changeStorage(page, { 'onboarding-practice-v1': '1', 'onboarding-test-v1': '1' });
    await timeRunner(page, 'QuizRunner');
    await timeRunner(page, 'TestRunner');
  } finally {
    await page.context().close();
    await service.stop();
  }
}
