/*
 * Uses the app on a wide screen with a mouse and without touch: drifting clicks, marking text,
 * arrows beside long lines, and highlighting in the reader. `pressAndMove` leaves the button down,
 * so each test decides where and when it is released. What is marked is read from the browser's
 * own selection, in the app or in the reader's frame.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { currentRoute, openRoute } from './phone';
import { openNote } from './notePage';
import { openReader } from './readerPage';

test.use({
  viewport: { width: 1440, height: 900 },
  deviceScaleFactor: 1,
  isMobile: false,
  hasTouch: false,
});

const selectedText = (page: Page) => page.evaluate(() => String(getSelection()));

/** Presses the mouse at the start of a text, and moves it to the right. */
async function pressAndMove(page: Page, text: Locator, by: number) {
  // The press lands 2 px inside the text, at half its height, so that marking starts with the
  // first letter. The move is made in four steps, as a hand sends several on its way. The caller
  // has to release the button.
  await text.scrollIntoViewIfNeeded();
  const { x, y, height } = (await text.boundingBox())!;
  await page.mouse.move(x + 2, y + height / 2);
  await page.mouse.down();
  await page.mouse.move(x + 2 + by, y + height / 2, { steps: 4 });
}

test('a click counts however the mouse drifts on a button, and texts beside it can be marked', async ({
  page,
  signIn,
}) => {
  await signIn(page);
  await pressAndMove(page, page.getByText('Quote of the day'), 60);
  await page.mouse.up();
  // Only the beginning is compared, as the number of letters within 60 px depends on the font.
  expect(await selectedText(page)).toMatch(/^quote/i);

  await pressAndMove(page, page.getByRole('tab', { name: 'Revision' }).getByText('Revision'), 9);
  await page.mouse.up();
  await expect.poll(() => currentRoute(page)).toBe('Revision');

  await openRoute(page, 'CustomTest');
  const subject = page.getByRole('checkbox', { name: 'Indian Polity' });
  const name = subject.getByText('Indian Polity');
  await pressAndMove(page, name, 9);
  await page.mouse.up();
  await expect(subject).toBeChecked();
  // The drift of 9 px has ticked the box, so it must not have marked the label as well.
  expect(await selectedText(page)).toBe('');

  // This time the button is released far from the box. Had it counted as a click, the box would
  // have lost its tick.
  await pressAndMove(page, name, 9);
  await page.mouse.move(700, 5);
  await page.mouse.up();
  await expect(subject).toBeChecked();
});

test('the arrows beside a long line move it, and what has none shows a bar', async ({
  page,
  signIn,
}) => {
  /** Clicks on the arrow at the end of the line, then on the one in front. */
  async function goThrough(line: Locator, first: Locator, last: Locator) {
    // The end of the line has to be out of sight at first, or the arrows would have nothing to do.
    await expect(last).not.toBeInViewport({ ratio: 0.9 });
    for (const [goal, isAhead] of [
      [last, true],
      [first, false],
    ] as const) {
      // One click may move the line only part of the way, so the whole step is repeated: measure,
      // click, and look for half a second. The arrows are hit 7 px behind the line's right edge or
      // 5 px before its left one.
      await expect(async () => {
        const { x, y, width, height } = (await line.boundingBox())!;
        await page.mouse.click(isAhead ? x + width + 7 : x - 5, y + height / 2);
        await expect(goal).toBeInViewport({ ratio: 0.9, timeout: 500 });
      }).toPass();
    }
  }
  await page.setViewportSize({ width: 600, height: 900 });
  await signIn(page);
  await openRoute(page, 'RevisionSchedule');
  const within = page.getByRole('group', { name: 'Show revisions within' });
  const periods = within.getByRole('button');
  await periods.first().waitFor();
  await goThrough(within.locator('[tabindex="0"]').first(), periods.first(), periods.last());

  await openRoute(page, 'StudyPlan');
  await page.getByRole('button', { name: 'Month' }).click();
  const bars = page.getByLabel(/^Questions answered:/);
  // Two levels above the bars is the box that scrolls. It has no arrows, so its scrollbar must not
  // be turned off.
  await expect(bars.locator('../..')).toHaveCSS('scrollbar-width', 'auto');

  const { frame, tool } = await openNote(page, {});
  await page.setViewportSize({ width: 500, height: 900 });
  await goThrough(frame.locator('.row').first(), tool('Undo'), tool('Paragraph'));
});

test('a highlight reaches as far as the mouse has marked, though it rests on the way', async ({
  page,
}) => {
  await page.clock.install();
  const text = 'The Panchayat levies taxes on houses and markets.';
  const { frame, heard } = await openReader(page, { text, hlMode: true });
  const marked = () => frame.locator('body').evaluate(() => String(getSelection()));
  const words = frame.getByText(text);
  await pressAndMove(page, words, 60);
  await expect.poll(marked).toMatch(/^The Pan/);
  // Two seconds pass with the button still down. However long the mouse rests, the reader may
  // report no selection before the release.
  await page.clock.fastForward(2000);
  expect(await heard('select')).toEqual([]);

  const { x, y, width, height } = (await words.boundingBox())!;
  await page.mouse.move(x + width - 1, y + height / 2);
  await expect.poll(marked).toBe(text);
  await page.mouse.up();
  await page.clock.fastForward(2000);
  // An array has to match in length too, so this also says that there was just one report.
  expect(await heard('select')).toMatchObject([{ text }]);

  // Eight pixels in is still within "The", so the double click marks that word, and the report is
  // added to the earlier one.
  await page.mouse.dblclick(x + 8, y + height / 2);
  await expect.poll(marked).toMatch(/^The/);
  await page.clock.fastForward(2000);
  expect(await heard('select')).toMatchObject([{ text }, { text: 'The' }]);
});
