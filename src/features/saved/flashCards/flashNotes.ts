/*
 * Holds the filter state for saved flash cards and turns bookmark entries into what the list, a
 * study deck and the service take. placeOf reads where an entry belongs, and filterCards,
 * studyCards and bookmarkOpOf all build on it, so a card is filtered, studied and bookmarked under
 * the same place.
 */
import type { FlashCard, FlashMeta } from '../../../api/shapes/questions';
import type { BookmarkOp } from '../../../api/shapes/quiz';
import { textOf } from '../../../core/fields';
import { answerOf } from '../../../questions/flashCards';
import { ANYWHERE, hasPlaceFilter, PLACE_LEVELS, type Place } from '../placeFilters';
import type { BookmarkEntry } from '../useBookmarkedRows';

export interface FlashFilters extends Place {
  order: 'asc' | 'desc';
  showFilters: boolean;
  search: string;
}

export const DEFAULT_FILTERS: FlashFilters = {
  ...ANYWHERE,
  order: 'desc',
  showFilters: false,
  search: '',
};

/** The order and the open panel are no filters. */
export const withoutFilters = (filters: FlashFilters): FlashFilters => ({
  ...filters,
  ...ANYWHERE,
  search: '',
});

/**
 * Spaces alone are no search, in line with filterCards, where they match every card.
 */
export const hasFilter = (filters: FlashFilters): boolean =>
  hasPlaceFilter(filters) || filters.search.trim() !== '';

/**
 * A cast, not a check: nothing here proves that the question is a flash card.
 */
export const cardOf = ({ question }: BookmarkEntry) => question as FlashCard;

/**
 * An empty type becomes 'subject', so such an entry passes the filter 'subject' and fails 'exam'.
 */
export const placeOf = ({ meta }: BookmarkEntry): Place => ({
  type: textOf(meta.type) || 'subject',
  mainTopic: textOf(meta.mainTopic),
  topic: textOf(meta.topic),
  subTopic: textOf(meta.subTopic),
});

/** Keyboards and content spell some Hindi letters in two ways that look the same. */
const searchable = (text: string) => text.normalize('NFC').toLowerCase();

export function filterCards(entries: BookmarkEntry[], filters: FlashFilters): BookmarkEntry[] {
  // Only levels with a choice are compared, and they must be equal, case included.
  const levels = PLACE_LEVELS.filter((level) => filters[level] !== '');
  // The trim only decides whether there is a search at all. Outer spaces stay in the text, so 'tax
  // ' finds 'Tax rate' but not 'Taxes'.
  const wanted = filters.search.trim() && searchable(filters.search);
  return entries.filter((entry) => {
    const place = placeOf(entry);
    if (levels.some((level) => place[level] !== filters[level])) return false;
    const card = cardOf(entry);
    // One hit in the concept or the answer is enough, and an empty search is part of any text.
    return [textOf(card.concept), answerOf(card)].some((text) => searchable(text).includes(wanted));
  });
}

/** What a deck of flash cards needs: each card says itself where it belongs. */
export function studyCards(entries: BookmarkEntry[]): FlashCard[] {
  return entries.flatMap((entry) => {
    const card = cardOf(entry);
    // A card without an id is dropped, so the deck can be shorter than the list.
    if (!card._id) return [];
    const { type, mainTopic, topic, subTopic } = placeOf(entry);
    const _flashMeta: FlashMeta = {
      subTopicId: textOf(entry.meta.subTopicId),
      collectionName: textOf(entry.meta.collectionName) || mainTopic,
      mainTopic,
      topicTitle: topic,
      subTopicTitle: subTopic,
      type,
    };
    // The place goes onto a copy, so the card inside the entry keeps its shape.
    return [{ ...card, _id: String(card._id), _flashMeta }];
  });
}

/** The service flips the bookmark of this card. */
export function bookmarkOpOf(entry: BookmarkEntry, userId: string): BookmarkOp {
  const card = cardOf(entry);
  const place = placeOf(entry);
  return {
    userId,
    questionId: String(card._id),
    ...place,
    subTopicId: textOf(entry.meta.subTopicId),
    collectionName: textOf(entry.meta.collectionName) || place.mainTopic,
    itemType: 'flashcard',
    exam: textOf(card.exam),
  };
}
