import type { PlanItem, SyllabusPlan } from '../../api/shapes/study';
import { maxYMD } from '../../core/dates';
import { listOf } from '../../core/fields';
import { groupBy } from '../../core/groupBy';
import { splitDone, totalWeightOf, weightOf, type StudiedSet } from './planUnits';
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
  // Days for revision, and those after the deadline, had no chapters in the first place.
  const lastStudyDay = planDaysOf(plan).studyDays.at(-1) ?? '';
  const emptied = thinned.filter((day) => day <= lastStudyDay);
  const since = [...new Set([...itemsOn.keys(), ...emptied])]
    .filter((day) => day >= until && day < today)
    .map((day) => [day, day <= lastThinned ? null : itemsOn.get(day)!.length]);
  return { until: maxYMD(until, today), counts: { ...counts, ...Object.fromEntries(since) } };
}

/** How many chapters a day had; null when nobody knows. `left`: those that it has now. */
export function plannedCountOn({ counts }: PlannedDays, day: string, left: number): number | null {
  const { [day]: count = left } = counts;
  return count === null ? null : Math.max(count, left);
}
