import type { PlanItem, SyllabusPlan } from '../../api/shapes/study';
import { addDays, localDateKey } from '../../core/dates';
import { listOf } from '../../core/fields';
import { assignDates } from './generatePlan';
import { ownMarkOf, splitDone, tickedToday, totalWeightOf, type StudiedSet } from './planUnits';
import { daysToFill } from './studyDays';

/**
 * What is left of today's load: of 3, one chapter done leaves 2, whichever day it was planned for. Nothing is left
 * once today's list is done, or if there was none and nothing is late either.
 */
export function roomToday(
  plan: SyllabusPlan,
  studied: StudiedSet,
  today: string,
  { done, left } = splitDone(listOf(plan.items), studied),
): number {
  const isForToday = ({ plannedDate }: PlanItem) => plannedDate === today;
  const isLate = ({ plannedDate }: PlanItem) => plannedDate < today;
  if (!left.some(isForToday) && (done.some(isForToday) || !left.some(isLate))) return 0;
  // A whole subject or chapter may be ticked as known: that is no work of today's.
  const work = tickedToday(done, studied, today).filter(
    ({ unit, tick }) => tick.level === ownMarkOf(unit).level,
  );
  return Math.max(0, (plan.dailyCapacity || 1) - totalWeightOf(work.map(({ unit }) => unit)));
}

/**
 * Lays unfinished items over the days that are left, behind what is done. The daily load is raised
 * where it must be, never lowered. After the deadline all that is left is for today.
 */
export function spread(
  plan: SyllabusPlan,
  studied: StudiedSet,
  done: PlanItem[],
  unfinished: PlanItem[],
  today: string,
) {
  const room = roomToday(plan, studied, today);
  const later = room ? [] : daysToFill(plan, addDays(today, 1));
  // The last day takes all that is left, whatever was done on it.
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
  const held = plan.dailyCapacity || 1;
  const taken = room && days[0] === today ? held - room : 0;
  const capacity = Math.max(held, Math.ceil((taken + weight) / days.length));
  return {
    items: [...done, ...assignDates(unfinished, days, capacity, taken)],
    capacity,
    capacityRaised: capacity > held,
    requiredPerDay: weight / days.length,
  };
}

/** Lays what is unfinished out again, from today and in its order. */
export function rebalancePlan(
  plan: SyllabusPlan,
  studied: StudiedSet,
  today: string = localDateKey(),
) {
  const { done, left } = splitDone(listOf(plan.items), studied);
  return spread(plan, studied, done, left, today);
}
