import type { FlashCard, FlashMeta } from '../../../../api/shapes/questions';
import type { BookmarkOp } from '../../../../api/shapes/quiz';
import { textOf } from '../../../../core/fields';
import { flipOf } from '../../../../questions/cardPlace';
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

/** The order and the open panel are no filters. */
export const withoutFilters = (filters: FlashFilters): FlashFilters => ({
  ...filters,
  ...ANYWHERE,
  search: '',
});

export const hasFilter = (filters: FlashFilters): boolean =>
  hasPlaceFilter(filters) || filters.search.trim() !== '';

export const cardOf = ({ question }: BookmarkEntry) => question as FlashCard;

export const placeOf = ({ meta }: BookmarkEntry): Place => ({
  type: textOf(meta.type) || 'subject',
  mainTopic: textOf(meta.mainTopic),
  topic: textOf(meta.topic),
  subTopic: textOf(meta.subTopic),
});

/** Keyboards and content spell some Hindi letters in two ways that look the same. */
const searchable = (text: string) => text.normalize('NFC').toLowerCase();

export function filterCards(entries: BookmarkEntry[], filters: FlashFilters): BookmarkEntry[] {
  const levels = PLACE_LEVELS.filter((level) => filters[level] !== '');
  const wanted = filters.search.trim() && searchable(filters.search);
  return entries.filter((entry) => {
    const place = placeOf(entry);
    if (levels.some((level) => place[level] !== filters[level])) return false;
    const card = cardOf(entry);
    return [textOf(card.concept), answerOf(card)].some((text) => searchable(text).includes(wanted));
  });
}

/** A card that says itself where it belongs. */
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
  };
  return { ...card, _id: String(card._id), _flashMeta };
}

/** What a deck of flash cards needs. */
export const studyCards = (entries: BookmarkEntry[]): FlashCard[] =>
  entries.filter((entry) => cardOf(entry)._id).map(studyCard);

/** The service flips the bookmark of this card. */
export const bookmarkOpOf = (entry: BookmarkEntry, userId: string): BookmarkOp => ({
  ...flipOf(studyCard(entry), {}, userId),
  exam: textOf(cardOf(entry).exam),
});
