import type { RevisionEntry } from '../../../api/shapes/study';
import { daysUntil } from '../../../core/dates';
import { unbroken } from '../../../core/unbroken';

const NAMED = 3;
/** So many letters of titles leave room for the days, in two lines of a small phone. */
const ROOM = 40;

/** Whole words, and at least one. */
function firstWords(title: string, length: number): string {
  const end = Math.max(title.lastIndexOf(' ', length), title.indexOf(' '));
  return title.length > length && end > 0 ? `${title.slice(0, end)}…` : title;
}

/** "Levies in 2d · Banks in 3d": the next revisions, and how many come after them. */
export function comingUp(entries: RevisionEntry[], now: number): string {
  const next = entries.slice(0, NAMED);
  const titles = next.map(({ subTopic, topic }) => subTopic || topic);
  const length = titles.join('').length > ROOM ? ROOM / titles.length : ROOM;
  const named = next.map(({ nextRevisionAt }, index) => {
    const days = Math.max(0, daysUntil(nextRevisionAt, now));
    return `${firstWords(titles[index]!, length)} ${unbroken(`in ${days}d`)}`;
  });
  const more = entries.length - next.length;
  return [...named, ...(more > 0 ? [unbroken(`+${more} more`)] : [])].join(' · ');
}
