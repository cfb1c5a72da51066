import type { PlanItem, SyllabusPlan } from '../../api/shapes/study';
import { localDateKey } from '../../core/dates';
import { listOf } from '../../core/fields';
import { assignDates } from './generatePlan';
import { splitDone, totalWeightOf, type StudiedSet } from './planUnits';
import { daysToFill } from './studyDays';

/**
 * Lays unfinished items over the days that are left, behind what is done. The daily load is raised
 * where it must be, never lowered. After the deadline all that is left is for today.
 */
export function spread(
  plan: SyllabusPlan,
  done: PlanItem[],
  unfinished: PlanItem[],
  today: string,
) {
  const days = daysToFill(plan, today);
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
  const capacity = Math.max(held, Math.ceil(weight / days.length));
  return {
    items: [...done, ...assignDates(unfinished, days, capacity)],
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
  return spread(plan, done, left, today);
}
