/*
 * Measures on a Playwright page how two statistics screens respond to taps and scrolling. The tab
 * is timed over five fresh starts, while the report is opened once and led through its periods
 * three times. Both parts prepare stored settings first, pass named actions to a watcher of their
 * own and print its figures once, after the last round.
 */
import type { Page } from '@playwright/test';
import { changeStorage, openRoute } from '../../e2e/phone';
import { watch } from './slowPhone';

const STARTS = 5;
/** What follows a tap is drawn by then. */
const REST_MS = 1500;

/** The Analysis tab, drawn as it is scrolled. */
async function timeTab(page: Page) {
  const watched = await watch(page);
  for (let turn = 0; turn < STARTS; turn++) {
    await changeStorage(page, { 'study-dock-hidden': '1', 'pl-nav-state-v1': null });
    await watched.restart();
    await page.getByRole('button', { name: 'Daily Quiz' }).waitFor();
    // This pause stays outside the timed action, so late work of the start is not mixed with that
    // of the tap.
    await page.waitForTimeout(2000);
    await watched.inputAndAfter('opening the tab', async () => {
      await page.getByRole('tab', { name: 'Analysis' }).tap();
      await page.getByText('All-time overview').waitFor();
      await page.waitForTimeout(REST_MS);
    });
    await watched.scroll('the whole of it');
  }
  watched.print('Analysis');
}

async function timeReport(page: Page) {
  await changeStorage(page, { 'study-report-period': null, 'study-report-anchor': null });
  await openRoute(page, 'StudyReport');
  await page.getByText('Questions by hour').waitFor();
  const watched = await watch(page);
  const tap = (name: string, button: string) =>
    watched.inputAndAfter(name, async () => {
      // Without the exact match "Day" would also fit "Previous day", and "Month" would fit
      // "Previous month", as names are otherwise matched by part and regardless of case.
      await page.getByRole('button', { name: button, exact: true }).tap();
      await page.waitForTimeout(REST_MS);
    });
  for (let turn = 0; turn < 3; turn++) {
    await tap('"Day"', 'Day');
    await tap('a step to another day', 'Previous day');
    await tap('"Month"', 'Month');
    await tap('a step to another month', 'Previous month');
    await page.getByText('Questions by day').scrollIntoViewIfNeeded();
    // Positions count from zero, so these are the fourth, eleventh and eighteenth button whose
    // name ends in "right".
    for (const bar of [3, 10, 17]) {
      await watched.inputAndAfter('a bar', () =>
        page
          .getByRole('button', { name: /right$/ })
          .nth(bar)
          .tap(),
      );
    }
    // A tap scrolls to its target by itself. Doing so beforehand keeps that movement out of the
    // timed action.
    await page.getByRole('button', { name: 'Year', exact: true }).scrollIntoViewIfNeeded();
    await tap('"Year"', 'Year');
    await watched.scroll('a year');
    await page.getByRole('button', { name: 'Year', exact: true }).scrollIntoViewIfNeeded();
  }
  watched.print('Study report');
}

export async function timeAnalysis(page: Page): Promise<void> {
  await timeTab(page);
  await timeReport(page);
}
