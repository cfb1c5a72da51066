import type { SerializedError } from '@reduxjs/toolkit';
import { useStore } from 'react-redux';
import type { CategoryTree } from '../../../api/shapes/auth';
import type { SyllabusPlan, SyllabusPlanChange } from '../../../api/shapes/study';
import { useUpdateSyllabusPlanMutation } from '../../../api/syllabusPlanApi';
import { addDays, formatYMD, localDateKey } from '../../../core/dates';
import { failureMessage } from '../../../core/requests/failureMessage';
import type { ApiError } from '../../../core/requests/types';
import type { StudiedSet } from '../../../syllabus/plan/planUnits';
import { rebalancePlan } from '../../../syllabus/plan/rebalance';
import { syncPlanWithSyllabus } from '../../../syllabus/plan/syncPlan';
import type { ShowToast } from '../../../ui/Toast';
import { heldPlan } from './heldPlan';
import { useFreshPlan } from './useFreshPlan';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { useSayNotDone } from '../../../core/useSayNotDone';

interface Update {
  change: SyllabusPlanChange;
  /** Said once it is saved. */
  done: string;
}

type UpdateOf = (
  plan: SyllabusPlan,
  studied: StudiedSet,
  today: string,
  /** As the user saw it. */
  seen: SyllabusPlan,
) => Update;

const rebalanced: UpdateOf = (plan, studied, today) => {
  const { items, capacity, capacityRaised } = rebalancePlan(plan, studied, today);
  return {
    change: { items, dailyCapacity: capacity },
    done: capacityRaised
      ? `Rebalanced — you now need ~${capacity} a day.`
      : "Rebalanced. Today's list is up to date.",
  };
};

const extendedBy =
  (days: number): UpdateOf =>
  (plan, studied, today, seen) => {
    function later(end: string) {
      const moved = addDays(end, days);
      // Long past its deadline, the plan would else end before today once more.
      return moved < today ? addDays(today, days) : moved;
    }
    // An earlier try has moved it, though no answer came: once is enough.
    const hasMoved = plan.endDate === later(seen.endDate);
    const endDate = hasMoved ? plan.endDate : later(plan.endDate);
    const { items, capacity } = rebalancePlan({ ...plan, endDate }, studied, today);
    return {
      change: { endDate, items, dailyCapacity: capacity },
      done: `Deadline moved to ${formatYMD(endDate)}.`,
    };
  };

const syncedWith =
  (categories: CategoryTree['categories']): UpdateOf =>
  (plan, studied, today) => {
    const { items, capacity } = syncPlanWithSyllabus(plan, categories, studied, today);
    return {
      change: { items, dailyCapacity: capacity },
      done: 'Plan updated to match the latest syllabus.',
    };
  };

/** Lays out anew what is left of the plan, and saves it. */
export function usePlanUpdates(showToast: ShowToast) {
  const askForPlan = useFreshPlan();
  const { getState } = useStore();
  const [update] = useUpdateSyllabusPlanMutation();
  const { isRunning, run } = useOneAtATime();
  const sayNotDone = useSayNotDone();

  const save = (updateOf: UpdateOf, failure: string) =>
    run(async () => {
      const fail = (error: ApiError | SerializedError = {}) =>
        sayNotDone(error, failure, () => showToast(failureMessage(error, failure), 'error'));
      const { plan: seen } = heldPlan(getState());
      const fresh = await askForPlan();
      if (!fresh) return;
      const { plan, studied } = heldPlan(getState());
      if (fresh.error || !plan) return fail(fresh.error);
      const today = localDateKey();
      const { change, done } = updateOf(plan, studied, today, seen ?? plan);
      const answer = await update(change);
      if (answer.error) fail(answer.error);
      else showToast(done);
    });

  return {
    isUpdating: isRunning,
    rebalance: () => save(rebalanced, "Couldn't rebalance"),
    extend: (days: number) => save(extendedBy(days), "Couldn't extend the deadline"),
    sync: (categories: CategoryTree['categories']) =>
      save(syncedWith(categories), "Couldn't update the plan"),
  };
}
