/*
 * Asks for the study report of the week that contains today, and derives from it whether there are
 * goals to show. The second hook goes through the first, so both ask with the same arguments.
 */
import { useGetStudyReportQuery } from '../../../../api/reportApi';
import { tzOffset } from '../../../../core/dates';
import { useToday } from '../../../../core/useToday';
import { countOf } from '../numbers';

/** The report of the current week. */
export function useWeekReport(options: { skip?: boolean; refetchOnMountOrArgChange?: boolean }) {
  const today = useToday();
  const asked = { period: 'week', date: today, tzOffset: tzOffset() } as const;
  return { today, answer: useGetStudyReportQuery(asked, options) };
}

/** Whether `GoalMilestonesCard` has anything to show. */
export function useGoalMilestonesReady(lifetimeAttempted = 0, enabled = true) {
  const { answer } = useWeekReport({ skip: !enabled });
  // Without a report there are no days, but the lifetime total can still make it ready.
  const hasDays = (answer.currentData?.data?.buckets?.length ?? 0) > 0;
  return { ready: hasDays || countOf(lifetimeAttempted) > 0, answer };
}
