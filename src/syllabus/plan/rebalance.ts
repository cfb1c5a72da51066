import type { PlanItem, SyllabusPlan } from '../../api/shapes/study';
import { addDays, localDateKey } from '../../core/dates';
import { listOf } from '../../core/fields';
import { assignDates, orderBacklog, spreadEvenly } from './generatePlan';
import { ownMarkOf, splitDone, tickedToday, totalWeightOf, type StudiedSet } from './planUnits';
import { daysToFill } from './studyDays';

/**
 * The capacity left today: of 3, one chapter done leaves 2, whichever day it was planned for. 0 once
 * today's chapters are done, or if today has none and nothing is late.
 */
export function capacityLeftToday(
  plan: SyllabusPlan,
  studied: StudiedSet,
  today: string,
  { done, left } = splitDone(listOf(plan.items), studied),
): number {
  const isForToday = ({ plannedDate }: PlanItem) => plannedDate === today;
  const isLate = ({ plannedDate }: PlanItem) => plannedDate < today;
  if (!left.some(isForToday) && (done.some(isForToday) || !left.some(isLate))) return 0;
  // A tick of a whole subject or chapter may mark it as known already: that isn't today's work.
  const work = tickedToday(done, studied, today).filter(
    ({ unit, tick }) => tick.level === ownMarkOf(unit).level,
  );
  return Math.max(0, (plan.dailyCapacity || 1) - totalWeightOf(work.map(({ unit }) => unit)));
}

/**
 * Plans the unfinished items over the remaining days, in their order if it is that of the plan's mode. The daily
 * capacity is raised if necessary, never lowered. After the deadline, everything unfinished is due today.
 *
 * `isEven` gives all days the same load, where otherwise the last ones may stay empty.
 */
export function scheduleUnfinished(
  plan: SyllabusPlan,
  studied: StudiedSet,
  done: PlanItem[],
  left: PlanItem[],
  today: string,
  isEven = false,
) {
  const unfinished = orderBacklog(left, { ...plan, keepsOrder: true });
  const room = capacityLeftToday(plan, studied, today);
  const later = room ? [] : daysToFill(plan, addDays(today, 1));
  // On the last day everything unfinished is due, however much was done already.
  const days = later.length ? later : daysToFill(plan, today);
  const weight = totalWeightOf(unfinished);
  if (!days.length) {
    const dueToday = unfinished.map((item) => ({ ...item, plannedDate: today }));
    return {
      items: [...done, ...dueToday],
      capacity: plan.dailyCapacity,
      capacityRaised: false,
      requiredPerDay: weight,
    };
  }
  const currentCapacity = plan.dailyCapacity || 1;
  const taken = room && days[0] === today ? currentCapacity - room : 0;
  const capacity = Math.max(currentCapacity, Math.ceil((taken + weight) / days.length));
  const planned = isEven
    ? spreadEvenly(unfinished, days, taken)
    : assignDates(unfinished, days, capacity, taken);
  return {
    items: [...done, ...planned],
    capacity,
    capacityRaised: capacity > currentCapacity,
    requiredPerDay: weight / days.length,
  };
}

/** Reschedules the unfinished items from today on. */
export function rebalancePlan(
  plan: SyllabusPlan,
  studied: StudiedSet,
  today: string = localDateKey(),
) {
  const { done, left } = splitDone(listOf(plan.items), studied);
  return scheduleUnfinished(plan, studied, done, left, today);
}

/**
 * Reschedules the unfinished items up to a new deadline, at the daily load which that one needs. At the former load,
 * whoever did what is needed would be behind every morning.
 */
export function extendPlan(
  plan: SyllabusPlan,
  endDate: string,
  studied: StudiedSet,
  today: string,
) {
  const { done, left } = splitDone(listOf(plan.items), studied);
  const { length } = daysToFill({ ...plan, endDate }, today);
  const dailyCapacity = length ? Math.ceil(totalWeightOf(left) / length) : plan.dailyCapacity;
  return scheduleUnfinished({ ...plan, endDate, dailyCapacity }, studied, done, left, today, true);
}
