/*
 * Checks that a second tap on the same place, made while a slow answer changes the screen, does
 * nothing to what has come to lie there. Each test delays one path of the service, measures where
 * a button lies, and hands that place to tapAgainOnAnswer with a text that comes with the answer.
 * What the extra tap might have done is then looked for on the page, in the requests that reached
 * the service, or in both.
 */
import type { Locator, Page } from '@playwright/test';
import { deckRoute } from '../service/data/decks';
import type { Service } from '../service/start';
import { expect, test } from './fixtures';
import { askAs, changesOf, openAt } from './organisers';
import { changeStorage, openRoute, openTool, scroll } from './phone';
import { centreOf, tapAgainOnAnswer } from './taps';

/** Late enough for people to tap again. */
const LATE_MS = 700;

/**
 * Takes a locator too, so that a search can be kept inside a sheet. "exact" matters for strings
 * only; a pattern is matched as it is.
 */
const button = (page: Page | Locator, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });

const slowDown = (service: Service, path: string) => service.faults.add({ path, delayMs: LATE_MS });

test.beforeEach(async ({ page, signIn }) => {
  await signIn(page);
  // Written before a test opens its screen: the taps go to measured places, where anything extra
  // on the screen would be in the way.
  await changeStorage(page, {
    'onboarding-practice-v1': '1',
    'onboarding-test-v1': '1',
    'study-dock-hidden': '1',
  });
});

test.describe('with questions', () => {
  test.use({ data: 'decks' });

  test('a paper opens unanswered, and "Continue test" keeps its answers', async ({
    page,
    service,
  }) => {
    slowDown(service, '/quiz/weekly/questions');
    await openTool(page, 'Weekly Test', 'Revision');
    const start = button(page, 'Start New Ground');
    const options = page.getByRole('radio');
    // An option of the first question will lie there.
    await tapAgainOnAnswer(page, await centreOf(start), 'Submit');
    // The second tap chose no option of the paper that had just opened.
    await expect(page.getByRole('radio', { checked: true })).toHaveCount(0);

    await options.first().tap();
    await button(page, 'Leave test').tap();
    await page.getByRole('dialog').getByRole('button', { name: 'Leave' }).tap();
    await expect(start).toContainText('Continue test');
    // And there, "Start fresh".
    const [, y] = await centreOf(start);
    // Brings the centre of the button to a height of 226: from 500 it takes a scroll of 274.
    await scroll(page, y - 226);
    // The scroll takes a moment, so the place is measured until it is within 10 pixels.
    await expect.poll(async () => Math.abs((await centreOf(start))[1] - 226)).toBeLessThan(10);
    await tapAgainOnAnswer(page, [250, 226], 'Start fresh');
    await button(page, 'Resume').tap();
    // The one answer given above is still there, so the second tap did not start the paper afresh.
    await expect(page.getByRole('radio', { checked: true })).toHaveCount(1);
  });

  test('"Add Task" answers no question below the sheet', async ({ page, service }) => {
    // Here the last option lies below "Add Task".
    await page.setViewportSize({ width: 360, height: 570 });
    slowDown(service, '/todos');
    await openRoute(page, 'QuizRunner', deckRoute('Four questions'));
    await button(page, 'Quick capture').tap();
    const sheet = page.getByRole('dialog', { name: 'New Task / Note' });
    await sheet.getByPlaceholder('Enter text...').fill('Revise the writs');
    // Measured while the sheet is open, as the button goes away with it.
    const add = await centreOf(button(sheet, 'Add Task'));
    await tapAgainOnAnswer(page, add, 'Task added successfully!', sheet);
    await expect(page.getByRole('img', { name: /^(Right|Wrong)$/ })).toHaveCount(0);
    // One change only: the second tap has not added the task twice either.
    expect(changesOf(service, '/todos')).toBe(1);
  });

  test('habits are ticked one after another on a slow line, and "Delete" ticks none', async ({
    page,
    service,
  }) => {
    const send = await askAs(service);
    const titles = ['Read', 'Write', 'Walk', 'Sleep early', 'Smoke'];
    for (const title of titles) await send('/habits', { title, habitType: 'good' });
    await openAt(page, service, Date.parse('2027-03-13T09:00:00+05:30'), 'HabitTracker');
    const ticks = page.getByRole('checkbox', { name: /, today$/ });
    await expect(ticks).toHaveCount(5);
    // Added after the habits were made, so that only the deletion and the ticks are slow.
    slowDown(service, '/habits/*');
    await button(page, 'Delete Smoke').tap();
    const asked = page.getByRole('dialog', { name: 'Delete habit' });
    const remove = await centreOf(button(asked, 'Delete'));
    await tapAgainOnAnswer(page, remove, 'Habit removed', asked);
    // The rows move when one is removed, so every remaining habit is checked for a stray tick.
    for (const tick of await ticks.all()) await expect(tick).not.toBeChecked();

    // Counts the ticks that the service accepted. A request without a status yet gives NaN, which
    // is not below 300, and is left out.
    const ticked = () =>
      service.requests.filter(
        ({ path, status }) => path.endsWith('/toggle') && Number(status) < 300,
      ).length;
    const places = [];
    // All places are measured before the first tap, so that the three taps follow each other
    // without waiting 700 ms for an answer.
    for (const tick of await ticks.all()) places.push(await centreOf(tick));
    for (const place of places.slice(0, 3)) await page.touchscreen.tap(...place);
    await expect.poll(() => ticked()).toBe(3);
    for (const tick of (await ticks.all()).slice(0, 3)) await expect(tick).toBeChecked();
  });
});

test.describe('with news', () => {
  test.use({ data: 'inbox' });

  test('the bell marks no news as read', async ({ page, service }) => {
    await page.goto('/');
    const bell = await centreOf(button(page, /^Notifications/));
    slowDown(service, '/notifications');
    await tapAgainOnAnswer(page, bell, 'Mark all read');
    await expect(page.getByLabel('12 unread', { exact: true })).toBeVisible();
    // Neither the count on the page nor the service saw the news being marked.
    expect(changesOf(service, '/notifications/mark-all-read')).toBe(0);
  });
});

test.describe('with revisions that are due', () => {
  test.use({ data: 'revision' });

  test('"Good" rates one subtopic', async ({ page, service }) => {
    slowDown(service, '/revision-schedule/complete');
    await openTool(page, 'Revision Schedule');
    await button(page, 'Start session').tap();
    const sheet = page.getByRole('dialog', { name: 'Revision session' });
    const good = await centreOf(sheet.getByRole('button', { name: /^Good/ }));
    // "2 of 3" comes with the next subtopic, whose own "Good" a second tap could hit.
    await tapAgainOnAnswer(page, good, '2 of 3');
    await expect(sheet.getByRole('button', { name: /^Good/ })).toBeEnabled();
    // Three subtopics are due, and just one was rated.
    expect(changesOf(service, '/revision-schedule/complete')).toBe(1);
  });
});
