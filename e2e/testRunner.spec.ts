/*
 * Takes tests in the browser and checks what becomes of them: kept when left, resumed, timed,
 * scored, compared and sent. `openTest` opens a fixed deck of ten, while `openSet` hands over its
 * questions directly, as for a set that can't be fetched again. What the page shows is held
 * against `recordsOf`, which reads what has really reached the service.
 */
import type { Page } from '@playwright/test';
import { deckRoute } from '../service/data/decks';
import type { Service } from '../service/start';
import type { Question } from '../src/api/shapes/questions';
import { answerTest, submitTest } from './deck';
import { expect, shot, test } from './fixtures';
import { changeStorage, currentRoute, openRoute, swipe } from './phone';

test.use({ data: 'decks' });

const openTest = (page: Page) => openRoute(page, 'TestRunner', deckRoute('Ten questions'));
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const option = (page: Page, name: string) => page.getByRole('radio', { name });
const dialog = (page: Page, name: string) => page.getByRole('dialog', { name });

/**
 * Each letter becomes the id of one question, so `capitals('de')` is a set of two. The wording is
 * the same throughout: sets differ only by their ids and their length.
 */
const capitals = (ids: string): Question[] =>
  [...ids].map((_id) => ({ _id, question: 'Which one?', options: ['Patna', 'Jaipur'] }));

/** As the service deals them: other questions each time. */
const openSet = (page: Page, questions: Question[]) =>
  openRoute(page, 'TestRunner', {
    questions,
    title: 'Custom Test',
    meta: {
      collectionName: 'Custom Test',
      mainTopic: 'All Subjects',
      topic: 'Test',
      subTopic: 'Custom',
      subTopicId: 'custom-test',
      type: 'subject',
    },
  });

/**
 * Looks at the first exam of the first user, who must be there already. Without an exam, both
 * lists come back empty, so it can be polled before anything has arrived.
 */
const recordsOf = (service: Service) => {
  const [user] = Object.values(service.state.users);
  const [records] = Object.values(user!.exams);
  return { answers: records?.answers ?? [], tests: records?.tests ?? [] };
};

test.beforeEach(async ({ page, signIn }) => {
  await signIn(page);
  await changeStorage(page, { 'onboarding-test-v1': '1' });
});

test('an unfinished test is kept, also what is answered before it is resumed', async ({ page }) => {
  await openTest(page);
  const chosen = option(page, 'Patna');
  await chosen.click();
  await expect(chosen).toBeChecked();
  // A second click on the chosen option takes the answer back, so all 10 are left again.
  await chosen.click();
  await expect(chosen).not.toBeChecked();
  await expect(page.getByLabel('10 left')).toBeVisible();
  await chosen.click();
  await swipe(page, 'left', 'top');
  await expect(page.getByText('2 / 10')).toBeVisible();
  await page.goBack();
  await expect.poll(() => currentRoute(page)).toBe('Home');

  await openTest(page);
  await expect(page.getByText('You answered 1 of 10 questions.')).toBeVisible();
  await shot(page, 'offer');
  // The offer is still open here. An answer given beside it must be kept without wiping the one
  // from the first visit: Patna and Bhopal make the 2 of 10 below.
  await button(page, 'Question navigator').click();
  await page.getByRole('button', { name: 'Madhya Pradesh' }).click();
  await option(page, 'Bhopal').click();
  await button(page, 'Leave test').click();
  const leaving = dialog(page, 'Leave test?');
  await expect(leaving).toContainText('Your progress is saved — you can resume later.');
  await leaving.getByRole('button', { name: 'Leave' }).click();
  await expect.poll(() => currentRoute(page)).toBe('Home');

  await openTest(page);
  await expect(page.getByText('You answered 2 of 10 questions.')).toBeVisible();
  await button(page, 'Resume').click();
  await expect(page.getByText('2 / 10')).toBeVisible();
  await expect(page.getByLabel('8 left')).toBeVisible();
  await button(page, 'Previous question').click();
  await expect(option(page, 'Patna')).toBeChecked();
});

test('a set that is dealt only once can be gone on with when others have been dealt', async ({
  page,
}) => {
  await openSet(page, capitals('xyz'));
  await button(page, 'Leave test').click();
  await dialog(page, 'Leave test?').getByRole('button', { name: 'Leave' }).click();
  await expect.poll(() => currentRoute(page)).toBe('Home');

  await openSet(page, capitals('abc'));
  await option(page, 'Patna').click();
  // The system may end the app at any time: then the same set is there again.
  await page.reload();
  await expect(page.getByText('You answered 1 of 3 questions.')).toBeVisible();
  await page.goBack();
  await expect.poll(() => currentRoute(page)).toBe('Home');

  await openSet(page, capitals('de'));
  await expect(page.getByText('1 / 2')).toBeVisible();
  await expect(page.getByText('You answered 1 of 3 questions.')).toBeVisible();
  // Deliberately not the option chosen in the earlier set, so that after `Resume` a mix-up of the
  // two would show.
  await option(page, 'Jaipur').click();
  await shot(page, 'earlier');
  await button(page, 'Resume').click();
  await expect(page.getByText('1 / 3')).toBeVisible();
  await expect(option(page, 'Patna')).toBeChecked();
  await expect(page.getByText('Resume previous session?')).toBeHidden();
  await submitTest(page);
  await expect(page.getByText(/^Score -?[\d.]+ \/ 3$/)).toBeVisible();

  // What was answered while the offer showed has a place of its own.
  await openSet(page, capitals('fgh'));
  // Only `de` had two questions: its one answer has outlived both resuming and submitting the
  // other set.
  await expect(page.getByText('You answered 1 of 2 questions.')).toBeVisible();
  await button(page, 'Start fresh').click();
  await openSet(page, capitals('ijk'));
  // Starting fresh dropped the answer of `de`, and nothing was answered in `fgh`, so nothing is
  // left to offer.
  await expect(page.getByText('1 / 3')).toBeVisible();
  await expect(page.getByText('Resume previous session?')).toBeHidden();
});

