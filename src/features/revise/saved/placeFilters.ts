import { textOf } from '../../../core/fields';

/** From the widest to the narrowest level: each choice limits the options of the next one. */
export const PLACE_LEVELS = ['type', 'mainTopic', 'topic', 'subTopic'] as const;
export type PlaceLevel = (typeof PLACE_LEVELS)[number];

/** A place in the syllabus. In a filter, an empty text matches everything. */
export type Place = Record<PlaceLevel, string>;

export const ANYWHERE: Place = { type: '', mainTopic: '', topic: '', subTopic: '' };

/** Chooses a value, and clears the narrower levels. */
export function choosePlace<Filters extends Place>(
  filters: Filters,
  level: PlaceLevel,
  value: string,
): Filters {
  const narrower = PLACE_LEVELS.slice(PLACE_LEVELS.indexOf(level) + 1);
  return { ...filters, ...Object.fromEntries(narrower.map((name) => [name, ''])), [level]: value };
}

export const hasPlaceFilter = (filters: Place): boolean =>
  PLACE_LEVELS.some((level) => filters[level] !== '');

/** The distinct values, sorted. */
export const optionsOf = (values: unknown[]): string[] =>
  [...new Set(values.map(textOf).filter(Boolean))].sort();

/** The options of each level. Topics need a chosen main topic, subtopics a chosen topic. */
export function placeOptions(places: Place[], chosen: Place): Record<PlaceLevel, string[]> {
  const { type, mainTopic, topic } = chosen;
  const ofType = places.filter((place) => !type || place.type === type);
  const ofMain = mainTopic ? ofType.filter((place) => place.mainTopic === mainTopic) : [];
  const ofTopic = topic ? ofMain.filter((place) => place.topic === topic) : [];
  return {
    type: optionsOf(places.map((place) => place.type)),
    mainTopic: optionsOf(ofType.map((place) => place.mainTopic)),
    topic: optionsOf(ofMain.map((place) => place.topic)),
    subTopic: optionsOf(ofTopic.map((place) => place.subTopic)),
  };
}

const TYPE_LABELS = new Map([
  ['subject', 'Subject'],
  ['exam', 'Exam'],
]);

/** The label of a type. Unknown types are shown as they are. */
export const typeLabel = (type: string): string => TYPE_LABELS.get(type) ?? type;
