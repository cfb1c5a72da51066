import type { Page } from '@playwright/test';
import { changeStorage } from '../../e2e/phone';
import { watch } from './slowPhone';

const STARTS = 5;
const TICKS = 5;
/** After a tick the lists follow once the finger rests. */
const REST_MS = 2500;

/** The day of somebody who has 900 chapters to catch up with. */
export async function timeToday(page: Page): Promise<void> {
  const watched = await watch(page);
  const start = page.getByRole('button', { name: "Start Today's Session" });
  for (let turn = 0; turn < STARTS; turn++) {
    await changeStorage(page, { 'study-dock-hidden': '1', 'pl-nav-state-v1': null });
    await watched.restart();
    await page.getByRole('button', { name: 'Daily Quiz' }).waitFor();
    await page.waitForTimeout(2000);
    await watched.inputAndAfter('opening the page', async () => {
      await page.getByRole('tab', { name: 'Study' }).tap();
      await start.waitFor();
    });
    await page.waitForTimeout(REST_MS);
    await watched.scroll('the whole of it');
  }

  await start.scrollIntoViewIfNeeded();
  await watched.inputAndAfter('"+894 more today"', () =>
    page.getByRole('button', { name: '+894 more today' }).tap(),
  );
  await page.waitForTimeout(5 * REST_MS);
  for (let turn = 0; turn < TICKS; turn++) {
    // By its role, looking for it would take longer than the tick.
    const circle = page.locator('[aria-label="Mark as studied"]').nth(turn);
    await circle.scrollIntoViewIfNeeded();
    await watched.inputAndAfter('a tick among 900 chapters', async () => {
      await circle.tap();
      await page.waitForTimeout(REST_MS);
    });
  }
  watched.print('Today');
}
