/*
 * Checks that rating due revisions empties the list and settles its task, and that a failing
 * refresh leaves an opened rating in place. Both tests scroll until the list has been drawn before
 * they act on it.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { scroll } from './phone';
import { openToday } from './today';

test.use({ data: 'day', hasOtherForms: true });

/** The page draws its cards as they come near. */
const scrollTo = (page: Page, name: string | RegExp) =>
  expect(async () => {
    const button = page.getByRole('button', { name }).first();
    if (!(await button.isVisible())) await scroll(page, 400);
    await expect(button).toBeVisible({ timeout: 500 });
  }).toPass();

test('what is revised leaves the day, and its task is done', async ({ page, service }) => {
  // The slow answer keeps the request under way while the second tap lands.
  service.faults.add({ path: '/revision-schedule/complete', delayMs: 500 });
  await openToday(page, service);
  await scrollTo(page, /^Done: /);
  const done = page.getByRole('button', { name: /^Done: / });
  // Either wording matches, so the same locator finds the task both before and after the last
  // revision is rated.
  const task = page.getByRole('button', { name: /^Revision schedule.*(ladder|today)/ });
  await expect(task).toContainText('3 topics due on the ladder');
  for (const left of [2, 1, 0]) {
    await done.first().click();
    // A second tap at the same place rates nothing and removes nothing.
    await page.getByRole('button', { name: 'Good' }).dblclick();
    // If the second tap reached the next row as well, the count could miss its step from 2 to 1 to
    // 0.
    await expect(done).toHaveCount(left);
  }
  await expect(task).toContainText('No revisions due today');
  await expect(page.getByText(/^Coming up: .* · \+3.more$/)).toBeVisible();
});

test('a plan that fails again takes nothing away that is open', async ({ page, service }) => {
  service.faults.add({ path: '/syllabus-plan', status: 500, delayMs: 300 });
  await openToday(page, service);
  await scrollTo(page, /^Done: /);
  await page
    .getByRole('button', { name: /^Done: / })
    .first()
    .click();
  const good = page.getByRole('button', { name: 'Good' });
  await expect(good).toBeVisible();
  // Listening starts before the clock moves, since the response could otherwise pass unnoticed.
  const failedAgain = page.waitForResponse(/\/syllabus-plan/);
  // Half a minute on, the page asks for the plan again and is refused once more.
  await page.clock.fastForward(31_000);
  await failedAgain;
  await expect(page.getByRole('button', { name: 'Try again' }).first()).toBeVisible();
  await expect(good).toBeVisible();
});
