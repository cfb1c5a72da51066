import { useGetDailyTestProgressQuery } from '../../api/profileApi';
import type { Answered } from '../../api/answeredAt';
import type { ProfileAnswers } from '../../api/shapes/profile';
import type { SyllabusPlan } from '../../api/shapes/study';
import { addDays } from '../../core/dates';
import { readSnapshotOf } from '../../core/requests/querySnapshots';
import { useCurrentUserId } from '../../core/session/useCurrentUser';
import { REPORT_FRESH_S, useAnsweredDays } from '../../questions/useAnsweredDays';
import { planProgressWindowDays } from './planProgress';

const MAX_DAYS_BACK = 7;

/**
 * The snapshot of a recent day's request, for use until today's answer comes. For a long plan, each day's request
 * asks for one day more than the last, so today's has no snapshot of its own yet.
 */
function useLastAnswer(user: string, plan: SyllabusPlan | null, today: string) {
  'use memo'; // A new object on each render would measure the whole plan again.
  return plan ? lastAnswerOf(user, plan, today) : undefined;
}

function lastAnswerOf(user: string, plan: SyllabusPlan, today: string) {
  for (let daysBack = 1; daysBack <= MAX_DAYS_BACK; daysBack++) {
    const days = planProgressWindowDays(plan, addDays(today, -daysBack));
    const snapshot = readSnapshotOf<ProfileAnswers['getDailyTestProgress'] & Answered>(
      'getDailyTestProgress',
      { userId: user, days },
    );
    if (snapshot) return snapshot;
  }
  return undefined;
}

/**
 * The answer counts of each day since the plan began, or of the last weeks without a plan. Answers that
 * haven't been sent yet count, too.
 */
export function useDailyAnswers(
  plan: SyllabusPlan | null,
  today: string,
  { skip }: { skip: boolean },
) {
  'use memo';
  const user = useCurrentUserId();
  const answers = useGetDailyTestProgressQuery(
    { userId: user, days: planProgressWindowDays(plan, today) },
    { skip, refetchOnMountOrArgChange: REPORT_FRESH_S },
  );
  const lastAnswer = useLastAnswer(user, answers.currentData ? null : plan, today);
  const answer = answers.currentData ?? lastAnswer;
  const { days, refetch } = useAnsweredDays(answer, { skip });
  return {
    ...answers,
    currentData: answer && days && { ...answer, data: days },
    refetch: () => Promise.all([answers.refetch(), refetch()]),
  };
}
