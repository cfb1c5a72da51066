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
  /** How many each of those days had; null where nobody knows that any more. */
  counts: Record<string, number | null>;
}

type ItemsByDay = ReadonlyMap<string, PlanItem[]>;

/**
 * The study days that have lost chapters. A plan fills each day before it begins the next: one with
 * nothing, or with room for the first chapter of the next one, had more.
 */
function thinnedDays(plan: SyllabusPlan, itemsOn: ItemsByDay): string[] {
  const capacity = plan.dailyCapacity || 1;
  const lastDay = [...itemsOn.keys()].reduce(maxYMD, '');
  const { studyDays } = buildStudyDays(plan.startDate, lastDay, listOf(plan.offDays));
  // A chapter can take more than its day: the days behind it may make up for that.
  let load = 0;
  return studyDays.filter((day, index) => {
    load = Math.max(0, load - capacity) + totalWeightOf(itemsOn.get(day) ?? []);
    const next = itemsOn.get(studyDays[index + 1] ?? '')?.[0];
    return !itemsOn.has(day) || (next && load + weightOf(next) <= capacity);
  });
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
  // All that is open is moved at once: since the day of the first open chapter nothing was.
  const firstOpen = splitDone(items, studied).left.reduce(
    (first, { plannedDate }) => (plannedDate < first ? plannedDate : first),
    today,
  );
  const thinned = thinnedDays(plan, itemsOn).filter((day) => day >= until && day < firstOpen);
  const lastThinned = thinned.at(-1) ?? '';
  const since = [...new Set([...itemsOn.keys(), ...thinned])]
    .filter((day) => day >= until && day < today)
    .map((day) => [day, day <= lastThinned ? null : itemsOn.get(day)!.length]);
  return { until: maxYMD(until, today), counts: { ...counts, ...Object.fromEntries(since) } };
}

/** How many chapters a day had; null when nobody knows. `left`: those that it has now. */
export function plannedCountOn({ counts }: PlannedDays, day: string, left: number): number | null {
  const { [day]: count = left } = counts;
  return count && Math.max(count, left);
}
