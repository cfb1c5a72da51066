/*
 * Turns the entries of a level into the list to show, in three steps: filter, sort, then move the
 * pins to the front. Ticks, figures and pins can each be missing, and the step that needs them is
 * then skipped. The sorts compare rows of figures, with an empty row standing in for an entry that
 * has none.
 */
import { sortPinnedFirst } from '../../../syllabus/pins';
import { isDone } from '../../../syllabus/progress';
import type { BrowseFilterState, PerfSort } from './browseFilters';
import { rowOf, type LevelFigures } from './levelFigures';
import { engagementOfRow, type FiguresRow } from './mastery';
import type { BrowseItem } from './openLevel';
import type { OwnProgress } from './ownProgress';

const attempted = (row: FiguresRow) => row.attempted ?? 0;
/**
 * An accuracy stated for a row without attempts is ignored.
 */
const accuracy = (row: FiguresRow) => (attempted(row) > 0 ? (row.accuracy ?? 0) : 0);

const moreQuestionsFirst = (a: FiguresRow, b: FiguresRow) =>
  (b.totalQuestions ?? 0) - (a.totalQuestions ?? 0);
/**
 * Negative if just a was attempted (0 - 1), which puts it first.
 */
const unattemptedLast = (a: FiguresRow, b: FiguresRow) =>
  Number(attempted(b) > 0) - Number(attempted(a) > 0);

/**
 * A comparison that gives 0 is falsy, so || passes the tie on to the next one.
 */
const ORDERS: Record<Exclude<PerfSort, 'default'>, (a: FiguresRow, b: FiguresRow) => number> = {
  most: (a, b) => attempted(b) - attempted(a) || moreQuestionsFirst(a, b),
  least: (a, b) => attempted(a) - attempted(b) || moreQuestionsFirst(a, b),
  high: (a, b) => unattemptedLast(a, b) || accuracy(b) - accuracy(a),
  // Without the first comparison, entries with no answers would lead here with an accuracy of 0.
  low: (a, b) => unattemptedLast(a, b) || accuracy(a) - accuracy(b),
};

function sorted(items: BrowseItem[], sort: PerfSort, figures: LevelFigures | null): BrowseItem[] {
  // The given array itself is returned here; otherwise map makes a new one before sort, so the
  // caller's order is not changed. Equal rows keep their order.
  if (sort === 'default' || !figures) return items;
  return items
    .map((item) => ({ item, row: rowOf(figures, item) ?? {} }))
    .sort((a, b) => ORDERS[sort](a.row, b.row))
    .map(({ item }) => item);
}

/**
 * The entries of a level as they are shown: filtered, sorted, and the pinned ones first. Progress that
 * isn't known yet neither hides nor moves an entry.
 */
export function listedItems(
  items: BrowseItem[],
  { filter, modeFilter, perfSort }: Omit<BrowseFilterState, 'cardLens'>,
  own: OwnProgress | null,
): BrowseItem[] {
  if (!own) return items;
  const { ticked, pinned, figures } = own;
  const kept = items.filter(
    (item) =>
      (filter === 'all' || !ticked || isDone(item, ticked) === (filter === 'ticked')) &&
      (modeFilter === 'all' || !figures || engagementOfRow(rowOf(figures, item)) === modeFilter),
  );
  const inOrder = sorted(kept, perfSort, figures);
  // Pinning must follow the sort, which would otherwise scatter the pins again.
  return pinned ? sortPinnedFirst(inOrder, ({ key }) => key, pinned) : inOrder;
}
