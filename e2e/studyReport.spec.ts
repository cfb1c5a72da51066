/*
 * Solves the same ten questions twice, as a practice and as a test, and checks how the study
 * report counts them by day, week and year. The preparation runs before each test on a fixed
 * Wednesday and ends when the service has stored the answers, so the figures are the same whatever
 * day the tests run. The later tests deal with failed or slow periods and with what the report
 * remembers.
 */
import type { Page } from '@playwright/test';
import { deckRoute } from '../service/data/decks';
import { noonOf } from '../service/data/day';
import { DAY_MS } from '../service/days';
import { answerTest, practise, submitTest } from './deck';
import { expect, scrollTo, shot, test } from './fixtures';
import { answersArrived, changeStorage, openRoute } from './phone';

test.use({ data: 'decks' });

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });
/** A figure, and what stands under it. */
const tile = (page: Page, figure: string, label: string) =>
  page.getByText(label, { exact: true }).locator('..').getByText(figure, { exact: true });
const heading = (page: Page, name: string | RegExp) => page.getByRole('heading', { name });
/**
 * Four right in the practice and seven in the test make 11 of 20. This is the label while all
 * answers are counted; with Unique it reads differently.
 */
const thisWeek = (page: Page) => button(page, /^Wed, .*: 20 questions, 11 right$/);

const noon = noonOf(Date.now());
/**
 * The next Wednesday, or today if it is one. From a Sunday (0) 10 % 7 goes 3 days on, from a
 * Saturday (6) 4 days; starting from 10 instead of 3 keeps the difference above zero.
 */
const wednesday = noon + ((10 - new Date(noon).getUTCDay()) % 7) * DAY_MS;

test.beforeEach(async ({ page, service, signIn }) => {
  // The service and the page must agree on the day, and both are set before the app first loads.
  service.clock.set(wednesday);
  await page.clock.install({ time: wednesday });
  await signIn(page);
  await changeStorage(page, { 'onboarding-practice-v1': '1', 'onboarding-test-v1': '1' });

  const deck = deckRoute('Ten questions');
  await openRoute(page, 'QuizRunner', deck);
  // The first four are right here and the first seven in the test, so seven of the ten questions
  // were got right at least once.
  await practise(page, '✓✓✓✓✗✗✗✗✗✗');
  await answersArrived(page);
  await openRoute(page, 'TestRunner', deck);
  await answerTest(page, '✓✓✓✓✓✓✓✗✗✗');
  await submitTest(page);
  // One pair for each exam of each user, its answers and its tests. The report is opened after
  // [20, 1] has appeared, or it could be drawn from half of the work.
  const saved = () =>
    Object.values(service.state.users).flatMap(({ exams }) =>
      Object.values(exams).map(({ answers, tests }) => [answers.length, tests.length]),
    );
  await expect.poll(saved).toContainEqual([20, 1]);
  await answersArrived(page);
  await openRoute(page, 'StudyReport');
});

test('the report counts a practice and a test, all answers or each question once', async ({
  page,
}) => {
  await expect(tile(page, '20', 'Questions')).toBeVisible();
  await expect(tile(page, '55%', 'Accuracy')).toBeVisible();
  await expect(tile(page, '1', 'Tests · 70% avg')).toBeVisible();
  await expect(
    page.getByText(
      '20 answers over 10 different questions — 10 were repeats of one you had already solved.',
    ),
  ).toBeVisible();
  await shot(page, 'day');

  await button(page, 'Week').tap();
  const row = page.getByText('20 Qs · 55% · 1T');
  await scrollTo(page, row);
  // Monday and Tuesday are the two skipped; the days after Wednesday are still to come and don't
  // count.
  await expect(page.getByText('1 studied  2 skipped')).toBeVisible();

  await button(page, 'Unique').tap();
  await button(page, /^Wed, .*: 10 questions, 7 right$/).tap();
  await expect(page.getByText('10 different Qs · 7 got right · 20 answers · 1 test')).toBeVisible();
  await shot(page, 'week');
  await button(page, /^Open Wed, /).tap();
  await expect(heading(page, 'Today')).toBeVisible();
  await expect(tile(page, '70%', 'Ever got right')).toBeVisible();

  await button(page, 'Week').tap();
  const day = page.getByText('10 Qs · 70% · 1T');
  await scrollTo(page, day);
  await day.tap();
  await expect(heading(page, 'Today')).toBeInViewport();
  await expect(tile(page, '70%', 'Ever got right')).toBeInViewport();
});

test('a period that does not come shows no other one, and a late one takes no taps', async ({
  page,
  service,
  context,
}) => {
  await button(page, 'Week').tap();
  await expect(thisWeek(page)).toBeVisible();
  const failure = page.getByRole('alert').getByText("Couldn't load your report. Pull to retry.");

  await context.setOffline(true);
  await button(page, 'Previous week').tap();
  await expect(failure).toBeVisible();
  // The figures of the week left behind must not stand under the heading of another.
  await expect(page.getByText('Questions', { exact: true })).toBeHidden();
  await shot(page, 'offline');
  await button(page, 'Next week').tap();
  // This week was loaded before, so it shows even offline, together with the message.
  await expect(thisWeek(page)).toBeVisible();
  await expect(failure).toBeVisible();
  await context.setOffline(false);
  // It asks again by itself.
  await page.clock.fastForward(30_000);
  await expect(failure).toBeHidden();

  // The delay is set before the tap, so that the year is chosen while its answer is still on the
  // way.
  const release = service.faults.add({ path: '/report', delayMs: 5000 });
  await button(page, 'Year').tap();
  await expect(heading(page, /^20\d\d$/)).toBeVisible();
  // Of the week still: as a month of the year it would open a wrong one.
  await expect(thisWeek(page)).toBeVisible();
  // A trial tap makes the usual checks without tapping. It has to fail because something lies over
  // the bar, and its limit of one second ends well before the answer's five.
  await expect(thisWeek(page).tap({ trial: true, timeout: 1000 })).rejects.toThrow('intercepts');
  release();
  await expect(button(page, /^[A-Z][a-z]+ 20\d\d: 20 questions, 11 right$/)).toBeVisible();
});

test('with a date it opens that day, and keeps what was chosen for the next visit', async ({
  page,
}) => {
  await button(page, 'Week').tap();
  await expect(thisWeek(page)).toBeVisible();
  const yesterday = new Date(wednesday - DAY_MS).toISOString().slice(0, 10);
  await openRoute(page, 'StudyReport', { initialDate: yesterday });
  await expect(heading(page, 'Yesterday')).toBeVisible();
  await expect(page.getByText('No study activity this day')).toBeVisible();
  // A day without answers has no accuracy, which is not the same as none right.
  await expect(page.getByText('0%', { exact: true })).toBeHidden();
  // Without a date the report is back on Week: the day opened by a date didn't replace the choice.
  await openRoute(page, 'StudyReport');
  await expect(thisWeek(page)).toBeVisible();
});
