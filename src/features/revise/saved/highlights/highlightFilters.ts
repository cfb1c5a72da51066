import type { StudyHighlight } from '../../../../api/shapes/books';
import { textOf } from '../../../../core/fields';
import { COLOR_NAMES } from '../../../../ui/markColors';
import {
  ANYWHERE,
  hasPlaceFilter,
  optionsOf,
  PLACE_LEVELS,
  placeOptions,
  type Place,
} from '../placeFilters';

export interface HighlightFilters extends Place {
  order: 'asc' | 'desc';
  color: string;
  /** Whether the filter panel is open. */
  showFilters: boolean;
}

export const NO_FILTERS = { ...ANYWHERE, color: '' };

export const FIRST_FILTERS: HighlightFilters = { order: 'desc', showFilters: false, ...NO_FILTERS };

export const hasFilter = (filters: HighlightFilters): boolean =>
  hasPlaceFilter(filters) || filters.color !== '';

const lower = (value: unknown) => textOf(value).toLowerCase();

/** Guessed from the titles: highlights don't have a type. */
const typeOf = ({ collectionName, mainTopic }: StudyHighlight) =>
  [collectionName, mainTopic].some((title) => lower(title).includes('exam')) ? 'exam' : 'subject';

const placeOf = (highlight: StudyHighlight): Place => ({
  type: typeOf(highlight),
  mainTopic: textOf(highlight.mainTopic),
  topic: textOf(highlight.topic),
  subTopic: textOf(highlight.subTopic),
});

export const filterHighlights = (
  highlights: StudyHighlight[],
  { color, ...place }: Place & { color: string },
): StudyHighlight[] => {
  const levels = PLACE_LEVELS.filter((level) => place[level] !== '');
  return highlights.filter((highlight) => {
    const own = placeOf(highlight);
    return (
      (!color || highlight.color === color) && levels.every((level) => own[level] === place[level])
    );
  });
};

/** The options of the filters. Chosen values are always included, so that they can be cleared. */
export function filterOptions(highlights: StudyHighlight[], filters: HighlightFilters) {
  const { color, ...place } = filters;
  const ofPlace = filterHighlights(highlights, { ...place, color: '' });
  return {
    ...placeOptions([...highlights.map(placeOf), filters], filters),
    color: optionsOf([...ofPlace.map((highlight) => highlight.color), color]),
  };
}

/** Colours that this version of the app doesn't know are named as the service names them. */
export const colorLabel = (color = 'yellow'): string =>
  new Map(Object.entries(COLOR_NAMES)).get(color) ?? color.charAt(0).toUpperCase() + color.slice(1);
