import { useIsFocused } from '@react-navigation/native';
import { useGetCategoriesQuery } from '../../api/authApi';
import { useGetDailyTestProgressQuery } from '../../api/profileApi';
import type { ProfileAnswers } from '../../api/shapes/profile';
import type { SyllabusPlan } from '../../api/shapes/study';
import { addDays } from '../../core/dates';
import { listOf } from '../../core/fields';
import { readSnapshotOf } from '../../core/requests/querySnapshots';
import { useRetry } from '../../core/requests/useRetry';
import { userId } from '../../core/session/authSlice';
import { useDataName, useHeldUser } from '../../core/session/useHeldUser';
import { readPlanQuestionTarget } from '../../questions/questionGoals';
import { useAskAgain } from '../../questions/useAskAgain';
import { usePlan } from '../plan/usePlan';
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
    const kept = readSnapshotOf<ProfileAnswers['getDailyTestProgress']>('getDailyTestProgress', {
      userId: user,
      days,
    });
    if (kept) return kept;
  }
  return undefined;
}

/** All that the progress of the plan is measured by. */
export function useProgressRecords() {
  const { today, held, hasFailed, refetch } = usePlan();
  const plan = held?.plan ?? null;

  const user = userId(useHeldUser());
  const answers = useGetDailyTestProgressQuery(
    { userId: user, days: planProgressWindowDays(plan, today) },
    { skip: !plan },
  );
  const lastAnswer = useLastAnswer(user, answers.currentData ? null : plan, today);
  const answered = answers.currentData ?? lastAnswer;
  const syllabus = useGetCategoriesQuery(useDataName(), { skip: !plan });
  useAskAgain(answers);
  useRetry(answers);
  useRetry(syllabus);

  // Another screen sets the goal: it is read again when this one comes back to the front.
  useIsFocused();
  const questionTarget = readPlanQuestionTarget();

  const hasQuestions = answered !== undefined && syllabus.currentData !== undefined;
  return {
    today,
    held,
    hasFailed,
    refetch,
    questionTarget,
    /** Null until both have come. */
    questions: hasQuestions
      ? {
          dailyDays: listOf(answered.data),
          categories: syllabus.currentData?.categories,
        }
      : null,
    haveQuestionsFailed: !hasQuestions && (answers.isError || syllabus.isError),
    refetchQuestions: () => Promise.all([answers.refetch(), syllabus.refetch()]),
  };
}
