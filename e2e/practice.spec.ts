import type { Page } from '@playwright/test';
import { deckRoute } from '../service/data/decks';
import type { Service } from '../service/start';
import { expect, shot, test } from './fixtures';
import { changeStorage, currentRoute, openRoute, swipe } from './phone';
import { expectArrows } from './sidewaysLine';

test.use({ data: 'decks', hasOtherForms: true });

const openDeck = (page: Page) => openRoute(page, 'QuizRunner', deckRoute('Four questions'));
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/** By its city: the letter stands before it, the sign of a right or wrong pick after it. */
const option = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(name) });
const sign = (page: Page, name: 'Right' | 'Wrong') => page.getByRole('img', { name, exact: true });

function recordsOf(service: Service) {
  const [user] = Object.values(service.state.users);
  const [records] = Object.values(user!.exams);
  return {
    answers: records?.answers.map(({ isCorrect }) => isCorrect) ?? [],
    bookmarks: Object.keys(records?.bookmarks ?? {}).length,
  };
}

test.beforeEach(async ({ page, signIn }) => {
  await signIn(page);
  await changeStorage(page, { 'onboarding-practice-v1': '1' });
});

test('a deck is practised, summed up, and found again where it was left', async ({
  page,
  service,
}) => {
  await openDeck(page);
  await expect(page.getByText('1 / 4 · Score 0')).toBeVisible();
  await expect(page.getByText('Four questions')).toHaveCount(1);
  // A browser speaks only for a region that was there before its text.
  const silent = await page.locator('[aria-live="polite"]:empty').elementHandles();
  const spoken = async () =>
    (await Promise.all(silent.map((region) => region.textContent()))).join('');
  await option(page, 'Jaipur').tap();
  await expect(sign(page, 'Wrong')).toBeVisible();
  await expect(sign(page, 'Right')).toHaveCount(0);
  expect(await spoken()).toBe('Wrong, option B');
  await option(page, 'Patna').tap();
  await expect(sign(page, 'Right')).toBeVisible();
  expect(await spoken()).toBe('Right, option C');
  await expect(button(page, 'Explanation')).toBeVisible();
  await expect(page.getByText('1 / 4 · Score 1')).toBeVisible();
  await shot(page, 'right');

  await swipe(page, 'left', 'top');
  await expect(page.getByText('2 / 4 · Score 1')).toBeVisible();
  await option(page, 'Patna').tap();
  await expect(button(page, 'Weak 1')).toBeVisible();

  await button(page, 'Summary').tap();
  await expect(page.getByText('So far')).toBeVisible();
  const figures = { Correct: '1', Wrong: '1', Unattempted: '2', Accuracy: '50%' };
  for (const [label, figure] of Object.entries(figures)) {
    await expect(page.getByText(label, { exact: true }).locator('..')).toHaveText(label + figure);
  }
  await shot(page, 'summary');
  await expect.poll(() => recordsOf(service).answers).toEqual([false, true, false]);

  await button(page, 'Done').tap();
  await expect.poll(() => currentRoute(page)).toBe('Home');
  await openDeck(page);
  await expect(page.getByText('2 / 4 · Score 1')).toBeVisible();
  await expect(sign(page, 'Wrong')).toBeVisible();
  await button(page, 'Previous question').tap();
  await expect(sign(page, 'Right')).toBeVisible();
  await expect(page.getByText(/^(Right|Wrong), option/)).toHaveCount(0);
  await expectArrows(page, button(page, 'Save'), button(page, 'Submit'));
});

test('on an enlarged page, swipes show the rest of the question, not the next one', async ({
  page,
}) => {
  await openDeck(page);
  await expect(page.getByText('1 / 4 · Score 0')).toBeVisible();
  const browser = await page.context().newCDPSession(page);
  const enlarge = (pageScaleFactor: number) =>
    browser.send('Emulation.setPageScaleFactor', { pageScaleFactor });
  await enlarge(1.2);
  // The first one reaches the page's edge.
  for (let count = 0; count < 2; count++) await swipe(page, 'left', 'top');
  await enlarge(1);
  await swipe(page, 'left', 'top');
  await expect(page.getByText('2 / 4 · Score 0')).toBeVisible();
});

test('nothing is left behind that the service refuses, and a saved question stays saved', async ({
  page,
  service,
}) => {
  await openDeck(page);
  await button(page, 'Save').tap();
  await option(page, 'Jaipur').tap();
  service.faults.add({ path: '/quiz/save-attempts-batch', status: 500, times: 1 });
  await page.goBack();
  await expect.poll(() => currentRoute(page)).toBe('Home');
  await page.getByRole('button', { name: /^1 answer waiting/ }).tap();
  await expect.poll(() => recordsOf(service).answers).toEqual([false]);
  // The deck opens with a restart: without the service's reply, the answer would be sent again.
  await expect(page.getByText(/syncing your progress/)).toHaveCount(0);
  expect(recordsOf(service)).toEqual({ answers: [false], bookmarks: 1 });

  await openDeck(page);
  await button(page, 'Saved').tap();
  await button(page, 'Submit').tap();
  await expect(page.getByRole('dialog', { name: 'Saved' })).toBeVisible();
  expect(recordsOf(service)).toEqual({ answers: [false], bookmarks: 0 });
});
