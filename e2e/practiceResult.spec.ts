/*
 * Takes a deck of four questions to its result and to its half-done summary, in a phone-sized
 * window. The hook signs in and opens the deck, and within a test the answers build up the state
 * on which the later steps rely. In the first test the misses on questions 1 and 3 decide which
 * questions the review visits. In the second, question 2 is the first without an answer and so the
 * place to which the summary leads back.
 */
import type { Page } from '@playwright/test';
import { deckRoute } from '../service/data/decks';
import { expect, shot, test } from './fixtures';
import { changeStorage, currentRoute, openRoute, swipe } from './phone';

test.use({ data: 'decks', viewport: { width: 390, height: 844 }, hasOtherForms: true });

const openDeck = (page: Page) => openRoute(page, 'QuizRunner', deckRoute('Four questions'));
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const isAt = (page: Page, number: number) =>
  expect(page.getByText(new RegExp(`^${number} / 4 · Score`))).toBeVisible();

/** Presses what a person sees, without scrolling there. */
async function press(page: Page, name: string) {
  // `tap` would scroll the button into view by itself and so hide that a person can't see it; this
  // demands first that the whole button is on the screen.
  await expect(button(page, name)).toBeInViewport({ ratio: 1 });
  await button(page, name).tap();
}

async function pick(page: Page, ...cities: string[]) {
  for (const city of cities) await page.getByRole('button', { name: new RegExp(city) }).tap();
}

test.beforeEach(async ({ page, signIn }) => {
  await signIn(page);
  await changeStorage(page, { 'onboarding-practice-v1': '1' });
  await openDeck(page);
});

test('the last question leads to the result, and that through all that was wrong at first', async ({
  page,
}) => {
  const result = page.getByText('Session complete');
  // Jaipur is wrong here and Patna right, the third question takes three tries, and the second and
  // fourth are right at once. That makes `2 of 4 at the first try`, and a review of 1 and 3.
  await pick(page, 'Jaipur', 'Patna');
  await press(page, 'Next question');
  await pick(page, 'Jaipur');
  await press(page, 'Next question');
  await pick(page, 'Patna', 'Jaipur', 'Bhopal');
  await press(page, 'Next question');
  await expect(button(page, 'Summary')).toHaveCount(1);
  await pick(page, 'Ranchi');
  await shot(page, 'last question');
  await press(page, 'Summary');
  await expect(result).toBeVisible();
  await expect(page.getByText('100%')).toHaveCount(2);
  await expect(page.getByText('2 of 4 at the first try')).toBeVisible();
  await shot(page, 'result');

  await press(page, 'Review wrong answers');
  await isAt(page, 1);
  await expect(button(page, 'Previous question')).toBeDisabled();
  await swipe(page, 'left', 'top');
  await isAt(page, 3);
  await press(page, 'Previous question');
  await isAt(page, 1);
  await press(page, 'Next question');
  await isAt(page, 3);
  await swipe(page, 'left', 'top');
  await expect(result).toBeVisible();

  // The same with a finished deck that is opened again, where no question lies under the result.
  await openDeck(page);
  await expect(button(page, 'Review wrong answers')).toBeVisible();
  await press(page, 'See all questions');
  await isAt(page, 1);
  await page.keyboard.press('Tab');
  await expect(button(page, 'Close practice')).toBeFocused();
  await press(page, 'Explanation');
  await expect(page.getByText('Patna is the seat of the government of Bihar.')).toBeVisible();
  await press(page, 'Next question');
  await isAt(page, 2);
  await openDeck(page);
  // A browser has no way back before the first touch.
  await result.tap();
  await page.goBack();
  await expect.poll(() => currentRoute(page)).toBe('Home');
});

test('a half-done deck goes on from its summary, where the time may have run out under a finger', async ({
  page,
}) => {
  await page.clock.install();
  await openDeck(page);
  await expect(button(page, 'Next question')).toBeEnabled();
  const soFar = page.getByText('So far');
  await pick(page, 'Jaipur');
  await press(page, 'Next question');
  await press(page, 'Set practice timer');
  await press(page, '5 min');
  await expect(page.getByRole('timer', { name: '5:00 left' })).toBeVisible();
  // The clock can be paused at a time still ahead of it, not behind, so ten seconds are added. The
  // 300,000 ms after that are the timer's whole five minutes.
  await page.clock.pauseAt(Date.now() + 10_000);
  await page.clock.fastForward(300_000);
  await expect(soFar).toBeVisible();
  // Time stands still, so the touch comes at the moment when the summary appears. It goes to bare
  // coordinates on Restart, and the steps after it show that nothing was restarted: question 2 is
  // still open and the first miss still counts.
  const { x, y } = (await button(page, 'Restart').boundingBox())!;
  await page.touchscreen.tap(x + 30, y + 20);
  await page.clock.resume();
  await page.goBack();
  await isAt(page, 2);
  await expect(button(page, 'Weak 1')).toBeAttached();

  for (const number of [3, 4]) {
    await press(page, 'Next question');
    await isAt(page, number);
  }
  await swipe(page, 'left', 'top');
  await expect(soFar).toBeVisible();
  await press(page, 'Continue');
  // Question 2 was passed over without an answer, so it comes before 3 and 4; once it is answered,
  // Continue leads to 3.
  await isAt(page, 2);
  await pick(page, 'Jaipur');
  await button(page, 'Summary').tap();
  await press(page, 'Continue');
  await isAt(page, 3);
});
