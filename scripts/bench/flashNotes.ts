/*
 * Measures typing and scrolling in a searchable list of 500 flash cards. The list has to be
 * complete, the filters shown and the field focused before the watcher starts, as the keys are
 * sent to the page and not to the field.
 */
import type { Page } from '@playwright/test';
import { changeStorage, openRoute } from '../../e2e/phone';
import { watch } from './slowPhone';

/** The search of flash notes, once all 500 saved cards are loaded. */
export async function timeFlashNotes(page: Page): Promise<void> {
  await changeStorage(page, { 'study-dock-hidden': '1', 'revision-filters-flash-notes': null });
  await openRoute(page, 'FlashNotes');
  await page.getByText('500 flashcards', { exact: true }).waitFor();
  await page.getByRole('button', { name: 'Show Filters' }).tap();
  const field = page.getByRole('textbox', { name: /^Search concept/ });
  await field.tap();
  await page.waitForTimeout(1500);

  const watched = await watch(page);
  const press = (key: string) => watched.input('a key', () => page.keyboard.press(key));
  const word = 'article';
  for (let turn = 0; turn < 3; turn++) {
    // Seven letters and seven times Backspace make 14 figures a turn, 42 in all. The field ends
    // each turn as it began, so the scrolls afterwards pass over the list without a search.
    for (const key of [...word, ...Array<string>(word.length).fill('Backspace')]) await press(key);
  }
  for (let turn = 0; turn < 3; turn++) await watched.scroll('the list');
  watched.print('Typing in the search of flash notes, 500 cards');
}
