import type { RevisionEntry } from '../../../api/shapes/study';
import { daysUntil } from '../../../core/dates';
import { displayText } from '../../../core/displayText';
import { joined } from '../../../core/fields';
import { withNoBreakSpaces } from '../../../core/withNoBreakSpaces';
import { sharedTitles, unitTitle } from '../../../syllabus/unitTitle';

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
  const shared = sharedTitles(next.map(unitTitle));
  const titles = next.map((entry) => {
    const title = unitTitle(entry);
    return shared.has(title) ? joined([displayText(entry.topic), title], ': ') : title;
  });
  const length = titles.join('').length > MAX_LETTERS ? MAX_LETTERS / titles.length : MAX_LETTERS;
  const named = next.map(({ nextRevisionAt }, index) => {
    const days = Math.max(0, daysUntil(nextRevisionAt, now));
    return `${firstWords(titles[index]!, length)} ${withNoBreakSpaces(`in ${days}d`)}`;
  });
  const more = entries.length - next.length;
  return [...named, ...(more > 0 ? [withNoBreakSpaces(`+${more} more`)] : [])].join(' · ');
}
