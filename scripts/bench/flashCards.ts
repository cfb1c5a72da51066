/*
 * Measures a deck of 500 flash cards in one page: fifteen cards are turned and left, then the list
 * of all cards is opened, searched and closed five times. The measuring begins only when the cards
 * and the saved ones have arrived, so that their loading doesn't count as an answer to a tap.
 */
import type { Page } from '@playwright/test';
import { changeStorage, openRoute } from '../../e2e/phone';
import { longDeckRoute } from '../../service/data/load';
import { watch } from './slowPhone';

const CARDS = 15;
const LISTS = 5;

/** A subtopic of 500 flash cards: turning them, and finding one in the list of all. */
export async function timeFlashCards(page: Page): Promise<void> {
  await changeStorage(page, {
    'onboarding-flash-v1': '1',
    'study-dock-hidden': '1',
    'flash-show-both': null,
  });
  await openRoute(page, 'FlashStudy', longDeckRoute);
  const card = page.getByRole('group', { name: 'Flash card' });
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  await card.waitFor();
  // The list of saved cards comes in five parts.
  await page.getByText('Bookmarked (500)').waitFor();
  await page.waitForTimeout(1500);

  const watched = await watch(page);
  for (let turn = 0; turn < CARDS; turn++) {
    await watched.input('turning a card', () => card.tap());
    // The button changes its name when the card is turned. Waiting for it keeps the next tap from
    // coming too early.
    await button('Show Concept').waitFor();
    await watched.input('the next card', () => button('Next card').tap());
    await button('Show Answer').waitFor();
  }
  const search = page.getByPlaceholder('Search cards…');
  for (let opening = 0; opening < LISTS; opening++) {
    await watched.input('opening the list', () => button('All cards').tap());
    // Four letters and four times Backspace leave the search as it was found, so each opening
    // types into the same state.
    for (const key of ['c', 'a', 'r', 'd', 'Backspace', 'Backspace', 'Backspace', 'Backspace']) {
      await watched.input('a key of its search', () => search.press(key));
    }
    // The scroll comes in the last round only, after the other four have been timed without it.
    if (opening === LISTS - 1) await watched.scroll('the list');
    await watched.input('closing the list', () => button('Close').tap());
  }
  watched.print('Flash Study, 500 cards');
}
