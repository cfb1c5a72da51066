import type { PlanItem, SyllabusPlan } from '../../api/shapes/study';
import { maxYMD } from '../../core/dates';
import { listOf } from '../../core/fields';
import { groupBy } from '../../core/groupBy';
import { lastDoneDay, splitDone, totalWeightOf, weightOf, type StudiedSet } from './planUnits';
import { buildStudyDays, planDaysOf } from './studyDays';

/** How many chapters each day has, or had when it passed; null if that is no longer known. */
export type PlannedDays = Record<string, number | null>;

type ItemsByDay = ReadonlyMap<string, PlanItem[]>;

/**
 * The study days from which chapters were moved away. A plan fills each day before it begins the next:
 * if Monday is empty, or has room for Tuesday's first chapter, it once had more.
 */
function daysThatLostChapters(plan: SyllabusPlan, itemsOn: ItemsByDay): string[] {
  const capacity = plan.dailyCapacity || 1;
  const lastDay = [...itemsOn.keys()].reduce(maxYMD, '');
  const { studyDays } = buildStudyDays(plan.startDate, lastDay, listOf(plan.offDays));
  // A heavy chapter can exceed its day: the excess counts towards the following days.
  let load = 0;
  return studyDays.filter((day, index) => {
    load = Math.max(0, load - capacity) + totalWeightOf(itemsOn.get(day) ?? []);
    const next = itemsOn.get(studyDays[index + 1] ?? '')?.[0];
    return !itemsOn.has(day) || (next && load + weightOf(next) <= capacity);
  });
}

/**
 * The days before `today` whose original number of chapters is unknown. A rebalance moves the unfinished
 * chapters of past days to later ones: a day that had 3, one of them done, then has only that one.
 */
function unknownDays(
  plan: SyllabusPlan,
  itemsOn: ItemsByDay,
  studied: StudiedSet,
  today: string,
): string[] {
  const { done, left } = splitDone(listOf(plan.items), studied);
  // A rebalance on the 10th leaves no unfinished chapter before the 10th. So if the first unfinished one is on
  // the 10th, no chapter was moved away from that day or a later one. If all are done, none was moved after the
  // last tick.
  const movedUntil = left.length
    ? left.reduce((first, { plannedDate }) => (plannedDate < first ? plannedDate : first), today)
    : lastDoneDay(done, studied);
  const reducedDays = daysThatLostChapters(plan, itemsOn).filter((day) => day < movedUntil);
  const lastReduced = reducedDays.at(-1) ?? '';
  // Revision days and days after the deadline never had chapters.
  const lastStudyDay = planDaysOf(plan).studyDays.at(-1) ?? '';
  const emptied = reducedDays.filter((day) => day <= lastStudyDay);
  return [...itemsOn.keys(), ...emptied].filter((day) => day <= lastReduced);
}

/**
 * Counts coming days by the plan as it is; a past day keeps the number that was saved. Without saved
 * numbers, as on a new phone, those of some past days are unknown.
 */
export function plannedDaysOf(
  plan: SyllabusPlan,
  studied: StudiedSet,
  saved: PlannedDays | null,
  today: string,
): PlannedDays {
  const itemsOn = groupBy(listOf(plan.items), ({ plannedDate }) => plannedDate);
  const counts: PlannedDays = {};
  for (const [day, { length }] of itemsOn) counts[day] = length;
  if (!saved) for (const day of unknownDays(plan, itemsOn, studied, today)) counts[day] = null;
  for (const [day, count] of Object.entries(saved ?? {})) {
    // Another phone may have planned more for the day than this one has saved.
    if (day < today) counts[day] = count === null ? null : Math.max(count, counts[day] ?? 0);
  }
  return counts;
}
