import type { PlanItem, SyllabusPlan } from '../../api/shapes/study';
import { addDays, localDateKey } from '../../core/dates';
import { listOf } from '../../core/fields';
import { assignDates } from './generatePlan';
import { doneSince, splitDone, totalWeightOf, weightOf, type StudiedSet } from './planUnits';
import { daysToFill } from './studyDays';

/**
 * What was studied today, of whichever day's chapters, takes up its room: of a load of 3, one done leaves 2.
 * Once today's own chapters are done, so is today, however light they were. Null while nothing was studied.
 */
export function roomToday(
  plan: SyllabusPlan,
  studied: StudiedSet,
  today: string,
  { done, left } = splitDone(listOf(plan.items), studied),
): number | null {
  const worked = totalWeightOf(doneSince(done, studied, today));
  if (!worked) return null;
  const hasMore = left.some(({ plannedDate }) => plannedDate === today);
  return hasMore ? Math.max(0, (plan.dailyCapacity || 1) - worked) : 0;
}

function firstThatFit(items: PlanItem[], room: number): PlanItem[] {
  let load = 0;
  const next = items.findIndex((item) => (load += weightOf(item)) > room);
  return next < 0 ? items : items.slice(0, next);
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
  const days = daysToFill(plan, today);
  const weight = totalWeightOf(unfinished);
  const onToday = (items: PlanItem[]) => items.map((item) => ({ ...item, plannedDate: today }));
  if (!days.length) {
    return {
      items: [...done, ...onToday(unfinished)],
      capacity: plan.dailyCapacity,
      capacityRaised: false,
      requiredPerDay: weight,
    };
  }
  const room = roomToday(plan, studied, today);
  const later = room === null ? [] : daysToFill(plan, addDays(today, 1));
  // The last day takes all that is left, whatever was done on it.
  const forToday = room && later.length ? firstThatFit(unfinished, room) : [];
  const rest = unfinished.slice(forToday.length);
  const free = later.length ? later : days;
  const held = plan.dailyCapacity || 1;
  const capacity = Math.max(held, Math.ceil(totalWeightOf(rest) / free.length));
  return {
    items: [...done, ...onToday(forToday), ...assignDates(rest, free, capacity)],
    capacity,
    capacityRaised: capacity > held,
    requiredPerDay: weight / (room === 0 ? free : days).length,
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
