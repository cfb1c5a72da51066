/*
 * Changes the saved plan in one of three ways: rebalancing it, moving its deadline or syncing it
 * with the syllabus. Each way is a ComputeUpdate, a function that turns the current plan into a
 * change and a success message without saving anything. The shared save function fetches the plan
 * first, reads it from the store, computes the change, sends it and shows the outcome as a toast.
 */
import type { SerializedError } from '@reduxjs/toolkit';
import { useStore } from 'react-redux';
import type { CategoryTree } from '../../../api/shapes/auth';
import type { SyllabusPlan, SyllabusPlanChange } from '../../../api/shapes/study';
import { useUpdateSyllabusPlanMutation } from '../../../api/syllabusPlanApi';
import { dateWithYearIfFar, localDateKey } from '../../../core/dates';
import { failureMessage } from '../../../core/requests/failureMessage';
import type { ApiError } from '../../../core/requests/types';
import { quantityWord } from '../../../syllabus/plan/planInsights';
import type { StudiedSet } from '../../../syllabus/plan/planUnits';
import { extendPlan, rebalancePlan } from '../../../syllabus/plan/rebalance';
import { syncPlanWithSyllabus } from '../../../syllabus/plan/syncPlan';
import type { ShowToast } from '../../../ui/Toast';
import { extendedEnd } from './extensions';
import { readCurrentPlan } from './readCurrentPlan';
import { useFreshPlan } from './useFreshPlan';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { useReportFailure } from '../../../core/useReportFailure';

interface Update {
  change: SyllabusPlanChange;
  /** Shown once the change is saved. */
  successMessage: string;
}

/**
 * A function rather than a ready change, because the change must be computed from the plan as it
 * is after the fetch.
 */
type ComputeUpdate = (
  plan: SyllabusPlan,
  studied: StudiedSet,
  today: string,
  /** The plan as the user saw it. */
  shownPlan: SyllabusPlan,
) => Update;

const rebalanced: ComputeUpdate = (plan, studied, today) => {
  const { items, capacity, capacityRaised } = rebalancePlan(plan, studied, today);
  return {
    change: { items, dailyCapacity: capacity },
    successMessage: capacityRaised
      ? `Rebalanced — you now need ~${capacity} ${quantityWord(plan)} a day.`
      : "Rebalanced. Today's list is up to date.",
  };
};

const extendedBy =
  (days: number): ComputeUpdate =>
  (plan, studied, today, shownPlan) => {
    // Used on the shown and on the fetched deadline, so the two results can be compared.
    const extended = (end: string) => extendedEnd(end, days, today);
    // A previous try in doubt has arrived: don't extend the deadline twice.
    const hasMoved = plan.endDate === extended(shownPlan.endDate);
    // Say the user saw 10 March and the extension leads to 17 March. If the fetched plan already
    // ends on 17 March, that date stays; if it still ends on 10 March, it moves. The chapters are
    // rescheduled and saved in both cases.
    const endDate = hasMoved ? plan.endDate : extended(plan.endDate);
    const { items, capacity } = extendPlan(plan, endDate, studied, today);
    return {
      change: { endDate, items, dailyCapacity: capacity },
      successMessage: `Deadline moved to ${dateWithYearIfFar(endDate, today)}.`,
    };
  };

const syncedWith =
  (categories: CategoryTree['categories']): ComputeUpdate =>
  (plan, studied, today) => {
    const { items, capacity } = syncPlanWithSyllabus(plan, categories, studied, today);
    return {
      change: { items, dailyCapacity: capacity },
      successMessage: 'Plan updated to match the latest syllabus.',
    };
  };

/** Changes the plan, reschedules its unfinished chapters and saves it. */
export function usePlanUpdates(showToast: ShowToast) {
  const fetchPlan = useFreshPlan();
  const { getState } = useStore();
  const [update] = useUpdateSyllabusPlanMutation();
  const { isRunning, run } = useOneAtATime();
  const reportFailure = useReportFailure();

  // The failure text says what didn't work, and is used for the report as well as for the toast.
  const save = (computeUpdate: ComputeUpdate, failure: string) =>
    run(async () => {
      // The error defaults to an empty object, so a plan that is absent without an error can be
      // reported the same way.
      const showFailure = (error: ApiError | SerializedError = {}) =>
        reportFailure(error, failure, () => showToast(failureMessage(error, failure), 'error'));
      // Has to be read before the fetch, which can replace the plan in the store. Extending needs
      // the deadline that the user saw when tapping.
      const { plan: shownPlan } = readCurrentPlan(getState());
      const fresh = await fetchPlan();
      // The user or exam has changed, so this ends without a change and without a message.
      if (!fresh) return;
      // Read again after the await: the plan and the studied chapters may have changed while the
      // fetch ran.
      const { plan, studied } = readCurrentPlan(getState());
      if (fresh.error || !plan) return showFailure(fresh.error);
      // Taken after the fetch, so a wait past midnight still schedules from the right day.
      const today = localDateKey();
      // If no plan was in the store before the fetch, the fetched one also counts as the shown
      // one.
      const { change, successMessage } = computeUpdate(plan, studied, today, shownPlan ?? plan);
      const answer = await update(change);
      if (answer.error) showFailure(answer.error);
      else showToast(successMessage);
    });

  return {
    isUpdating: isRunning,
    rebalance: () => save(rebalanced, "Couldn't rebalance"),
    extend: (days: number) => save(extendedBy(days), "Couldn't extend the deadline"),
    sync: (categories: CategoryTree['categories']) =>
      save(syncedWith(categories), "Couldn't update the plan"),
  };
}
