/*
 * Condenses the entries of a level into numbers for its filters and its legend: ticked or not,
 * tested or practised, and per band of a lens. Ticks and figures come from separate parts of the
 * user's progress, so one count can be known while another is still null.
 */
import { percentOf } from '../../../core/percent';
import { isDone } from '../../../syllabus/progress';
import type { BrowseFilterState } from './browseFilters';
import { masteryOf } from './itemMastery';
import { summarizeLens, type BandCounts, type CardLens } from './lenses';
import { rowOf, type LevelFigures } from './levelFigures';
import { engagementOfRow, type Engagement } from './mastery';
import type { BrowseItem } from './openLevel';
import type { OwnProgress } from './ownProgress';

// Counts over all entries of the open level, whether the filters hide them or not. Null until known.

type ProgressCounts = Record<BrowseFilterState['filter'], number>;
type StatusCounts = Record<'all' | Engagement, number>;

export function progressCounts(
  items: BrowseItem[],
  own: OwnProgress | null,
): ProgressCounts | null {
  if (!own?.ticked) return null;
  const all = items.length;
  const ticked = items.filter((item) => isDone(item, own.ticked!)).length;
  // Unticked is the remainder, so the two numbers add up to the total.
  return { all, ticked, unticked: all - ticked };
}

export const donePercent = (counts: ProgressCounts | null): number | null =>
  counts && percentOf(counts.ticked, counts.all);

export function statusCounts(
  items: BrowseItem[],
  figures: LevelFigures | null,
): StatusCounts | null {
  if (!figures) return null;
  const counts: StatusCounts = { all: items.length, tested: 0, practice: 0, untouched: 0 };
  // An entry without a row counts as untouched. The keys must start at 0 above, as this line adds
  // to them.
  for (const item of items) counts[engagementOfRow(rowOf(figures, item))] += 1;
  return counts;
}

/** Null under the mastery lens: there, each card says its own state. */
export function bandCounts(
  items: BrowseItem[],
  own: OwnProgress | null,
  lens: CardLens,
  now: number,
): BandCounts | null {
  // An empty level gives null too, not a set of zero bands.
  if (lens === 'mastery' || !own?.figures || !items.length) return null;
  // The ticks can still be null when the figures are known; entries then count as not studied.
  const { figures, ticked } = own;
  const masteries = items.map((item) =>
    masteryOf(item, rowOf(figures, item), {
      isStudied: ticked !== null && isDone(item, ticked),
      now,
    }),
  );
  return summarizeLens(lens, masteries);
}
