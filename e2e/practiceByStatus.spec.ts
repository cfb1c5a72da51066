/*
 * Checks the practice pools by answer status: five answers given to unsolved questions must come
 * back as three wrong and two right, and a lost connection must show an error without losing the
 * chosen filter. Both tests start where the hook leaves them, signed in with the second account on
 * the By Status screen, with no wrong question yet. `practise` reads the right letters from the
 * service's own answer, so the first test can hit or miss on purpose.
 */
import type { Page } from '@playwright/test';
import { expect, shot, test } from './fixtures';
import { changeStorage, openRoute, openTool } from './phone';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const found = (page: Page, text: string) => page.getByText(text, { exact: true });

const NONE_WRONG = 'No wrong questions found. Keep practicing!';
const NONE_WEAK =
  'Nothing weak right now — freshly practiced questions rest for 12h, and new misses will refill this';

interface Dealt {
  data: { questions: { answerIndex: number }[] };
}

/** Starts to practise; gives the letters of the right answers. */
async function practise(page: Page, pool: string): Promise<string[]> {
  // Waiting starts before the tap: an answer that arrived between the tap and a later wait would
  // be missed, and the test would hang until its timeout.
  const answer = page.waitForResponse(/\/random-questions\//);
  await button(page, `Practice: ${pool}`).tap();
  const { data } = (await (await answer).json()) as Dealt;
  // Index 2 becomes C; an index beyond 3 would become an empty text.
  return data.questions.map(({ answerIndex }) => 'ABCD'.charAt(answerIndex));
}

test.beforeEach(async ({ page, service, signIn }) => {
  await signIn(page, service.accounts[1]);
  await changeStorage(page, { 'onboarding-practice-v1': '1' });
  await openTool(page, 'By Status');
  await found(page, NONE_WRONG).waitFor();
});

test('what a new account answers is in its pools when it comes back', async ({ page, service }) => {
  await expect(button(page, 'Practice: Wrong Questions')).toBeDisabled();
  await expect(found(page, 'No correct questions found. Start practicing!')).toBeAttached();

  const right = await practise(page, 'Unsolved Questions');
  // The last answers are still on their way when the runner closes.
  service.faults.add({ path: '/quiz/save-attempts-batch', delayMs: 1000 });
  for (const [index, letter] of right.slice(0, 5).entries()) {
    await expect(page.getByText(new RegExp(`^${index + 1} / 50`))).toBeVisible();
    const isRight = index < 2;
    // Two hits, then three misses: a miss is B where A is right and A otherwise, so it can't hit
    // by chance.
    const pick = isRight ? letter : letter === 'A' ? 'B' : 'A';
    await page.getByRole('button', { name: new RegExp(`^${pick}\\b`) }).tap();
    const mark = isRight ? 'Right' : 'Wrong';
    await expect(page.getByRole('img', { name: mark, exact: true })).toBeVisible();
    await page.getByRole('button', { name: /^Next/ }).tap();
  }
  await page.goBack();

  await expect(found(page, 'Practice 3 random questions you got wrong')).toBeVisible();
  await expect(found(page, 'Review 2 random questions you got right')).toBeAttached();
  await expect(found(page, NONE_WEAK)).toBeAttached();
  await shot(page, 'pools');

  // The pool holds the three misses, hence `1 / 3` below, and the score begins anew.
  await practise(page, 'Wrong Questions');
  await expect(page.getByText('1 / 3 · Score 0')).toBeVisible();
});

test('without a connection the screen says so, and the filters stay for the next visit', async ({
  page,
  context,
}) => {
  await context.setOffline(true);
  await button(page, 'Easy').tap();
  await expect(page.getByText('… questions available · Easy').first()).toBeVisible();
  await button(page, 'Test: Unsolved Questions').tap();
  await expect(found(page, 'Failed to load questions')).toBeVisible();
  // A failed load must leave the button usable for another attempt.
  await expect(button(page, 'Test: Unsolved Questions')).toBeEnabled();
  await shot(page, 'offline');

  await context.setOffline(false);
  await openRoute(page, 'PracticeByStatus');
  await expect(button(page, 'Easy')).toHaveAttribute('aria-pressed', 'true');
  await expect(
    found(page, 'No wrong questions match these filters — try widening them'),
  ).toBeVisible();
});
