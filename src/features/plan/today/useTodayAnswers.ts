import { useGetCategoriesQuery } from '../../../api/authApi';
import { useGetExamCountdownsQuery } from '../../../api/countdownApi';
import {
  useGetDueReviewQuestionsQuery,
  useGetPowerCheckQuestionsQuery,
} from '../../../api/reviewApi';
import { useGetStudyReportQuery } from '../../../api/reportApi';
import { useGetDueRevisionsQuery } from '../../../api/revisionScheduleApi';
import { useGetTodosQuery } from '../../../api/todoApi';
import { tzOffset } from '../../../core/dates';
import { userId } from '../../../core/session/authSlice';
import { useDataName, useHeldUser } from '../../../core/session/useHeldUser';
import { useAfterFirstPaint } from '../../../core/useAfterFirstPaint';
import { useAskAgain } from '../../../questions/useAskAgain';
import { usePlan } from '../../../syllabus/plan/usePlan';
import { useDailyAnswers } from '../../../syllabus/planProgress/useDailyAnswers';
import { useRenewed } from './renewal';

/** What several cards of the page are drawn from. Cards with answers of their own ask for them. */
export function useTodayAnswers() {
  const isGuest = !userId(useHeldUser());
  const isPainted = useAfterFirstPaint();
  const plan = usePlan();
  const syllabus = useGetCategoriesQuery(useDataName());
  const later = { skip: isGuest || !isPainted };
  // Home asks for the same.
  const mistakes = useGetDueReviewQuestionsQuery(
    { limit: 1 },
    { ...later, refetchOnMountOrArgChange: 30 },
  );
  const fading = useGetPowerCheckQuestionsQuery({ limit: 1 }, later);
  const revisions = useGetDueRevisionsQuery(undefined, later);
  const report = useGetStudyReportQuery(
    { period: 'day', date: plan.today, tzOffset: tzOffset() },
    later,
  );
  const countdowns = useGetExamCountdownsQuery(undefined, later);
  const todos = useGetTodosQuery({ status: 'active', limit: 50 }, later);
  // Their number depends on how old the plan is.
  const isPlanSettled = plan.held !== null || plan.hasFailed;
  const answered = useDailyAnswers(plan.held?.plan ?? null, plan.today, {
    skip: later.skip || !isPlanSettled,
  });

  useAskAgain(report);
  useRenewed({ ...plan, isUninitialized: isGuest });
  useRenewed(answered);
  useRenewed(syllabus);
  useRenewed(mistakes);
  useRenewed(fading);
  useRenewed(revisions);
  useRenewed(report);
  useRenewed(countdowns);
  useRenewed(todos);
  return { plan, syllabus, mistakes, fading, revisions, report, countdowns, todos, answered };
}
export type TodayAnswers = ReturnType<typeof useTodayAnswers>;
