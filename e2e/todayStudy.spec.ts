/*
 * Checks the card with the day's chapters: ticking them, adding them to the to-do list and taking
 * a test on them. Taps are doubled, and requests failed or slowed, to show that nothing is done
 * twice or lost. The page's messages are compared with the POST requests in the service's log, or
 * with the to-dos in its state. Most tests begin with three chapters left to tick.
 */
import type { Page } from '@playwright/test';
import { noonOf } from '../service/data/day';
import type { Service } from '../service/start';
import { expect, shot, test } from './fixtures';
import { changeStorage, openRoute } from './phone';
import { doubleTap } from './taps';
import { openToday } from './today';

test.use({ data: 'day' });

const DAY = 86_400_000;

/**
 * Only visible matches count, since screens and cards that are out of sight may hold buttons of
 * the same name.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });
const text = (page: Page, shown: string) =>
  page.getByText(shown, { exact: true }).filter({ visible: true }).first();
const ticks = (page: Page) => button(page, 'Mark as studied');
const sent = (service: Service, path: string) =>
  service.requests.filter((each) => each.path === path && each.method === 'POST');

test("the day's chapters: ticked once by a double tap, put on the to-do list once, tested", async ({
  page,
  service,
}) => {
  await openToday(page, service);
  await expect(ticks(page)).toHaveCount(3);
  await shot(page, 'due');

  // Away from the buttons that float over the page.
  await ticks(page)
    .first()
    .evaluate((row) => row.scrollIntoView({ block: 'center' }));
  await doubleTap(page, ticks(page).first());
  await expect(ticks(page)).toHaveCount(2);
  // The row could look right even if two toggles had been sent, so the requests are counted too.
  await expect.poll(() => sent(service, '/study-progress/toggle')).toHaveLength(1);

  // Just one request fails, so the second press finds part of the work still to do.
  service.faults.add({ path: '/todos', method: 'POST', times: 1, status: 500 });
  const addTodos = button(page, "Add today's syllabus to your to-do list");
  await addTodos.tap();
  await expect(text(page, "Couldn't add to to-do list")).toBeVisible();
  await button(page, 'OK').tap();
  await addTodos.tap();
  await expect(text(page, "Today's syllabus added to your to-do list")).toBeVisible();
  await button(page, 'OK').tap();
  // Two chapters are unticked, and two requests succeeded beside the failed one. So the second
  // press didn't add again what was already on the list.
  expect(
    sent(service, '/todos')
      .map(({ status }) => status)
      .sort(),
  ).toEqual([200, 200, 500]);

  // The second tap must not reach the button beside it.
  service.faults.add({ path: '/quiz/questions', delayMs: 1000 });
  // Within this body, test is the button and no longer Playwright's function.
  const test = button(page, "Take a timed test on today's planned topics");
  await test.scrollIntoViewIfNeeded();
  // The box is measured before the label turns into "…". Both taps use this point, 4 pixels inside
  // the right edge, even if the button has shrunk since.
  const pill = (await test.boundingBox())!;
  const edge = [pill.x + pill.width - 4, pill.y + pill.height / 2] as const;
  await page.touchscreen.tap(...edge);
  await expect(text(page, '…')).toBeVisible();
  await page.touchscreen.tap(...edge);
  await expect(text(page, "Today's Plan / Test / Today")).toBeVisible();
  // A tap on the neighbour would have sent more than the three requests from before.
  expect(sent(service, '/todos')).toHaveLength(3);
  await shot(page, 'test');
});

test("the test of the day's chapters can be gone on with, though one is ticked by then", async ({
  page,
  service,
}) => {
  await openToday(page, service);
  await changeStorage(page, { 'onboarding-test-v1': '1' });
  // The page is loaded again so that it starts with the changed storage.
  await page.goto('/');
  await page.getByRole('tab', { name: 'Study' }).tap();
  const openTest = () => button(page, "Take a timed test on today's planned topics").tap();
  await openTest();
  const first = page.getByRole('radio').first();
  await first.tap();
  // The text of the first option serves as the mark by which this test is known again.
  const answered = await first.textContent();
  await button(page, 'Leave test').tap();
  await page.getByRole('dialog').getByRole('button', { name: 'Leave' }).tap();

  await ticks(page)
    .first()
    .evaluate((row) => row.scrollIntoView({ block: 'center' }));
  // Ticking a chapter changes what the day's test is made of, which must not cost the user the
  // test already begun.
  await ticks(page).first().tap();
  await expect(ticks(page)).toHaveCount(2);
  await openTest();
  await expect(page.getByText(/^You answered 1 of \d+ questions\.$/)).toBeVisible();
  // Behind the question stands a newly drawn test. Its first option has to differ, or the check
  // after Resume would prove nothing.
  await expect(first).not.toHaveText(answered!);
  await button(page, 'Resume').tap();
  await expect(first).toHaveText(answered!);
  await expect(first).toBeChecked();
});

test('a plan that is refused is no missing plan', async ({ page, service }) => {
  service.faults.add({ path: '/syllabus-plan', status: 500 });
  await openToday(page, service);
  const card = page.getByText('Study today').filter({ visible: true });
  await expect(card).toBeVisible();
  await expect(button(page, 'Try again').first()).toBeVisible();
  await expect(page.getByText(/No syllabus plan yet/)).toHaveCount(0);
  // Without a plan there is nothing to tick, and chapters must not be shown as if they were known.
  await expect(ticks(page)).toHaveCount(0);
  await shot(page, 'refused');

  service.faults.clear();
  await button(page, 'Try again').first().tap();
  await expect(ticks(page)).toHaveCount(3);
});

test('more chapters than one press adds all get to the to-do list, each once', async ({
  page,
  service,
}) => {
  // By then, two days of the plan are missed.
  await openToday(page, service, noonOf(Date.now()) + 2 * DAY);
  // Read anew from the service's state at each call, so it shows what was really stored and not
  // what the page claims.
  const tasks = () => Object.values(service.state.users)[0]!.todos.map((todo) => todo.text);
  const before = tasks().length;
  const addTodos = button(page, "Add today's syllabus to your to-do list").first();
  async function press(answer: string) {
    await addTodos.tap();
    await expect(text(page, answer)).toBeVisible();
  }
  // Eleven chapters are due and one press adds ten, so one is left for the next.
  await press('10 of 11 chapters added');
  await button(page, 'OK').tap();
  expect(tasks()).toHaveLength(before + 10);

  // The planner has the same button. Its first press adds the eleventh chapter, and the second
  // finds nothing more to add.
  await openRoute(page, 'SyllabusPlanner');
  await press("Today's syllabus added to your to-do list");
  await press("Today's syllabus is on your to-do list already");
  expect(tasks()).toHaveLength(before + 11);
  // As many different texts as entries means that no chapter was added twice, across both screens.
  expect(new Set(tasks()).size).toBe(before + 11);
});
