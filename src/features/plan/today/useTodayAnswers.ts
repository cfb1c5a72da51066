import { useSyllabus } from '../../../syllabus/useSyllabus';
import { useGetExamCountdownsQuery } from '../../../api/countdownApi';
import { useDueMistakesQuery, useFadingAnswersQuery } from '../../../api/reviewApi';
import { useGetDueRevisionsQuery } from '../../../api/revisionScheduleApi';
import { useGetTodosQuery } from '../../../api/todoApi';
import { useCurrentUserId } from '../../../core/session/useCurrentUser';
import { useAfterFirstPaint } from '../../../core/useAfterFirstPaint';
import { useAnsweredToday, useTodaysReport } from '../../../questions/answeredToday';
import type { usePlan } from '../../../syllabus/plan/usePlan';
import { useRefetchWithPage } from './pageRefetch';
import { missingAmong } from './WhenKnown';

export type TodaysPlan = ReturnType<typeof usePlan>;

/** Besides the plan, the answers that several cards of the page share. Other cards fetch their own. */
export function useTodayAnswers(plan: TodaysPlan) {
  'use memo'; // A new object on each render would re-render the whole page.
  const isGuest = !useCurrentUserId();
  const isPainted = useAfterFirstPaint();
  const syllabus = useSyllabus();
  const later = { skip: isGuest || !isPainted };
  const mistakes = useDueMistakesQuery(later);
  const fading = useFadingAnswersQuery(later);
  const revisions = useGetDueRevisionsQuery(undefined, later);
  const report = useTodaysReport(later);
  const answeredToday = useAnsweredToday(report);
  const countdowns = useGetExamCountdownsQuery(undefined, later);
  // All pages: a due to-do may be old, behind any number of others.
  const todos = useGetTodosQuery({ status: 'active', page: 'all' }, later);

  useRefetchWithPage(plan, syllabus, mistakes, fading, revisions, report, countdowns, todos);
  return {
    syllabus,
    mistakes,
    fading,
    revisions,
    report,
    countdowns,
    todos,
    answeredToday,
    /** The missing ones among the answers that the figures at the top are counted from. */
    missing: missingAmong([mistakes, fading, revisions, report, countdowns]),
  };
}
export type TodayAnswers = ReturnType<typeof useTodayAnswers>;
