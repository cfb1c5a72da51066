/*
 * Plays through days of practice in a browser against the test service and checks that the parts
 * of the day's target follow. The tests start from the same state, noon with the ring at 28%,
 * which beforeEach waits for. What is answered in a session shows up as Practice and Reviews
 * figures after going back to the page. Where a night passes, the service's clock and the
 * browser's are moved by the same amount.
 */
import type { Page } from '@playwright/test';
import { expect, shot, test } from './fixtures';
import { jumpTo, openToday } from './today';

test.use({ data: 'day' });

const HOUR = 3_600_000;
/** The subtopics of the chapter with most mistakes. */
const WEAKEST = /^(समानतेचा हक्क|Right to freedom|शोषण के विरुद्ध|Fundamental duties)/;

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const text = (page: Page, shown: string) => page.getByText(shown, { exact: true });
/** A part of the day's target, as "Practice" and "12/20". */
const part = (page: Page, name: string, reached: string) =>
  expect(text(page, name + reached)).toBeVisible();
/**
 * The expected figures fit the mean of the three parts: 12/20, 1/4 and 0/16 give (0.6 + 0.25 + 0)
 * / 3, about 28%. With 3/16 reviews it is 35%, and with 20/20 and 11/16 it is 65%.
 */
const ring = (page: Page, percent: number) =>
  expect(page.getByRole('img', { name: `Today's target ${percent}% complete` })).toBeVisible();

test.beforeEach(async ({ page, service }) => {
  await openToday(page, service);
  await ring(page, 28);
});

/** The question in front, which is a sum. */
const question = (page: Page) => page.getByText(/, question \d+: what is \d+ \+ \d+\?$/);
async function answerRightly(page: Page) {
  // The lookaheads pick the numbers before " +" and before "?", so "question 3: what is 4 + 5?"
  // gives 4 and 5 and leaves out the 3.
  const [a, b] = (await question(page).innerText()).match(/\d+(?= \+)|\d+(?=\?)/g)!.map(Number);
  // The word boundary keeps a sum of 9 from matching a button that ends in 19.
  await page.getByRole('button', { name: new RegExp(`\\b${a! + b!}$`) }).tap();
  await expect(page.getByRole('img', { name: 'Right', exact: true })).toBeVisible();
}

test('a day of work: revisions, then a session of what is due, weak and new', async ({ page }) => {
  await expect(text(page, "You've started — keep going.")).toBeVisible();
  await part(page, 'Practice', '12/20');
  await part(page, 'Study plan', '1/4');
  await part(page, 'Reviews', '0/16');
  await shot(page, 'noon');

  await jumpTo(page, 'Practice');
  for (const left of [2, 1, 0]) {
    await page
      .getByRole('button', { name: /^Done: / })
      .first()
      .tap();
    await page.getByRole('button', { name: /^Good/ }).tap();
    // Waiting for the count makes sure the rated row is gone before first() picks the next one.
    await expect(page.getByRole('button', { name: /^Done: / })).toHaveCount(left);
  }
  await part(page, 'Reviews', '3/16');
  await ring(page, 35);

  await button(page, "Start Today's Session").tap();
  const asked: string[] = [];
  for (let number = 1; number <= 20; number++) {
    await expect(page.getByText(new RegExp(`^${number} / 20`))).toBeVisible();
    asked.push(await question(page).innerText());
    // Eight right answers take Practice from 12 to 20 and Reviews from 3 to 11. The other twelve
    // questions are passed over unanswered.
    if (number <= 8) await answerRightly(page);
    if (number < 20) await button(page, 'Next question').tap();
  }
  expect(new Set(asked).size).toBe(20);
  // Questions 9 to 14 have to come from the weakest chapter. Comparing the strays with an empty
  // list prints them when this fails.
  expect(asked.slice(8, 14).filter((sum) => !WEAKEST.test(sum))).toEqual([]);

  await page.goBack();
  await part(page, 'Practice', '20/20');
  await part(page, 'Reviews', '11/16');
  await ring(page, 65);
  await expect(text(page, 'Good progress. Keep the momentum.')).toBeVisible();
  await shot(page, 'evening');
});

test('left open overnight, the page is the new day’s, and so is its session', async ({
  page,
  service,
}) => {
  // Its first question stays due, and will lead the next deck too.
  await button(page, "Start Today's Session").tap();
  await expect(page.getByText(/^1 \/ 20/)).toBeVisible();
  const first = await question(page).innerText();
  await button(page, 'Next question').tap();
  await expect(page.getByText(/^2 \/ 20/)).toBeVisible();
  await answerRightly(page);
  await page.goBack();
  await part(page, 'Practice', '13/20');
  await part(page, 'Reviews', '1/16');
  await page
    .getByRole('button', { name: /^Mark .*done/ })
    .first()
    .tap();
  await expect(page.getByText(/^Timetable\s·\s1/)).toBeVisible();
  await jumpTo(page, 'Track');
  await expect(text(page, 'Habits · 0/4 today')).toBeVisible();
  await page.getByRole('checkbox', { name: /^Ten questions before breakfast/ }).tap();
  await expect(text(page, 'Habits · 1/4 today')).toBeVisible();

  // Noon plus 19 hours is 7 the next morning. Both clocks have to move, or page and service would
  // disagree on which day it is.
  service.clock.advance(19 * HOUR);
  await page.clock.fastForward(19 * HOUR);
  await expect(page.getByText(/ · Good morning, Asha$/)).toBeVisible();
  await part(page, 'Practice', '0/20');
  await part(page, 'Study plan', '0/4');
  await part(page, 'Reviews', '0/15');
  // Nine days of work, and the Sundays among them.
  await expect(page.getByText(/^Day 3 of 1[01]$/)).toBeVisible();
  await expect(page.getByText(/^Timetable\s·\s0/)).toBeVisible();
  await expect(text(page, 'Habits · 0/4 today')).toBeVisible();
  await shot(page, 'next-morning');

  await button(page, "Start Today's Session").tap();
  await expect(page.getByText(/^1 \/ 20 · Score 0/)).toBeVisible();
  expect(await question(page).innerText()).toBe(first);

  // The first answer of the day goes on with yesterday's, though it waits on the phone.
  await page.context().setOffline(true);
  await answerRightly(page);
  await page.goBack();
  await part(page, 'Practice', '1/20');
  await expect(text(page, '2-day streak').first()).toBeVisible();
});

test('answers given offline count at once, and still do when the new figures fail to come', async ({
  page,
  service,
}) => {
  await button(page, "Start Today's Session").tap();
  await expect(page.getByText(/^1 \/ 20/)).toBeVisible();
  await page.context().setOffline(true);
  await answerRightly(page);
  await page.goBack();
  await part(page, 'Practice', '13/20');
  await expect(text(page, '9 due — lock in what you got wrong')).toHaveCount(0);

  // The fault is set while still offline. After reconnecting, a refresh could get through before
  // it.
  service.faults.add({ path: '/profile/*', status: 500 });
  await page.context().setOffline(false);
  await jumpTo(page, 'Practice');
  await expect(text(page, '8 due — lock in what you got wrong')).toBeVisible();
  // count() doesn't wait, so the offline answer must still be included at the moment the 8 due are
  // shown.
  expect(await text(page, 'Practice13/20').count()).toBe(1);
});
