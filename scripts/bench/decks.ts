/*
 * Measures how a deck of questions responds while it is answered, first with the longest deck in
 * two kinds of runner, then in a practice started in front of the visited tabs. The runners time
 * each answer, each step onward and the search in the navigator. The last part times only the
 * answers at which a batch is saved. The introductions are marked in storage before the first deck
 * opens.
 */
import type { Page } from '@playwright/test';
import { changeStorage, openRoute } from '../../e2e/phone';
import { longDeckRoute } from '../../service/data/load';
import { watch } from './slowPhone';

const ANSWERS = 20;

async function timeRunner(page: Page, route: 'QuizRunner' | 'TestRunner') {
  await openRoute(page, route, longDeckRoute);
  await page.getByText('question 1:').waitFor();
  await page.waitForTimeout(1500);
  const watched = await watch(page);
  const button = (name: string) => page.getByRole('button', { name });
  // An option is recognised by a text of three or four digits alone. The locator is resolved at
  // each tap, so it finds the first option of whichever question is shown.
  const option = page.getByText(/^\d{3,4}$/).first();

  for (let answer = 0; answer < ANSWERS; answer++) {
    await watched.input('an answer', () => option.tap());
    await watched.input('the next question', () => button('Next question').tap());
  }
  await watched.input('the navigator', () => button('Question navigator').tap());
  const search = page.getByPlaceholder('Search questions…');
  // The ten characters are typed one at a time, each a figure of its own.
  for (const letter of 'question 4') {
    await watched.input('a letter of its search', () => search.pressSequentially(letter));
  }
  // Emptied before the scroll, so that the search no longer narrows the list.
  await search.fill('');
  await watched.scroll('the navigator');
  watched.print(`${route}, 500 questions`);
}

/** Answers are saved five at a time, while all tabs stand behind the deck. */
async function timeSaving(page: Page) {
  await changeStorage(page, { 'study-dock-hidden': '1', 'pl-nav-state-v1': null });
  await page.goto('/');
  // Home comes last because the practice is started from there.
  for (const name of ['Study', 'Play', 'Revision', 'Analysis', 'Home']) {
    await page.getByRole('tab', { name }).tap();
    await page.waitForTimeout(2_500);
  }
  await page.getByRole('button', { name: 'Mixed Practice' }).tap();
  const letter = page.getByText('B', { exact: true });
  // The option is the button that contains the exact text "B".
  const option = page.getByRole('button').filter({ has: letter }).first();
  const next = page.getByRole('button', { name: 'Next question' });
  await option.waitFor();
  await page.waitForTimeout(1_500);
  const watched = await watch(page);
  for (let answer = 1; answer <= ANSWERS; answer++) {
    // The remainder is 0 at answers 5, 10, 15 and 20, so four of the twenty are timed. The two
    // seconds inside the action leave room for the saving that follows the tap.
    if (answer % 5) await option.tap();
    else {
      await watched.inputAndAfter('the fifth answer', async () => {
        await option.tap();
        await page.waitForTimeout(2_000);
      });
    }
    await next.tap();
    await page.waitForTimeout(300);
  }
  watched.print('Answers saved in front of all tabs');
}

/** How the longest deck answers to the finger, in practice and as a test. */
export async function timeDecks(page: Page): Promise<void> {
  await changeStorage(page, { 'onboarding-practice-v1': '1', 'onboarding-test-v1': '1' });
  await timeRunner(page, 'QuizRunner');
  await timeRunner(page, 'TestRunner');
  await timeSaving(page);
}
