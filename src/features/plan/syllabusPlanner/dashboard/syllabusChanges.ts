/*
 * Turns the differences between a plan and the syllabus into short lines for the banner. An entry
 * is built for each kind of change along with its count, and those with a count of zero are
 * dropped at the end. The order of the entries is the order on the screen.
 */
import { displayText } from '../../../../core/displayText';
import { pluralize } from '../../../../core/pluralize';
import type { SyllabusDiff } from '../../../../syllabus/plan/syncPlan';
import { tints } from '../../../../ui/theme';

interface SyllabusChange {
  /**
   * The emphasised start of the line. The banner also uses it as the React key, so no two entries
   * may have the same text.
   */
  what: string;
  /** The accent colour by default. */
  tint?: string;
  /**
   * Follows `what` with nothing in between, so it has to begin with its own space.
   */
  more: string;
}

/** Describes the changes in words; kinds of change that didn't occur are left out. */
export function syllabusChanges({
  added,
  removedPending,
  renamed,
  regrown,
}: Pick<SyllabusDiff, 'added' | 'removedPending' | 'renamed' | 'regrown'>): SyllabusChange[] {
  // Duplicates go before the cut to two names; otherwise two subtopics of one subject could take
  // both places. Additions in Polity, Polity, Economy and History give "Polity, Economy".
  const subjects = [...new Set(added.map(({ mainTopic }) => displayText(mainTopic)))]
    .slice(0, 2)
    .join(', ');
  // Regrown chapters are split by direction: of five, three with `to` above `from` count as grown
  // and the other two as shrunk.
  const grown = regrown.filter(({ from, to }) => to > from);
  const shrunk = regrown.length - grown.length;
  // Texts are built even for a count of zero, where they make no sense, such as "0 new". The
  // filter below keeps them off the screen.
  const changes = [
    {
      count: added.length,
      what: `${added.length} new`,
      tint: tints.emerald,
      more: ` ${added.length > 1 ? 'subtopics' : 'subtopic'} added — ${subjects}`,
    },
    {
      count: removedPending.length,
      what: `${removedPending.length} removed`,
      tint: tints.rose,
      more: ' — no longer in the syllabus',
    },
    {
      count: renamed.length,
      what: `${renamed.length} renamed`,
      tint: tints.amber,
      more: ' — titles updated in place',
    },
    {
      count: grown.length,
      what: `${pluralize(grown.length, 'chapter')} grew`,
      more: ' — more questions added, so they need more time',
    },
    {
      count: shrunk,
      what: `${pluralize(shrunk, 'chapter')} shrank`,
      more: ' — questions removed, so they need less time',
    },
  ];
  return changes.filter(({ count }) => count > 0);
}
