import type { PlanItem, SyllabusPlan } from '../../api/shapes/study';
import { maxYMD } from '../../core/dates';
import { listOf } from '../../core/fields';
import { groupBy } from '../../core/groupBy';
import { doneSince, splitDone, totalWeightOf, weightOf, type StudiedSet } from './planUnits';
import { buildStudyDays, planDaysOf } from './studyDays';

/**
 * How many chapters each past day had. The plan alone doesn't tell: when it is laid out anew, the open
 * chapters of past days move to later ones. Of a day with 3, one of them done, it then has only that one.
 */
export interface PlannedDays {
  /** The day up to which the chapters were counted. */
  until: string;
  /** How many each of those days had; null where nobody knows that any more. */
  counts: Record<string, number | null>;
}

type ItemsByDay = ReadonlyMap<string, PlanItem[]>;

/**
 * The study days from which chapters were moved away. A plan fills each day before it begins the next: if
 * Monday has room for Tuesday's first chapter, or has none at all, it had more.
 */
function thinnedDays(plan: SyllabusPlan, itemsOn: ItemsByDay): string[] {
  const capacity = plan.dailyCapacity || 1;
  const lastDay = [...itemsOn.keys()].reduce(maxYMD, '');
  const { studyDays } = buildStudyDays(plan.startDate, lastDay, listOf(plan.offDays));
  // A chapter can take more than its day: what is too much counts for the days after it.
  let load = 0;
  return studyDays.filter((day, index) => {
    load = Math.max(0, load - capacity) + totalWeightOf(itemsOn.get(day) ?? []);
    const next = itemsOn.get(studyDays[index + 1] ?? '')?.[0];
    return !itemsOn.has(day) || (next && load + weightOf(next) <= capacity);
  });
}

/**
 * The last day that had chapters when the plan was made: 100 units in 85 study days take the first 50, at 2 a
 * day. Later ones have only what was moved to them.
 */
function lastFilledDay(plan: SyllabusPlan): string {
  const { studyDays } = planDaysOf(plan);
  const weight = totalWeightOf(listOf(plan.items));
  const perDay = Math.ceil(weight / studyDays.length);
  return studyDays[Math.ceil(weight / perDay) - 1] ?? '';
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
  const { until, counts } = noted ?? { until: plan.startDate, counts: {} };
  // Laid out anew on the 10th, a plan has no open chapter before the 10th. So if the first open one is on the
  // 10th, no chapter was moved away from that day or a later one.
  const firstOpen = splitDone(items, studied).left.reduce(
    (first, { plannedDate }) => (plannedDate < first ? plannedDate : first),
    today,
  );
  const thinned = thinnedDays(plan, itemsOn).filter((day) => day >= until && day < firstOpen);
  const lastThinned = thinned.at(-1) ?? '';
  const lastFilled = thinned.length ? lastFilledDay(plan) : '';
  const emptied = thinned.filter((day) => day <= lastFilled);
  function countOn(day: string): number | null {
    const left = itemsOn.get(day) ?? [];
    const isFull = totalWeightOf(left) >= (plan.dailyCapacity || 1);
    if (day > lastThinned || isFull) return left.length;
    // Whoever has worked ahead had that day off.
    const wasFree = left.length > 0 && !doneSince(left, studied, day).length;
    return wasFree ? left.length : null;
  }
  const since = [...new Set([...itemsOn.keys(), ...emptied])]
    .filter((day) => day >= until && day < today)
    .map((day) => [day, countOn(day)]);
  return { until: maxYMD(until, today), counts: { ...counts, ...Object.fromEntries(since) } };
}

/** How many chapters a day had; null when nobody knows. `left`: those that it has now. */
export function plannedCountOn({ counts }: PlannedDays, day: string, left: number): number | null {
  const { [day]: count = left } = counts;
  return count === null ? null : Math.max(count, left);
}
