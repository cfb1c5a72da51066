/*
 * Times how a heavy load of notes keeps up on a slowed page: opening both screens, typing in the
 * search and in one long note, and dragging cards on the board. The exported function runs these
 * phases one after the other on the same page. The writing and board phases each open their own
 * route, let it rest, and only then start a watch, so loading stays out of the figures.
 */
import type { Page } from '@playwright/test';
import { changeStorage, openRoute } from '../../e2e/phone';
import { LONG_NOTE } from '../../service/data/load';
import { timeOpenings } from './openings';
import { watch } from './slowPhone';

const REST_MS = 2000;

/**
 * Gives single key names for `keyboard.press`: the 14 characters of "district wells" and then 14
 * times Backspace, 28 presses that leave the field as it was.
 */
const keys = (word: string) => [...word, ...Array<string>(word.length).fill('Backspace')];

/** Letters in the search of all notes, and in the longest of them. */
async function timeWriting(page: Page) {
  await openRoute(page, 'MyNotes');
  const field = page.getByRole('textbox', { name: /^Search all notes/ });
  await field.waitFor();
  await page.waitForTimeout(REST_MS);
  const watched = await watch(page);
  await field.focus();
  for (const key of keys('district wells')) {
    await watched.input('a letter in the search', () => page.keyboard.press(key));
  }
  // Filled in one go and outside the watch, as it only narrows the list down to the long note.
  await field.fill('longest');
  await page.waitForTimeout(REST_MS);
  await page.getByRole('button', { name: LONG_NOTE, exact: true }).tap();
  const note = page.frameLocator('iframe[title="Note"]');
  await note.getByLabel('Note', { exact: true }).click();
  await page.waitForTimeout(REST_MS);
  // What the page itself takes: its frame runs in the same, slowed process.
  await note.locator(':root').evaluate(() => {
    // The watch observes the app's own window, so the frame needs its own observer and its own
    // list.
    const seen: number[] = [];
    // Kept on the frame's window because the later `evaluate` runs as a separate function and
    // can't reach this variable.
    Object.assign(window, { seen });
    new PerformanceObserver((list) => {
      for (const { name, duration } of list.getEntries())
        if (name === 'keydown') seen.push(duration);
    }).observe({ type: 'event', durationThreshold: 16 } as PerformanceObserverInit);
  });
  for (const key of keys('district wells')) {
    await page.keyboard.press(key);
    await page.waitForTimeout(300);
  }
  const times = await note
    .locator(':root')
    .evaluate(() => (window as unknown as { seen: number[] }).seen);
  watched.print('1,000 notes');
  // Events under 16 ms aren't reported, so 16 stands in for an empty list; with 24 and 56 noted,
  // it prints 56.
  console.log(`  a letter in a note of 100,000: at most ${Math.max(16, ...times).toFixed(0)} ms`);
}

async function timeBoard(page: Page) {
  await changeStorage(page, { 'sticky-view-mode': 'board' });
  await openRoute(page, 'StickyNotes');
  await page.getByRole('button', { name: /^Sticky note: Sticky 200\b/ }).waitFor();
  await page.waitForTimeout(REST_MS);
  const watched = await watch(page);
  for (const number of [1, 2, 3, 4]) {
    // The dot after the number keeps "Sticky 1" from matching "Sticky 10" or "Sticky 100" as well.
    const card = page.getByRole('button', {
      name: new RegExp(`^Sticky note: Sticky ${number}\\.`),
    });
    // Measured anew for each card, just before the mouse goes there, since an earlier drop may
    // have shifted the board.
    const { x, y } = (await card.boundingBox())!;
    // The mouse button stays down when this ends: the next measurement goes on with the same drag.
    await watched.inputAndAfter('picking up a card', async () => {
      await page.mouse.move(x + 40, y + 20);
      await page.mouse.down();
      await page.waitForTimeout(400);
    });
    await watched.inputAndAfter('moving and dropping it', async () => {
      // From the grip at 40, 20 to 60, 50: the card is dragged 20 pixels right and 30 down, in six
      // moves.
      await page.mouse.move(x + 60, y + 50, { steps: 6 });
      await page.mouse.up();
      await page.waitForTimeout(REST_MS);
    });
  }
  watched.print('200 sticky notes on the board');
}

/** Notes of somebody who writes everything down. */
export async function timeNotes(page: Page): Promise<void> {
  await timeOpenings(page, 'Notes', [
    {
      tile: /^My Notes/,
      name: 'My Notes',
      content: () => page.getByRole('textbox', { name: /^Search all notes/ }),
    },
    {
      tile: /^Sticky Notes/,
      name: 'Sticky Notes',
      content: () => page.getByRole('button', { name: /^Sticky note: Sticky 1\b/ }),
    },
  ]);
  await timeWriting(page);
  await timeBoard(page);
}
