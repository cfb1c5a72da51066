import { profileApi, useGetDailyTestProgressQuery } from '../../../../api/profileApi';
import type { ProfileAnswers } from '../../../../api/shapes/profile';
import type { SyllabusPlanAnswers } from '../../../../api/shapes/study';
import { useToday } from '../../../../core/useToday';
import { REPORT_FRESH_S } from '../../../../questions/useAnsweredDays';
import { planProgressWindowDays } from '../../../../syllabus/planProgress/planProgress';
import type { AnswerOf } from '../../../../ui/WhenLoaded';
import { countOf } from '../numbers';
import { newSince, paceSinceStart, USUAL_WINDOW, type CoverageFacts } from './syllabusCoverage';

/**
 * The figures for the coverage card. A beginner's pace is counted from their first day: averaged over the service's 30
 * days, it would seem too slow.
 */
export function useCoverage(
  userId: string,
  overview: AnswerOf<ProfileAnswers['getUserStats']>,
  plan: AnswerOf<SyllabusPlanAnswers['getSyllabusPlan']>,
) {
  const stats = overview.currentData?.stats;
  const attempted = countOf(stats?.totalQuestionsAttempted);
  const coveredLast30 = countOf(stats?.coveredLast30);
  const available = countOf(stats?.totalQuestionsAvailable);
  const isBeginner = attempted > 0 && coveredLast30 >= attempted;
  // Asks for the same days as the card with the plan's progress, which depend on the plan: both share one answer.
  const isPlanKnown = plan.currentData !== undefined || plan.error !== undefined;
  const asked = { userId, days: planProgressWindowDays(plan.currentData?.data ?? null) };
  const daily = useGetDailyTestProgressQuery(asked, {
    skip: !isBeginner || !isPlanKnown,
    refetchOnMountOrArgChange: REPORT_FRESH_S,
  });
  const rows = daily.currentData?.data;
  const today = useToday();
  // Requests nothing: the answer is there if this card or the other one has fetched it.
  const { newToday } = profileApi.endpoints.getDailyTestProgress.useQueryState(asked, {
    skip: !isPlanKnown,
    selectFromResult: ({ currentData }) => ({
      newToday: currentData?.data && newSince(today, currentData.data),
    }),
  });
  const windowDays = countOf(stats?.coverageWindowDays) || USUAL_WINDOW;
  const facts: CoverageFacts = {
    attempted,
    available,
    ...(isBeginner && rows ? paceSinceStart(rows) : { coveredLast30, windowDays }),
    newToday,
  };
  return {
    facts,
    isReady: available > 0 && (!isBeginner || rows !== undefined),
    answers: isBeginner ? [overview, daily] : [overview],
  };
}
