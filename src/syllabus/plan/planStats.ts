import type { PlanItem, SyllabusPlan } from '../../api/shapes/study';
import { addDays, daysBetween, localDateKey } from '../../core/dates';
import { listOf } from '../../core/fields';
import { groupBy } from '../../core/groupBy';
import { percentOf } from '../../core/percent';
import { countDone, splitDone, subjectKeyOf, totalWeightOf, type StudiedSet } from './planUnits';
import { roomToday } from './rebalance';
import { daysToFill, studyDaysLeft } from './studyDays';

/** How far the plan is, and what it asks for from here on. */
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
  // With one chapter late the user is 1 behind, however many of later days are done.
  const lead = -overdueItems.length || Math.max(0, done.length - dueUnits);
  const isTodayFull = roomToday(plan, studied, today, split) === 0;
  const daysLeft = studyDaysLeft(plan, today).length;
  // As a rebalance lays them out: the last day counts to its end.
  const laterDays = isTodayFull ? studyDaysLeft(plan, addDays(today, 1)).length : 0;
  const remainingStudyDays = laterDays || daysLeft;
  // As no chapter is split, some days take more than the capacity: while nothing is late, the rest still fits.
  const isKept = !behindWeight && daysToFill(plan, today).length > 0;
  return {
    today,
    totalUnits: items.length,
    doneUnits: done.length,
    remainingUnits: pending.length,
    remainingWeight,
    percent: percentOf(doneWeight, totalWeight),
    /** How many chapters the user is ahead of the plan; negative for those that are late. */
    lead,
    status: lead < 0 ? ('behind' as const) : lead ? ('ahead' as const) : ('on-track' as const),
    behindWeight,
    todayItems,
    overdueItems,
    remainingStudyDays,
    daysToDeadline: daysBetween(today, plan.endDate),
    requiredPerDay: remainingStudyDays ? remainingWeight / remainingStudyDays : remainingWeight,
    /** With the whole of today: a light chapter done on it takes no room away. */
    infeasible: !isKept && remainingWeight > (plan.dailyCapacity || 1) * daysLeft,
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
      lastDate: group.reduce(
        (last, { plannedDate }) => (plannedDate > last ? plannedDate : last),
        '',
      ),
      percent: percentOf(done, group.length),
    };
  });
}
