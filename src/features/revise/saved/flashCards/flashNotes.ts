/*
 * Filters bookmarked flash cards by place and search text, and converts them to the shapes that
 * Flash Study and the bookmark request need. `placeOf` and `cardOf` read the loosely typed entry
 * in one spot, so filtering and conversion agree on its place and its card.
 */
import type { FlashCard, FlashMeta } from '../../../../api/shapes/questions';
import type { BookmarkOp } from '../../../../api/shapes/quiz';
import { displayText } from '../../../../core/displayText';
import { textOf } from '../../../../core/fields';
import { searchQuery, searchText } from '../../../../core/searchText';
import { createCardBookmarkOp } from '../../../../questions/cardPlace';
import { answerOf } from '../../../../questions/flashCards';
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

/** Clears the filters, but keeps the order and the open panel. */
export const withoutFilters = (filters: FlashFilters): FlashFilters => ({
  ...filters,
  ...ANYWHERE,
  search: '',
});

/**
 * The order and the open panel don't count, as neither hides a card. Nor does a search of spaces,
 * which finds everything.
 */
export const hasFilter = (filters: FlashFilters): boolean =>
  hasPlaceFilter(filters) || filters.search.trim() !== '';

/**
 * The cast checks nothing at run time, so fields such as `_id` can still be missing.
 */
export const cardOf = ({ question }: BookmarkEntry) => question as FlashCard;

/**
 * A bookmark without a type counts as "subject", so the filter for that type finds it too.
 */
export const placeOf = ({ meta }: BookmarkEntry): Place => ({
  type: textOf(meta.type) || 'subject',
  mainTopic: textOf(meta.mainTopic),
  topic: textOf(meta.topic),
  subTopic: textOf(meta.subTopic),
});

export function filterCards(entries: BookmarkEntry[], filters: FlashFilters): BookmarkEntry[] {
  // An empty level sets no condition. The remaining ones must all match: type "exam" with main
  // topic "Polity" rejects an exam card from "Economy".
  const levels = PLACE_LEVELS.filter((level) => filters[level] !== '');
  const wanted = searchQuery(filters.search);
  return entries.filter((entry) => {
    const place = placeOf(entry);
    if (levels.some((level) => place[level] !== filters[level])) return false;
    const card = cardOf(entry);
    // The concept and the answer are searched separately, so a phrase can't match across the end
    // of one and the start of the other.
    return [displayText(card.concept), answerOf(card)].some((text) =>
      searchText(text).includes(wanted),
    );
  });
}

/** Adds the card's place in the syllabus, which a mixed deck can't know. */
function studyCard(entry: BookmarkEntry): FlashCard {
  const card = cardOf(entry);
  const { type, mainTopic, topic, subTopic } = placeOf(entry);
  const _flashMeta: FlashMeta = {
    subTopicId: textOf(entry.meta.subTopicId),
    collectionName: textOf(entry.meta.collectionName) || mainTopic,
    mainTopic,
    topicTitle: topic,
    subTopicTitle: subTopic,
    type,
    note: entry.note,
  };
  // `_id` and `_flashMeta` come after the spread so that they replace the card's own values.
  return { ...card, _id: String(card._id), _flashMeta };
}

/** The entries as cards for Flash Study. */
export const studyCards = (entries: BookmarkEntry[]): FlashCard[] =>
  entries.filter((entry) => cardOf(entry)._id).map(studyCard);

/** The change that flips the bookmark of a card. */
export const bookmarkOpOf = (entry: BookmarkEntry, userId: string): BookmarkOp => ({
  ...createCardBookmarkOp(studyCard(entry), {}, userId),
  exam: textOf(cardOf(entry).exam),
});