test('a night away is no time in the test, nor is what passes before somebody touches it', async ({
  page,
  service,
}) => {
  // Page and service start from the same time, and the clock is in place before the test opens, as
  // the time taken is measured by it.
  await page.clock.install({ time: service.clock.now() });
  await openTest(page);
  await option(page, 'Patna').click();
  await page.clock.fastForward(60_000);
  await page.goBack();
  await page.clock.fastForward(8 * 3_600_000);
  await openTest(page);
  await expect(button(page, 'Resume')).toBeVisible();
  // Five minutes with the offer on the screen. If they counted, the time would begin with 06
  // instead of 01.
  await page.clock.fastForward(300_000);
  await button(page, 'Resume').click();
  await expect(page.getByLabel(/^Time taken 01:/)).toBeVisible();
  await submitTest(page);
  await expect(page.getByText(/· 01:\d\d$/)).toBeVisible();
  const [{ totalTimeMs = 0 } = {}] = recordsOf(service).tests;
  // One minute was spent on the test; the upper bound leaves room for the real time the steps
  // take. If no test was saved, the default of 0 fails here.
  expect(totalTimeMs).toBeGreaterThan(59_000);
  expect(totalTimeMs).toBeLessThan(120_000);
});

test('a test is scored, saved and compared with the one before', async ({ page, service }) => {
  await openTest(page);
  await button(page, 'Bookmark').click();
  // One sign for each question: six right, three wrong, and the last flagged without an answer.
  await answerTest(page, '✓✓✓✓✓✓✗✗✗⚑');
  await button(page, 'Submit').click();
  const asked = dialog(page, 'Submit test?');
  for (const line of ['Answered: 9 of 10', 'Unanswered: 1', 'Flagged for review: 1']) {
    await expect(asked).toContainText(`• ${line}`);
  }
  await asked.getByRole('button', { name: 'Submit' }).click();

  // A wrong answer costs a quarter of a mark: 6 - 3 × 0.25 = 5.25. The 60% counts only what is
  // right, 6 of 10.
  await expect(page.getByText('Score 5.25 / 10')).toBeVisible();
  await expect(page.getByText('60%', { exact: true }).first()).toBeVisible();
  const groups = page.getByText(/^\d\/\d correct$/);
  // Together 6 of 9: the question without an answer is in neither group.
  await expect(groups).toHaveText(['2/5 correct', '4/4 correct']);
  await shot(page, 'result');
  await page.getByRole('button', { name: 'Q10' }).click();
  await expect(page.getByText('Q.10', { exact: true })).toBeInViewport();
  const { answers, tests } = recordsOf(service);
  // A question without an answer leaves no record, so there are nine signs for ten questions.
  expect(answers.map(({ isCorrect }) => (isCorrect ? '✓' : '✗')).join('')).toBe('✓✓✓✓✓✓✗✗✗');
  expect(tests).toMatchObject([{ totalQuestions: 10, unattemptedCount: 1, score: 5.25 }]);

  await button(page, 'Retake test').click();
  // The bookmark of the first run, which the service has by now.
  await expect(button(page, 'Bookmark')).toHaveAttribute('aria-pressed', 'true');
  await answerTest(page, '✓✓✓✓✓✓✓✓✗✗');
  await submitTest(page);
  await expect(page.getByText('Score 7.5 / 10')).toBeVisible();
  // The shares of right answers are compared, 80% with 60%. The scores, 7.5 and 5.25 of 10, would
  // differ by 22.5%.
  await expect(page.getByText('▲20% vs last')).toBeVisible();
  await shot(page, 'comparison');

  // Opened again by itself, it would look as if nothing had been answered.
  await page.reload();
  await expect(page.getByRole('tab', { name: 'Home', selected: true })).toBeVisible();
  await openTest(page);
  await expect(page.getByText('1 / 10')).toBeVisible();
  await expect(page.getByText('Resume previous session?')).toBeHidden();
});

test('a test submitted while the service is away arrives later', async ({ page, service }) => {
  await openTest(page);
  await answerTest(page, '✓✓✓✓✓✓✓✓✗✗');
  await service.stop();
  await submitTest(page);
  // The app works out the score by itself, as the service is down at this point.
  await expect(page.getByText('Score 7.5 / 10')).toBeVisible();
  await shot(page, 'away');
  await service.start();
  // Nobody taps anything here: the app has to send the test on its own, which may take a while
  // after the service is back.
  await expect.poll(() => recordsOf(service).tests.length, { timeout: 20_000 }).toBe(1);
  expect(recordsOf(service).answers).toHaveLength(10);
});
