import type { Page } from '@playwright/test';
import { changeStorage } from '../../e2e/phone';
import { watch, type Watched } from './slowPhone';

const STARTS = 5;
const OPENED_MS = 1000;
/** That many times 20 turns of the wheel reach the first window of the year. */
const YEAR = 4;

/** A start after which the Play tab opens for the first time, with the quiz. */
export async function startAtHome(page: Page, watched: Watched): Promise<void> {
  await changeStorage(page, {
    'study-dock-hidden': '1',
    'pl-nav-state-v1': null,
    'pl-quiz-tab': 'quiz',
  });
  await watched.restart();
  await page.getByRole('button', { name: 'Daily Quiz' }).waitFor();
  await page.waitForTimeout(2000);
}

/** The Play tab: its first opening, all its games, and a year of past windows. */
export async function timePlay(page: Page): Promise<void> {
  const watched = await watch(page);
  const tab = (name: string) => page.getByRole('tab', { name });
  for (let start = 0; start < STARTS; start++) {
    await startAtHome(page, watched);
    for (const [name, button] of [
      ['opening the tab', 'Play'],
      ['opening the games', 'Games'],
    ] as const) {
      await watched.inputAndAfter(name, async () => {
        await tab(button).tap();
        // Looking for what comes would hold it up.
        await page.waitForTimeout(OPENED_MS);
      });
    }
    const closed = page.locator('[aria-expanded=false]');
    while (await closed.count()) {
      const group = closed.first();
      await group.scrollIntoViewIfNeeded();
      await watched.inputAndAfter('opening a group', () => group.tap());
    }
    await watched.inputAndAfter('back to the quiz', () => tab('Quiz').tap());
  }
  for (let part = 0; part < YEAR; part++) await watched.scroll('a year of past windows');
  watched.print('The Play tab');
}
