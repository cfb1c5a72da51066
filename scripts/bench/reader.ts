/*
 * Times reading one very long material: opening it, searching in it, enlarging its text and
 * highlighting its lines. The text lies in a frame, so the figures come from the paints that frame
 * reports to the app's page. The steps build on each other: the last opening stays open for all
 * that follows.
 */
import type { Page } from '@playwright/test';
import { changeStorage, scroll } from '../../e2e/phone';
import { longMaterialRoute } from '../../service/data/load';
import { watch } from './slowPhone';

const OPENINGS = 3;
const STEPS = 5;
const HIGHLIGHTS = 5;

/** Selects one of the lines that are on the screen. */
const select = (page: Page, at: number) =>
  page
    .frameLocator('iframe')
    .locator('#content')
    .evaluate((content, index) => {
      // Only lines at least partly within the frame's height count, and blank ones are left out,
      // as they hold no text to highlight.
      const lines = [...content.children].filter((line) => {
        const { top, bottom } = line.getBoundingClientRect();
        return bottom > 0 && top < innerHeight && line.textContent.trim();
      });
      // The index wraps round: with three lines in sight, 4 selects the second.
      getSelection()!.selectAllChildren(lines[index % lines.length]!);
    }, at);

/** A material of 100,000 letters, with 60 blocks and 200 highlights. */
export async function timeReader(page: Page): Promise<void> {
  const seen = { 'onboarding-study-v1': '1', 'study-dock-hidden': '1' };
  await changeStorage(page, { ...seen, 'pl-nav-state-v1': null });
  await page.goto('/');
  await page.getByRole('button', { name: 'Daily Quiz' }).waitFor();
  await scroll(page);
  const button = (name: string) => page.getByRole('button', { name });
  await page.getByPlaceholder('Search subject or chapter…').fill(longMaterialRoute.title);
  // Started after the page has loaded, since a load would drop its observers, and after the list
  // has been narrowed to this material.
  const watched = await watch(page);

  for (let opening = 1; opening <= OPENINGS; opening++) {
    await button(longMaterialRoute.title).first().tap();
    await page.waitForTimeout(500);
    // The first opening has a name of its own, so its figure doesn't mix with the two later ones.
    await watched.inputToPage(opening === 1 ? 'its first opening' : 'its opening', async () => {
      await button('Study Mode').tap();
      // Leaves the frame time to paint, as a paint that comes after the measurement has ended
      // isn't counted in it.
      await page.waitForTimeout(3000);
    });
    // Not after the last opening, because the search, the text size and the highlights need the
    // material.
    if (opening < OPENINGS) await button('Back').tap();
  }

  await button('Search in page').tap();
  const search = page.getByPlaceholder('Search in page…');
  for (const letter of 'teachers') {
    await watched.inputToPage('a letter of its search', () => search.pressSequentially(letter));
  }
  await button('Close search').tap();

  for (let step = 0; step < STEPS; step++) {
    await watched.inputToPage('a step of the text size', () => button('Increase text size').tap());
  }
  for (let at = 0; at < HIGHLIGHTS; at++) {
    // Selecting and waiting for the button stay outside the measurement, which begins with the tap
    // on "Create".
    await select(page, at);
    const create = page.getByRole('button', { name: 'Create', exact: true });
    await create.waitFor();
    await page.waitForTimeout(1000);
    await watched.inputToPage('a new highlight', async () => {
      await create.tap();
      await page.waitForTimeout(1000);
    });
  }
  watched.print('A material of 100,000 letters');
}
