import type { FeedItem } from '../../../api/shapes/feed';
import { recordsOf } from '../../../core/fields';
import { readSessionDataName } from '../../../core/examScope';
import { readCache, writeCache } from '../../../core/offline/responseCache';

const MOST_CARDS = 24;
const MOST_CHARACTERS = 524_288;

const keyOf = (filters: string) => `FEED_DECK ${readSessionDataName()} ${filters}`;

/** The newest cards, as many as the phone saves for offline use. */
function newest(cards: FeedItem[]): FeedItem[] {
  const kept = cards.slice(-MOST_CARDS);
  let length = JSON.stringify(kept).length;
  while (length > MOST_CHARACTERS && kept.length > 1) {
    length -= JSON.stringify(kept.shift()).length + 1;
  }
  return kept;
}

/** Saves the newest cards and returns them, so that the next page can be added to them. */
export function saveDeck(filters: string, cards: FeedItem[]): FeedItem[] {
  const kept = newest(cards);
  writeCache(keyOf(filters), kept);
  return kept;
}

/** The saved cards, without duplicates. */
export function readSavedDeck(filters: string): FeedItem[] {
  const saved = recordsOf(readCache<FeedItem[]>(keyOf(filters))?.data);
  return [...new Map(saved.map((card) => [card.key, card])).values()];
}
