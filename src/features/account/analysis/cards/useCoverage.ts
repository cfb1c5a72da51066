import { useGetDailyTestProgressQuery } from '../../../../api/profileApi';
import type { ProfileAnswers } from '../../../../api/shapes/profile';
import type { AnswerOf } from '../../../../ui/UntilKnown';
import { countOf } from '../numbers';
import { paceSinceStart, USUAL_WINDOW, type CoverageFacts } from './syllabusCoverage';

/** What the coverage is counted from. The service's window of 30 days would make beginners look slow. */
export function useCoverage(userId: string, overview: AnswerOf<ProfileAnswers['getUserStats']>) {
  const stats = overview.currentData?.stats;
  const [attempted, coveredLast30] = [
    countOf(stats?.totalQuestionsAttempted),
    countOf(stats?.coveredLast30),
  ];
  const days = countOf(stats?.coverageWindowDays) || USUAL_WINDOW;
  const isBeginner = attempted > 0 && coveredLast30 >= attempted;
  const daily = useGetDailyTestProgressQuery({ userId, days }, { skip: !isBeginner });
  const rows = daily.currentData?.data;
  const available = countOf(stats?.totalQuestionsAvailable);
  const facts: CoverageFacts = {
    attempted,
    available,
    ...(isBeginner && rows ? paceSinceStart(rows) : { coveredLast30, windowDays: days }),
  };
  return {
    facts,
    isReady: available > 0 && (!isBeginner || rows !== undefined),
    answers: isBeginner ? [overview, daily] : [overview],
  };
}
