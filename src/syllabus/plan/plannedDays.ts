import type { PlanItem, SyllabusPlan } from '../../api/shapes/study';
import { maxYMD } from '../../core/dates';
import { listOf } from '../../core/fields';
import { groupBy } from '../../core/groupBy';
import { splitDone, totalWeightOf, weightOf, type StudiedSet } from './planUnits';
import { buildStudyDays } from './studyDays';

/** What the days before today had, of which a plan that was laid out anew keeps only what was done. */
export interface PlannedDays {
  /** The day up to which the chapters were counted. */
  until: string;
  /** How many each of those days had. */
  counts: Record<string, number>;
  /** The first and the last day of which nobody knows that any more. */
  unknown: [string, string] | null;
}

type ItemsByDay = ReadonlyMap<string, PlanItem[]>;

/**
 * The last day that lost chapters since `from`, be it to another phone; empty when there is none. A plan
 * fills each study day before it begins the next: one with room for the next one's first chapter had more.
 */
function lastCutDay(plan: SyllabusPlan, itemsOn: ItemsByDay, from: string, until: string): string {
  const lastDay = [...itemsOn.keys()].reduce(maxYMD, '');
  const { studyDays } = buildStudyDays(from, lastDay, listOf(plan.offDays));
  // A chapter that takes more than a day leaves less for the days behind it.
  let [cut, tooMuch] = ['', 0];
  for (const [index, day] of studyDays.entries()) {
    if (day >= until) break;
    const load = totalWeightOf(itemsOn.get(day) ?? []);
    const next = itemsOn.get(studyDays[index + 1] ?? '') ?? [];
    const most = Math.min(plan.dailyCapacity || 1, totalWeightOf(next));
    if (!load || (next[0] && tooMuch + load + weightOf(next[0]) <= most)) cut = day;
    tooMuch = Math.max(0, tooMuch + load - (plan.dailyCapacity || 1));
  }
  return cut;
}

/** Goes on from what was noted before the plan was last laid out anew on this phone, if it was. */
export function plannedDaysOf(
  plan: SyllabusPlan,
  studied: StudiedSet,
  noted: PlannedDays | null,
  today: string,
): PlannedDays {
  const items = listOf(plan.items);
  const itemsOn = groupBy(items, ({ plannedDate }) => plannedDate);
  const { until, counts, unknown } = noted ?? { until: plan.startDate, counts: {}, unknown: null };
  // All that is open is moved at once: since the day of the first open chapter nothing was.
  const firstOpen = splitDone(items, studied).left.reduce(
    (first, { plannedDate }) => (plannedDate < first ? plannedDate : first),
    today,
  );
  const cut = lastCutDay(plan, itemsOn, until, firstOpen);
  const since = [...itemsOn].filter(([day]) => day >= until && day < today);
  return {
    until: maxYMD(until, today),
    counts: { ...counts, ...Object.fromEntries(since.map(([day, { length }]) => [day, length])) },
    unknown: cut ? [unknown?.[0] ?? until, cut] : unknown,
  };
}

/** How many chapters a day had; null when nobody knows. `left`: those that it has now. */
export const plannedCountOn = (
  { counts, unknown }: PlannedDays,
  day: string,
  left: number,
): number | null =>
  unknown && day >= unknown[0] && day <= unknown[1] ? null : Math.max(counts[day] ?? 0, left);
