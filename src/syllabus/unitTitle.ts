import { displayText } from '../core/displayText';

interface Unit {
  topic?: string | null;
  subTopic?: string | null;
}

/** What a subtopic is called on the screen, or a chapter without subtopics. */
export const unitTitle = ({ subTopic, topic }: Unit): string =>
  displayText(subTopic) || displayText(topic);

/** The names that several units have. Their rows must say more, or nobody can tell them apart. */
export function sharedTitles(names: readonly string[]): ReadonlySet<string> {
  const seen = new Set<string>();
  return new Set(names.filter((name) => seen.has(name) || !seen.add(name)));
}
