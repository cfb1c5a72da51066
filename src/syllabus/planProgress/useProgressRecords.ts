import { useSyllabus } from '../useSyllabus';
import { listOf } from '../../core/fields';
import { readPlanQuestionTarget, useGoal } from '../../questions/questionGoals';
import { usePlan } from '../plan/usePlan';
import { REPORT_FRESH_S } from '../../questions/useAnsweredDays';
import { useDailyAnswers } from './useDailyAnswers';

/** Everything that plan progress is measured from. */
export function useProgressRecords() {
  const { today, loaded, hasFailed, refetch } = usePlan({ ifOlderThan: REPORT_FRESH_S });
  const plan = loaded?.plan ?? null;
  const answers = useDailyAnswers(plan, today, { skip: !plan });
  const answered = answers.currentData;
  const syllabus = useSyllabus({ skip: !plan });
  const questionTarget = useGoal(readPlanQuestionTarget);

  const hasQuestions = answered !== undefined && syllabus.currentData !== undefined;
  return {
    today,
    loaded,
    hasFailed,
    refetch,
    questionTarget,
    /** Null until both have loaded. */
    questions: hasQuestions
      ? {
          dailyDays: listOf(answered.data),
          categories: syllabus.categories,
        }
      : null,
    haveQuestionsFailed: !hasQuestions && (answers.isError || syllabus.isError),
    refetchQuestions: () => Promise.all([answers.refetch(), syllabus.refetch()]),
  };
}
