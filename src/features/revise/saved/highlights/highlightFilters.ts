import type { CategoryTree } from '../../../../api/shapes/auth';
import type { StudyHighlight } from '../../../../api/shapes/books';
import { displayText } from '../../../../core/displayText';
import { listOf, textOf } from '../../../../core/fields';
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

/** The titles of all exams in the syllabus; undefined until it has loaded. */
type Exams = ReadonlySet<string> | undefined;

export const examsOf = (categories: CategoryTree['categories'] | undefined): Exams =>
  categories && new Set(listOf(categories.exam).map(({ mainTopic }) => displayText(mainTopic)));

/**
 * Highlights don't have a type: only the syllabus tells exams from subjects. Until it has loaded, all are taken for what
 * is chosen, so that none is missing.
 */
const placeIn =
  (exams: Exams, chosen: Place) =>
  ({ mainTopic, topic, subTopic }: StudyHighlight): Place => ({
    type: exams ? (exams.has(displayText(mainTopic)) ? 'exam' : 'subject') : chosen.type,
    mainTopic: textOf(mainTopic),
    topic: textOf(topic),
    subTopic: textOf(subTopic),
  });

export const filterHighlights = (
  highlights: StudyHighlight[],
  { color, ...place }: Place & { color: string },
  exams: Exams,
): StudyHighlight[] => {
  const levels = PLACE_LEVELS.filter((level) => place[level] !== '');
  const placeOf = placeIn(exams, place);
  return highlights.filter((highlight) => {
    const own = placeOf(highlight);
    return (
      (!color || highlight.color === color) && levels.every((level) => own[level] === place[level])
    );
  });
};

/** The options of the filters. Chosen values are always included, so that they can be cleared. */
export function filterOptions(
  highlights: StudyHighlight[],
  filters: HighlightFilters,
  exams: Exams,
) {
  const { color, ...place } = filters;
  const ofPlace = filterHighlights(highlights, { ...place, color: '' }, exams);
  return {
    ...placeOptions([...highlights.map(placeIn(exams, filters)), filters], filters),
    color: optionsOf([...ofPlace.map((highlight) => highlight.color), color]),
  };
}

/** Colours that this version of the app doesn't know are named as the service names them. */
export const colorLabel = (color = 'yellow'): string =>
  new Map(Object.entries(COLOR_NAMES)).get(color) ?? color.charAt(0).toUpperCase() + color.slice(1);
