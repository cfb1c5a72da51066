import { textOf } from '../../../core/fields';

/** From the widest to the narrowest: each level narrows what the next one offers. */
export const PLACE_LEVELS = ['type', 'mainTopic', 'topic', 'subTopic'] as const;
export type PlaceLevel = (typeof PLACE_LEVELS)[number];

/** Where in the syllabus something belongs; as a filter, empty texts choose nothing. */
export type Place = Record<PlaceLevel, string>;

export const ANYWHERE: Place = { type: '', mainTopic: '', topic: '', subTopic: '' };

/** A new choice takes back those of the narrower levels. */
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

/** What filters offer: the values there are, each once, in the order of their characters. */
export const optionsOf = (values: unknown[]): string[] =>
  [...new Set(values.map(textOf).filter(Boolean))].sort();

/** What each level offers of the places at hand. Topics wait for a main topic, subtopics for a topic. */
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

/** How a type of question sets is shown. */
export const typeLabel = (type: string): string => TYPE_LABELS.get(type) ?? type;
