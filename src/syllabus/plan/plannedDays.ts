import type { PlanItem, SyllabusPlan } from '../../api/shapes/study';
import { maxYMD } from '../../core/dates';
import { listOf } from '../../core/fields';
import { groupBy } from '../../core/groupBy';
import { lastDoneDay, splitDone, totalWeightOf, weightOf, type StudiedSet } from './planUnits';
import { buildStudyDays, planDaysOf } from './studyDays';

/** How many chapters each day has, or had when it passed; null where nobody knows that any more. */
export type PlannedDays = Record<string, number | null>;

export interface PlannedNote {
  counts: PlannedDays;
  /** In a note of an earlier version, which had only the days before this one. */
  until?: string;
}

type ItemsByDay = ReadonlyMap<string, PlanItem[]>;

/**
 * The study days from which chapters were moved away. A plan fills each day before it begins the next: if
 * Monday has room for Tuesday's first chapter, or has none at all, it had more.
 */
function daysThatLostChapters(plan: SyllabusPlan, itemsOn: ItemsByDay): string[] {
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
 * The days since `from` whose numbers nobody knows: the plan alone doesn't tell, as open chapters of past days move
 * to later ones when it is laid out anew. Of a day with 3, one of them done, it then has only that one.
 */
function unknownDays(
  plan: SyllabusPlan,
  itemsOn: ItemsByDay,
  studied: StudiedSet,
  from: string,
  today: string,
): string[] {
  const { done, left } = splitDone(listOf(plan.items), studied);
  // Laid out anew on the 10th, a plan has no open chapter before the 10th. So if the first open one is on the
  // 10th, no chapter was moved away from that day or a later one; nor was any once all were done.
  const movedUntil = left.length
    ? left.reduce((first, { plannedDate }) => (plannedDate < first ? plannedDate : first), today)
    : lastDoneDay(done, studied);
  const thinned = daysThatLostChapters(plan, itemsOn).filter(
    (day) => day >= from && day < movedUntil,
  );
  const lastThinned = thinned.at(-1) ?? '';
  // Days for revision, and those after the deadline, had no chapters in the first place.
  const lastStudyDay = planDaysOf(plan).studyDays.at(-1) ?? '';
  const emptied = thinned.filter((day) => day <= lastStudyDay);
  return [...itemsOn.keys(), ...emptied].filter((day) => day >= from && day <= lastThinned);
}

/**
 * By the plan as it is, for days to come; a past day keeps the number that was noted. Without a note, as on a new
 * phone, some past numbers can't be known.
 */
export function plannedDaysOf(
  plan: SyllabusPlan,
  studied: StudiedSet,
  noted: PlannedNote | null,
  today: string,
): PlannedDays {
  const itemsOn = groupBy(listOf(plan.items), ({ plannedDate }) => plannedDate);
  const counts: PlannedDays = {};
  for (const [day, { length }] of itemsOn) counts[day] = length;
  const { until = today, counts: known } = noted ?? { until: plan.startDate, counts: {} };
  if (until < today) {
    for (const day of unknownDays(plan, itemsOn, studied, until, today)) counts[day] = null;
  }
  for (const [day, count] of Object.entries(known)) {
    // Another phone may have put more on a day that this one hasn't seen.
    if (day < today) counts[day] = count === null ? null : Math.max(count, counts[day] ?? 0);
  }
  return counts;
}
