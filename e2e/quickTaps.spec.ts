/*
 * Taps quickly down lists whose rows may vanish or move once they are tapped, and checks that each
 * tap hits the row it was aimed at. Every entry of `LISTS` brings the app to one list and gives
 * its rows with the number of taps; the loop at the end makes a test of each. `tapInTurn` then
 * taps the places measured at the start and gives the numbers of the rows that were hit, in order.
 */
import type { Locator, Page } from '@playwright/test';
import type { User } from '../service/state';
import { expect, test } from './fixtures';
import { changeStorage, openRoute } from './phone';
import { jumpTo, openToday } from './today';

test.use({ data: 'day' });

/** Taps as many rows, one after another, where each lay at the beginning, and gives those that were hit. */
async function tapInTurn(page: Page, rows: Locator, count: number) {
  await expect(rows.nth(count - 1)).toBeVisible();
  await page.waitForLoadState('networkidle');
  await rows.first().evaluate((row) => row.scrollIntoView({ block: 'start' }));
  // The places are measured once, and each row keeps its starting number. A list that moves up
  // under the finger thus betrays itself: if the second tap lands on the third row, the title
  // begins with `02` and not with `01`.
  const places = await rows.evaluateAll((all) => {
    document.title = '';
    return all.map((row, at) => {
      row.addEventListener('click', () => (document.title += at));
      const { x, y, width, height } = row.getBoundingClientRect();
      return [x + width / 2, y + height / 2] as const;
    });
  });
  for (const [at, place] of places.slice(0, count).entries()) {
    // A touch at coordinates neither waits for a row nor scrolls to it, as `tap` on a locator
    // would.
    await page.touchscreen.tap(...place);
    // Some rows go only once the service has answered.
    await page.waitForLoadState('networkidle');
    // In a hurry, or reading each row first.
    await page.clock.runFor(at % 2 ? 350 : 2_150);
  }
  return page.title();
}

async function openDock(page: Page, user: User) {
  // These are the service's own records, so they have to be changed before the page loads below
  // and asks for them.
  for (const todo of user.todos.slice(0, 4))
    Object.assign(todo, { isPinned: true, isCompleted: false });
  await changeStorage(page, { 'study-dock-hidden': null });
  await page.goto('/');
}

const LISTS: Record<
  string,
  (page: Page, user: User) => Promise<readonly [Locator, count: number]>
> = {
  async 'to-dos that are due'(page) {
    await jumpTo(page, 'Track');
    return [page.getByRole('button', { name: 'Mark to-do complete' }), 4];
  },
  async "the day's chapters, and a block of the timetable below them"(page) {
    const rows = page.getByRole('button', { name: /^Mark (as studied|done)$/ });
    return [rows.filter({ visible: true }), 4];
  },
  async 'missed chapters'(page) {
    await openRoute(page, 'SyllabusPlanner');
    return [page.getByRole('button', { name: 'Mark as studied' }), 3];
  },
  async 'overdue tasks'(page, user) {
    const overdue = { text: 'Read', priority: 'medium', dueDate: '2020-01-01', isCompleted: false };
    // Changed before the screen opens, so that it finds all to-dos overdue and equal in date and
    // priority.
    for (const todo of user.todos) Object.assign(todo, overdue);
    await openRoute(page, 'Todo');
    return [page.getByRole('checkbox'), 4];
  },
  async 'sticky notes to pin'(page) {
    await openRoute(page, 'StickyNotes');
    return [page.getByRole('button', { name: 'Pin note to float over the app' }), 4];
  },
  async 'sticky notes to archive'(page) {
    await openRoute(page, 'StickyNotes');
    return [page.getByRole('button', { name: 'Archive note' }), 4];
  },
  async 'pinned tasks to tick'(page, user) {
    await openDock(page, user);
    return [page.getByRole('checkbox').filter({ visible: true }), 4];
  },
  async 'pinned tasks to unpin'(page, user) {
    await openDock(page, user);
    return [page.getByRole('button', { name: 'Unpin task' }), 4];
  },
};

for (const [list, open] of Object.entries(LISTS)) {
  test(`one after another, quick and calm taps hit what they are aimed at: ${list}`, async ({
    page,
    service,
  }) => {
    await openToday(page, service);
    const [rows, count] = await open(page, Object.values(service.state.users)[0]!);
    // Three taps must give `012`, four `0123`; a missed, doubled or strayed tap gives something
    // else.
    expect(await tapInTurn(page, rows, count)).toBe('0123'.slice(0, count));
  });
}
