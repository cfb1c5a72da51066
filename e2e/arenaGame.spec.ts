/*
 * Single rounds of three question games are played here with exact points and exact timing.
 * `openGame` thins out the service's answer to the questions a test wants and stops the date, so
 * that speed doesn't change the score. The tests then compare the points on the screen with the
 * stored records, or move the clock by hand.
 */
import type { Page } from '@playwright/test';
import { openPlay } from './arena';
import { expect, test } from './fixtures';

test.use({ data: 'arena' });

/** Opens a game of which only the question with these words is dealt. */
async function openGame(page: Page, gameId: string, words: string) {
  await page.route('**/quiz/games/questions', async (route) => {
    const response = await route.fetch();
    const { questions } = (await response.json()) as { questions: { question: string }[] };
    // The real answer is fetched and only filtered, so the questions keep the form that the
    // service gives them.
    const dealt = questions.filter(({ question }) => question.includes(words));
    await route.fulfill({ response, json: { success: true, questions: dealt } });
  });
  // However slow the machine is, the answer comes at once.
  await page.clock.setFixedTime(new Date());
  await openPlay(page, 'GamePlay', { gameId });
}

test('a play counts while its last answer is still on show, and only once', async ({
  page,
  signIn,
  service,
}) => {
  await signIn(page);
  await openGame(page, 'truefalse', 'Money bills begin');
  for (const number of [1, 2]) {
    await expect(page.getByText(`Statement ${number} of 2`)).toBeVisible();
    await page.getByRole('button', { name: 'False' }).tap();
  }
  await expect(page.getByText('+160')).toBeVisible();

  const { arena, exams } = Object.values(service.state.users)[0]!;
  const records = Object.values(exams)[0]!;
  // The best is awaited before "See results" is tapped, which shows that the play was saved while
  // the last answer was still on the screen.
  await expect.poll(() => arena.bests).toEqual({ 'game:truefalse': 160 });
  await page.getByRole('button', { name: 'See results' }).tap();
  await expect(page.getByText('New personal best')).toBeVisible();
  await page.getByRole('button', { name: 'Back to Arena' }).tap();
  await expect(page.getByText('New personal best')).toBeHidden();
  await expect.poll(() => records.answers).toMatchObject([{ isCorrect: true }]);
  // An array must match in length too, so a second session, saved on leaving the results, would
  // fail here.
  expect(records.arenaSessions).toMatchObject([{ gameId: 'truefalse', score: 160 }]);
});

test('another article is a miss, and brings a hint', async ({ page, signIn }) => {
  await signIn(page);
  await openGame(page, 'typeit', 'national emergency');
  const type = async (text: string) => {
    await page.getByLabel('Your answer').fill(text);
    await page.getByRole('button', { name: 'Submit' }).tap();
  };
  await type('Article 356');
  // The hint is the length of the right answer: "Article 352" has 7 + 1 + 3 = 11 characters.
  await expect(page.getByText('11 characters.')).toBeVisible();
  await type('Article 352');
  // Three fifths of the round's points, and the whole bonus.
  await expect(page.getByText('+120')).toBeVisible();
});

test('the second half of a double tap passes over nothing that nobody has read', async ({
  page,
  signIn,
}) => {
  await signIn(page);
  await openGame(page, 'intruder', 'mammals');
  const answer = page.getByRole('button', { name: 'Crocodile' });
  // A trial click waits until the answer can be tapped but doesn't tap it. This has to happen
  // before the clock stops.
  await answer.click({ trial: true });
  // The time for a double tap doesn't pass by itself.
  await page.clock.pauseAt(Date.now() + 2000);
  await answer.tap();
  const button = page.getByRole('button', { name: 'See results' });
  // `force` skips Playwright's own wait for a button that is ready, so the tap lands right behind
  // the first one. It must not lead on to the results.
  await button.tap({ force: true });
  await expect(button).toBeVisible();
  await page.clock.runFor(1000);
  await button.tap();
  await expect(page.getByText('Play again')).toBeVisible();
});
