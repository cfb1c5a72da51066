/*
 * Times a long task list, its calendar and a month of habits. Storage is changed once, before
 * either screen opens; then each screen is opened, left to rest, and watched and printed by
 * itself.
 */
import type { Page } from '@playwright/test';
import { changeStorage, openRoute } from '../../e2e/phone';
import { watch } from './slowPhone';

/** After a tick the list follows once the finger rests, and then the service's answer comes. */
const REST_MS = 2500;

/**
 * Without `exact`, a name also matches as part of a longer one, whatever its case: "Month" would
 * find "Next month" too.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

async function timeTasks(page: Page) {
  await openRoute(page, 'Todo');
  await page.getByText('2,000 total').waitFor();
  // Only once every task is there is it known which ones are due.
  await button(page, 'This Week').tap();
  await page.getByText(/^Active · /).waitFor();
  await page.waitForTimeout(REST_MS);
  const watched = await watch(page);
  for (let turn = 0; turn < 5; turn++) {
    await watched.inputAndAfter('a tick', async () => {
      // The locator is looked up again at each tap. A box that has been ticked no longer matches,
      // so if nothing else changes, the turns tick the first, third, fifth, seventh and ninth box.
      await page.getByRole('checkbox', { checked: false }).nth(turn).tap();
      await page.waitForTimeout(REST_MS);
    });
  }
  await button(page, 'Overdue').tap();
  await page.waitForTimeout(REST_MS);
  for (let turn = 0; turn < 3; turn++) await watched.scroll('the list');

  // Each of the three scrolls goes down 20 times 400 pixels, 24,000 together, so this is more than
  // enough to return to the top.
  await page.mouse.wheel(0, -50_000);
  await button(page, 'Calendar').tap();
  await button(page, 'Next month').waitFor();
  await page.waitForTimeout(REST_MS);
  // Two months on and two back end where they began, and all four taps count under one name.
  for (const name of ['Next month', 'Next month', 'Previous month', 'Previous month']) {
    await watched.inputAndAfter("the calendar's next month", () => button(page, name).tap());
  }
  watched.print('2,000 tasks');
}

async function timeHabits(page: Page) {
  await openRoute(page, 'HabitTracker');
  await button(page, 'Month').tap();
  const ticks = page.getByRole('checkbox');
  await ticks.first().waitFor();
  await page.waitForTimeout(REST_MS);
  const watched = await watch(page);
  for (let turn = 0; turn < 5; turn++) {
    // Scrolled to before the measurement, so that the tick's figure holds no scrolling.
    await ticks.nth(turn).scrollIntoViewIfNeeded();
    await watched.inputAndAfter('a tick in the month', async () => {
      await ticks.nth(turn).tap();
      await page.waitForTimeout(REST_MS);
    });
  }
  watched.print('30 habits with two years of ticks');
}

/** Tasks and habits of somebody who has kept them for years. */
export async function timeOrganisers(page: Page): Promise<void> {
  await changeStorage(page, { 'study-dock-hidden': '1', 'revision-filters-todo': null });
  await timeTasks(page);
  await timeHabits(page);
}
