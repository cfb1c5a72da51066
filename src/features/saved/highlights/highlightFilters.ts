import type { StudyHighlight } from '../../../api/shapes/books';
import { textOf } from '../../../core/fields';
import { COLOR_NAMES } from '../../../ui/markColors';
import { ANYWHERE, hasPlaceFilter, optionsOf, placeOptions, type Place } from '../placeFilters';

export interface HighlightFilters extends Place {
  order: 'asc' | 'desc';
  color: string;
  /** Whether the panel with the places is open. */
  showFilters: boolean;
}

export const NO_FILTERS = { ...ANYWHERE, color: '' };

export const FIRST_FILTERS: HighlightFilters = { order: 'desc', showFilters: false, ...NO_FILTERS };

export const hasFilter = (filters: HighlightFilters): boolean =>
  hasPlaceFilter(filters) || filters.color !== '';

const lower = (value: unknown) => textOf(value).toLowerCase();

/** A highlight doesn't say whether its material belongs to a subject or to an exam. */
const typeOf = ({ collectionName, mainTopic }: StudyHighlight) =>
  [collectionName, mainTopic].some((title) => lower(title).includes('exam')) ? 'exam' : 'subject';

/** What the service can't filter by. */
export const isFilteredHere = ({ type, subTopic }: Place): boolean =>
  type !== '' || subTopic !== '';

export const filterHere = (highlights: StudyHighlight[], { type, subTopic }: Place) =>
  highlights.filter(
    (highlight) =>
      (!type || typeOf(highlight) === type) &&
      lower(highlight.subTopic).includes(subTopic.toLowerCase()),
  );

/** What the filters offer; what is chosen stays among it, to be taken back. */
export function filterOptions(highlights: StudyHighlight[], filters: HighlightFilters) {
  const places = highlights.map((highlight) => ({
    type: typeOf(highlight),
    mainTopic: highlight.mainTopic,
    topic: highlight.topic,
    subTopic: highlight.subTopic,
  }));
  const ofType = filterHere(highlights, { ...ANYWHERE, type: filters.type });
  return {
    ...placeOptions([...places, filters], filters),
    color: optionsOf([...ofType.map(({ color }) => color), filters.color]),
  };
}

/** The service may know colours that this version doesn't. */
export const colorLabel = (color = 'yellow'): string =>
  new Map(Object.entries(COLOR_NAMES)).get(color) ?? color.charAt(0).toUpperCase() + color.slice(1);
