import type { RevisionEntry } from '../../../api/shapes/study';
import { daysUntil } from '../../../core/dates';
import { withNoBreakSpaces } from '../../../core/withNoBreakSpaces';

const MAX_NAMED = 3;
/** With this many letters of titles, the text fits two lines of a small phone. */
const MAX_LETTERS = 40;

/** Cuts a title after a whole word, and keeps at least one. */
function firstWords(title: string, length: number): string {
  const end = Math.max(title.lastIndexOf(' ', length), title.indexOf(' '));
  return title.length > length && end > 0 ? `${title.slice(0, end)}…` : title;
}

/** "Levies in 2d · Banks in 3d": the next revisions, and how many come after them. */
export function comingUp(entries: RevisionEntry[], now: number): string {
  const next = entries.slice(0, MAX_NAMED);
  const titles = next.map(({ subTopic, topic }) => subTopic || topic);
  const length = titles.join('').length > MAX_LETTERS ? MAX_LETTERS / titles.length : MAX_LETTERS;
  const named = next.map(({ nextRevisionAt }, index) => {
    const days = Math.max(0, daysUntil(nextRevisionAt, now));
    return `${firstWords(titles[index]!, length)} ${withNoBreakSpaces(`in ${days}d`)}`;
  });
  const more = entries.length - next.length;
  return [...named, ...(more > 0 ? [withNoBreakSpaces(`+${more} more`)] : [])].join(' · ');
}
