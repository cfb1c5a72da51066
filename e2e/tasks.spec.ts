/*
 * Drives the to-do list and its other views in the browser, with tasks sent straight to the
 * service before the app opens. `addTasks` settles which of them are open, so the figures on the
 * screen can be worked out from the count alone. Most journeys then open the app at the fixed
 * `noon`; those about quick taps also hold the page's clock, and the last ones take away the
 * connection or the answer.
 */
import type { Page } from '@playwright/test';
import type { Service } from '../service/start';
import { expect, scrollTo, shot, test } from './fixtures';
import { askAs, openAt } from './organisers';
import { scroll } from './phone';
import { expectArrows } from './sidewaysLine';
import { doubleTap } from './taps';
import { jumpTo } from './today';

// Its list begins with a page of the newest tasks. If a page doesn't, the app reads them all first.
test.use({ data: 'decks', hasOtherForms: false });

/**
 * The same day in India as `TODAY`. The due date and the `Wed 18` of the planner hang on both, so
 * they have to change together.
 */
const noon = Date.parse('2026-03-18T12:00:00+05:30');
const TODAY = '2026-03-18';
/**
 * `exact` has no effect on a regular expression, which has to anchor itself where that matters.
 */
const text = (page: Page, words: string | RegExp) => page.getByText(words, { exact: true }).first();
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });

/** Every fifth task is open; the first one ever written is due today. */
async function addTasks(service: Service, count: number) {
  const send = await askAs(service);
  // One at a time, so that the numbers follow the order of writing: the newest task has the
  // highest.
  for (let number = 1; number <= count; number++) {
    await send('/todos', { text: `Task ${number}`, dueDate: number === 1 ? TODAY : null });
  }
  const { todos } = await send(`/todos?limit=${count}`);
  for (const { _id, text: name } of todos as { _id: string; text: string }[]) {
    // `slice(5)` cuts off the word and the space before the number. Of 6 tasks, 1 and 6 stay open;
    // of 260, it is 1, 6 and so on up to 256: 52 open and 208 done, which is 80%.
    const isOpen = Number(name.slice(5)) % 5 === 1;
    if (!isOpen) await send(`/todos/${_id}`, { isCompleted: true }, 'PUT');
  }
}

test('a deadline is found however long ago it was written down', async ({ page, service }) => {
  await addTasks(service, 260);
  await openAt(page, service, noon, 'Todo');
  const seesFigures = async () => {
    for (const figure of ['52 active', '208 done', '260 total', '80%']) {
      await expect(text(page, figure)).toBeVisible();
    }
  };
  await seesFigures();
  // How many of them are below isn't known yet.
  await expect(button(page, 'Completed')).toBeVisible();
  await shot(page, 'list');
  // The first page ends with Task 241.
  const fromLaterPage = page.getByRole('checkbox', { name: /^Task (?!2[4-6])/ }).first();
  // The pattern passes over names that start with 24, 25 or 26, so only a task of a later page can
  // match, such as Task 236. Each round scrolls on and waits just briefly, as one scroll may not
  // be enough.
  await expect(async () => {
    await scroll(page, 2000);
    await expect(fromLaterPage).toBeAttached({ timeout: 300 });
  }).toPass();

  await button(page, 'Go back').tap();
  await page.getByRole('tab', { name: 'Study' }).tap();
  await jumpTo(page, 'Track');
  // Task 1 is the oldest of 260, far behind the first page, and the only one with a due date.
  await expect(page.getByText(/^To-dos due/)).toHaveText('To-dos due · 1');
  await expect(text(page, 'Task 1')).toBeVisible();
  await shot(page, 'due');
  await page.getByRole('tab', { name: 'Revision' }).tap();
  const tile = button(page, 'To-Do. Tasks and reminders. 52');
  await scrollTo(page, tile);
  await tile.tap();

  await button(page, 'Today').tap();
  // The filter narrows the rows, not the figures: they still count all 260.
  await seesFigures();
  await expect(page.getByRole('checkbox')).toHaveCount(1);
  await expect(page.getByRole('checkbox', { name: 'Task 1', exact: true })).toBeVisible();
  await shot(page, 'today');

  await button(page, 'Planner').tap();
  await expect(page.getByRole('button', { name: 'Wed 18, 0/1 done' })).toBeVisible();
  await button(page, 'Calendar').tap();
  await expect(page.getByRole('button', { name: '18, 1 pending' })).toContainText('Task 1');
  await shot(page, 'calendar');

  // Ticked in one view, it is ticked in all.
  await page.getByRole('button', { name: 'Complete task' }).tap();
  await expect(text(page, '1 done')).toBeVisible();
  await button(page, 'List').tap();
  await button(page, 'Today').tap();
  await expect(page.getByRole('checkbox', { name: 'Task 1', exact: true })).toBeChecked();
  await expect(text(page, '51 active')).toBeVisible();

  // The last chip of a line stays in sight, too.
  await button(page, 'No Date').tap();
  await button(page, 'Planner').tap();
  await button(page, 'List').tap();
  await expect(button(page, 'No Date')).toBeInViewport({ ratio: 1 });
  await expectArrows(page, button(page, 'All'), button(page, 'No Date'));
});

test('whoever has no task yet is given the form for the first one', async ({ page, service }) => {
  await openAt(page, service, noon, 'Todo');
  await button(page, 'Add a task').tap();
  await expect(page.getByPlaceholder('Enter text...')).toBeVisible();
});

