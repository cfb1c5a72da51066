import type { PlanItem, SyllabusPlan } from '../../api/shapes/study';
import { addDays, maxYMD } from '../../core/dates';
import { listOf } from '../../core/fields';
import { groupBy } from '../../core/groupBy';
import { splitDone, totalWeightOf, weightOf, type StudiedSet } from './planUnits';
import { buildStudyDays } from './studyDays';

/** What had been planned for the days before today, of which a plan that was laid out anew has only the rest. */
export interface PlannedDays {
  startDate: string;
  /** Of the days before it nobody knows that any more. */
  knownFrom: string;
  /** The day up to which the chapters were counted. */
  until: string;
  /** How many chapters each of those days had. */
  counts: Record<string, number>;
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
  const { startDate } = plan;
  const { knownFrom = startDate, until = startDate, counts } = noted ?? {};
  // All that is open is moved at once: since the day of the first open chapter nothing was.
  const firstOpen = splitDone(items, studied).left.reduce(
    (first, { plannedDate }) => (plannedDate < first ? plannedDate : first),
    today,
  );
  const cut = lastCutDay(plan, itemsOn, until, firstOpen);
  const since = [...itemsOn].filter(([day]) => day >= until && day < today);
  return {
    startDate,
    knownFrom: cut ? addDays(cut, 1) : knownFrom,
    until: maxYMD(until, today),
    counts: { ...counts, ...Object.fromEntries(since.map(([day, { length }]) => [day, length])) },
  };
}

/** How many chapters a day had; null when nobody knows. `left`: those that it has now. */
export const plannedCountOn = (
  { startDate, knownFrom, counts }: PlannedDays,
  day: string,
  left: number,
): number | null => (day >= startDate && day < knownFrom ? null : Math.max(counts[day] ?? 0, left));
