import type { PlanItem, SyllabusPlan } from '../../api/shapes/study';
import { addDays, daysBetween, localDateKey, maxYMD } from '../../core/dates';
import { listOf } from '../../core/fields';
import { groupBy } from '../../core/groupBy';
import { percentDone } from '../../core/percent';
import { countDone, splitDone, subjectKeyOf, totalWeightOf, type StudiedSet } from './planUnits';
import { capacityLeftToday } from './rebalance';
import { daysToFill, studyDaysLeft } from './studyDays';

const lastDayOf = (items: PlanItem[]): string =>
  items.reduce((last, { plannedDate }) => maxYMD(last, plannedDate), '');

/** How far the plan is, and what the rest of it requires. */
export function computePlanStats(
  plan: SyllabusPlan,
  studied: StudiedSet,
  today: string = localDateKey(),
) {
  const items = listOf(plan.items);
  const split = splitDone(items, studied);
  const { done, left: pending } = split;
  const overdueItems = pending.filter(({ plannedDate }) => plannedDate < today);
  const todayItems = pending.filter(({ plannedDate }) => plannedDate === today);

  const totalWeight = totalWeightOf(items);
  const doneWeight = totalWeightOf(done);
  const remainingWeight = totalWeight - doneWeight;
  const behindWeight = totalWeightOf(overdueItems);
  const dueUnits = items.filter(({ plannedDate }) => plannedDate <= today).length;
  // One late chapter makes the user 1 behind, however many chapters of later days are done.
  const lead = -overdueItems.length || Math.max(0, done.length - dueUnits);
  const isTodayFull = capacityLeftToday(plan, studied, today, split) === 0;
  const daysLeft = studyDaysLeft(plan, today).length;
  // As in a rebalance, a finished today doesn't count any more, unless it is the last study day.
  const laterDays = isTodayFull ? studyDaysLeft(plan, addDays(today, 1)).length : 0;
  const remainingStudyDays = laterDays || daysLeft;
  // Chapters aren't split, so some days exceed the capacity: while nothing is late, the rest still fits.
  const canRebalance = daysToFill(plan, today).length > 0;
  const isOnSchedule = !behindWeight && canRebalance;
  return {
    today,
    totalUnits: items.length,
    doneUnits: done.length,
    remainingUnits: pending.length,
    remainingWeight,
    percent: percentDone(doneWeight, totalWeight),
    /** How many chapters the user is ahead of the plan; negative when some are late. */
    lead,
    status: lead < 0 ? ('behind' as const) : lead ? ('ahead' as const) : ('on-track' as const),
    behindWeight,
    todayItems,
    overdueItems,
    /** Of what is left; empty when nothing is. */
    lastPlannedDay: lastDayOf(pending),
    remainingStudyDays,
    /** False if no day is left before the deadline: a rebalance would put everything on today. */
    canRebalance,
    daysToDeadline: daysBetween(today, plan.endDate),
    requiredPerDay: remainingStudyDays ? remainingWeight / remainingStudyDays : remainingWeight,
    /** Today counts in full: otherwise finishing its one light chapter could make the plan infeasible. */
    infeasible: !isOnSchedule && remainingWeight > (plan.dailyCapacity || 1) * daysLeft,
  };
}
export type PlanStats = ReturnType<typeof computePlanStats>;

/** The items by day, the earliest first. */
export function groupByDate(items: PlanItem[], studied?: StudiedSet) {
  return [...groupBy(listOf(items), ({ plannedDate }) => plannedDate)]
    .sort(([a], [b]) => (a < b ? -1 : 1))
    .map(([date, group]) => {
      const doneCount = studied ? countDone(group, studied) : 0;
      return {
        date,
        items: group,
        weight: totalWeightOf(group),
        doneCount,
        allDone: doneCount === group.length,
      };
    });
}

export function subjectBreakdown({ items }: Pick<SyllabusPlan, 'items'>, studied: StudiedSet) {
  return [...groupBy(listOf(items), subjectKeyOf)].map(([key, group]) => {
    const done = countDone(group, studied);
    return {
      key,
      mainTopic: group[0]!.mainTopic,
      total: group.length,
      done,
      lastDate: lastDayOf(group),
      percent: percentDone(done, group.length),
    };
  });
}