test('ticked one after another, tasks keep their places until somebody scrolls', async ({
  page,
  service,
}) => {
  const send = await askAs(service);
  for (let number = 1; number <= 12; number++) await send('/todos', { text: `Task ${number}` });
  await openAt(page, service, noon, 'Todo');
  const boxes = page.getByRole('checkbox');
  await expect(boxes.first()).toBeVisible();
  // Its search and filters fill half the screen.
  await scroll(page, 300);
  await expect(boxes.nth(3)).toBeInViewport({ ratio: 1 });
  // From here the page's time moves only with `runFor`, so a slow machine adds no pauses of its
  // own between the taps.
  await page.clock.pauseAt(noon + 3_600_000);

  /** Aims at every row in sight by where it lies now. */
  async function tickAll() {
    // Names and places are read once, before the first tap. If a ticked row moved away, a later
    // tap would hit another one, and a name on this list would stay unchecked.
    const rows = await boxes.evaluateAll((all) =>
      all.map((box) => ({ name: box.ariaLabel!, y: box.getBoundingClientRect().y })),
    );
    const aimed = rows.filter(({ y }) => y > 60 && y < 700);
    for (const { y } of aimed) {
      await page.touchscreen.tap(38, y + 20);
      await page.clock.runFor(700);
    }
    const names = aimed.map(({ name }) => name);
    const rowOf = (name: string) => page.getByRole('checkbox', { name, exact: true });
    for (const name of names) await expect(rowOf(name)).toBeChecked();
    await expect(rowOf(names[0]!)).toBeInViewport();
    return rowOf(names[0]!);
  }
  const first = await tickAll();
  // Ten minutes on the page's clock: time alone must not move the rows.
  await page.clock.runFor(600_000);
  await expect(first).toBeInViewport();
  // The row lay more than 60 below the top, so scrolling by 40 alone wouldn't take it out of
  // sight. It goes because the ticked tasks now leave their places.
  await scroll(page, 40);
  await expect(first).not.toBeInViewport();
});

test('a double tap ticks one task; the next one comes up only then', async ({ page, service }) => {
  await addTasks(service, 6);
  await openAt(page, service, noon, 'Todo');
  const first = page.getByRole('checkbox', { name: 'Task 6', exact: true });
  const second = page.getByRole('checkbox', { name: 'Task 1', exact: true });
  await first.waitFor();
  await page.clock.pauseAt(noon + 3_600_000);
  // Only Tasks 6 and 1 are open, so Task 1 is what could slide under the second tap. With 4 done
  // before, one tick makes the 5 below.
  await doubleTap(page, first);
  await expect(first).toBeChecked();
  await page.clock.runFor(1000);
  await expect(text(page, 'Completed · 5')).toBeVisible();
  await expect(second).not.toBeChecked();
});

test('offline, tasks stay as last known, and nothing typed is lost', async ({
  page,
  service,
  context,
}) => {
  await addTasks(service, 6);
  await openAt(page, service, noon, 'Todo');
  const task = page.getByRole('checkbox', { name: 'Task 6', exact: true });
  await expect(task).toBeVisible();
  await context.setOffline(true);
  // Until the app knows, a tap may have arrived.
  await task.tap();
  const doubt = page.getByRole('dialog', { name: 'No answer' });
  await expect(doubt).toContainText("You're offline.");
  await doubt.getByRole('button', { name: 'OK' }).tap();
  await expect(page.getByText(/showing saved content/)).toBeVisible();
  // By now the app knows that it is offline, so this tap is refused outright instead of being left
  // in doubt.
  await task.tap();
  const refusal = page.getByRole('dialog', { name: 'Not saved' });
  await expect(refusal).toContainText('“Task 6” stays as it was.');
  await refusal.getByRole('button', { name: 'OK' }).tap();
  await expect(task).not.toBeChecked();
  await expect(text(page, '6 total')).toBeVisible();

  await button(page, 'New task').tap();
  const words = page.getByPlaceholder('Enter text...');
  await words.fill('Buy an atlas');
  await page.getByRole('button', { name: /^(Save|Add) .*task/i }).tap();
  await expect(page.getByRole('dialog').getByRole('alert')).toBeVisible();
  await expect(words).toHaveValue('Buy an atlas');
  await context.setOffline(false);
});

test('a list that never came says so, and comes at the next try', async ({ page, service }) => {
  await addTasks(service, 6);
  // Added after the tasks, because `addTasks` itself reads this path with GET and would run into
  // the fault. Calling `mend` takes it away.
  const mend = service.faults.add({ path: '/todos', method: 'GET', status: 500 });
  await openAt(page, service, noon, 'Todo');
  await expect(text(page, "Couldn't load this")).toBeVisible();
  await expect(page.getByText('No tasks yet')).toBeHidden();
  // A dash, not 0: a list that failed to load must not pass for an empty one.
  await expect(text(page, '– total')).toBeVisible();
  const place = () => page.getByPlaceholder('Search tasks…').boundingBox();
  const before = await place();
  mend();
  await button(page, 'Try again').tap();
  await expect(text(page, '6 total')).toBeVisible();
  // The search field must not jump when the list takes the place of the error.
  expect(await place()).toEqual(before);
});
