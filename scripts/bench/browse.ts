/*
 * Measures the syllabus browser on its longest chapter, from opening it to ticking, pinning,
 * scrolling and changing the lens. The steps build on each other in one page: the chapter left
 * open by the first loop is the one that the later steps work in. All figures go to one watcher,
 * printed at the end.
 */
import type { Page } from '@playwright/test';
import { browse, card } from '../../e2e/browse';
import { changeStorage } from '../../e2e/phone';
import { longChapter } from '../../service/data/load';
import { LENS_META } from '../../src/features/practise/browse/lenses';
import { watch } from './slowPhone';

/** The syllabus browser in a chapter of 300 subtopics, each with figures of its own. */
export async function timeBrowser(page: Page): Promise<void> {
  await changeStorage(page, { 'study-dock-hidden': '1', 'pl-nav-state-v1': null });
  await page.goto('/');
  await page.getByRole('button', { name: 'Daily Quiz' }).waitFor();
  await browse(page, longChapter.mainTopic);
  await page.waitForTimeout(1500);
  const watched = await watch(page);
  const button = (name: string | RegExp) => page.getByRole('button', { name });

  for (let opening = 0; opening < 3; opening++) {
    // Only the tap is timed. The wait for the count follows outside, so that the next step finds
    // the chapter drawn.
    await watched.input('the chapter opens', () => card(page, longChapter.topic).tap());
    await page.getByText('300 items').waitFor();
    // The third opening has no way back, as the rest happens inside the chapter.
    if (opening < 2) await watched.input('the way back', () => button('Go back').tap());
  }
  await button(/^Practice Part 1 /).waitFor();
  // The first box comes again at the end, so a second tap on the same box is timed too.
  for (const box of [0, 1, 2, 3, 0]) {
    await watched.input('a tick', () => page.getByRole('checkbox').nth(box).tap());
  }
  for (const place of [1, 2, 3]) {
    await watched.input('a pin', () => button('Pin to top').nth(place).tap());
    // Taken away before the next one is set, so that pins don't pile up from round to round.
    await watched.input('taking a pin away', () => button('Unpin from top').first().tap());
  }
  await watched.scroll('the grid');
  await button(/^Filter and sort/).tap();
  for (const { hint } of [LENS_META.practice, LENS_META.test, LENS_META.mastery]) {
    const lens = button(hint);
    await lens.scrollIntoViewIfNeeded();
    await watched.input('a change of lens', () => lens.tap());
  }
  watched.print('The syllabus browser, a chapter of 300 subtopics');
}
