/*
 * Cuts the plan's items, sorted by planned date, into consecutive slices, one per revision day,
 * and sums up each slice with its subjects, date range and number done. The result is derived anew
 * on each call from the plan and the ticks.
 */
import type { SyllabusPlan } from '../../api/shapes/study';
import { listOf } from '../../core/fields';
import { groupBy } from '../../core/groupBy';
import { countDone, type StudiedSet } from './planUnits';
import { planDaysOf } from './studyDays';

/** Divides the whole plan, in the order of its days, over the revision days at its end. */
export function buildRevisionDays(plan: SyllabusPlan, studied: StudiedSet) {
  const { bufferDates } = planDaysOf(plan);
  // Sorts a copy, so that the plan's own array keeps its order.
  const items = [...listOf(plan.items)].sort((a, b) =>
    a.plannedDate === b.plannedDate ? 0 : a.plannedDate < b.plannedDate ? -1 : 1,
  );
  const planned = new Set(items.map(({ plannedDate }) => plannedDate));
  // Rounded up: 10 items over 4 days give 3, 3, 3 and 1, while 9 give 3, 3, 3 and an empty slice.
  // Without revision days the divisor is 0, but then no date is left to slice for.
  const size = Math.ceil(items.length / bufferDates.length);
  const slices = bufferDates
    .map((date, index) => ({ date, items: items.slice(index * size, (index + 1) * size) }))
    .filter((slice) => slice.items.length > 0);
  // `index` and `total` count only the slices with items, and the `!` on the first and last item
  // rely on that filter.
  return slices.map(({ date, items }, index) => ({
    date,
    index: index + 1,
    total: slices.length,
    items,
    subjects: [...groupBy(items, ({ mainTopic }) => mainTopic)]
      .map(([mainTopic, { length: count }]) => ({ mainTopic, count }))
      .sort((a, b) => b.count - a.count),
    coversFrom: items[0]!.plannedDate,
    coversTo: items.at(-1)!.plannedDate,
    doneCount: countDone(items, studied),
    /** A rebalance near the end also puts chapters on revision days. */
    hasChapters: planned.has(date),
  }));
}
export type RevisionDay = ReturnType<typeof buildRevisionDays>[number];

export const toReviseText = ({ items }: Pick<RevisionDay, 'items'>): string =>
  `${items.length} to revise`;
