import { useGetDailyTestProgressQuery } from '../../api/profileApi';
import type { Answered } from '../../api/answeredAt';
import type { ProfileAnswers } from '../../api/shapes/profile';
import type { SyllabusPlan } from '../../api/shapes/study';
import { addDays } from '../../core/dates';
import { readSnapshotOf } from '../../core/requests/querySnapshots';
import { userId } from '../../core/session/authSlice';
import { useCurrentUser } from '../../core/session/useCurrentUser';
import { FRESH_S, useAnsweredDays } from '../../questions/useAnsweredDays';
import { planProgressWindowDays } from './planProgress';

const DAYS_BACK = 7;

/** The window of a long plan grows every day: until its answer comes, that of an earlier day will do. */
function useLastAnswer(user: string, plan: SyllabusPlan | null, today: string) {
  'use memo'; // Another answer at each drawing would have the whole plan measured again.
  return plan ? lastAnswerOf(user, plan, today) : undefined;
}

function lastAnswerOf(user: string, plan: SyllabusPlan, today: string) {
  for (let back = 1; back <= DAYS_BACK; back++) {
    const days = planProgressWindowDays(plan, addDays(today, -back));
    const kept = readSnapshotOf<ProfileAnswers['getDailyTestProgress'] & Answered>(
      'getDailyTestProgress',
      { userId: user, days },
    );
    if (kept) return kept;
  }
  return undefined;
}

/** How much was answered, also without a connection, on each day since the plan began, or of the last weeks without one. */
export function useDailyAnswers(
  plan: SyllabusPlan | null,
  today: string,
  { skip }: { skip: boolean },
) {
  'use memo';
  const user = userId(useCurrentUser());
  const answers = useGetDailyTestProgressQuery(
    { userId: user, days: planProgressWindowDays(plan, today) },
    { skip, refetchOnMountOrArgChange: FRESH_S },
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
