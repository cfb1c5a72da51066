import {
  useGetDailyTestProgressQuery,
  useGetDetailedAnalyticsQuery,
} from '../../../api/profileApi';
import { listOf } from '../../../core/fields';
import { useAnswerOrSnapshot } from '../../../core/requests/useAnswerOrSnapshot';
import { useCurrentUserId } from '../../../core/session/useCurrentUser';
import { useToday } from '../../../core/useToday';
import { useAnsweredDays } from '../../../questions/useAnsweredDays';
import { ACTIVITY_FETCH_DAYS, type ActivityRange } from './activityModel';

const WEAKEST_FIRST = { include: 'performers', sortBy: 'accuracy', order: 'asc' } as const;

export function useStudyPlanData(range: ActivityRange) {
  'use memo'; // A stable result until an answer changes.
  const user = useCurrentUserId();
  const skip = { skip: !user };
  const days = (ACTIVITY_FETCH_DAYS as Partial<Record<string, number>>)[range] ?? 30;
  const daily = useGetDailyTestProgressQuery({ userId: user, days }, skip);
  const subjects = useGetDetailedAnalyticsQuery(
    { ...WEAKEST_FIRST, userId: user, section: 'mainTopics', limit: 40 },
    skip,
  );
  const topics = useGetDetailedAnalyticsQuery(
    { ...WEAKEST_FIRST, userId: user, section: 'topics', limit: 60 },
    skip,
  );
  const phonesToday = useToday();

  // Never `data`: it can be another range's, or the previous user's.
  const dailyAnswer = useAnswerOrSnapshot(daily);
  const { currentData: subjectAnswer } = subjects;
  const { currentData: topicAnswer } = topics;
  const answered = useAnsweredDays(dailyAnswer, skip);
  // Today's answers come from a report of their own. Without it, all ranges but "day" are still worth showing.
  const rows = ((answered.today !== null || range !== 'day') && answered.days) || null;
  const hasBoth = subjectAnswer !== undefined && topicAnswer !== undefined;
  const refetches = [answered.refetch, daily.refetch, subjects.refetch, topics.refetch];

  return {
    /** Null until those of the chosen range have loaded. */
    rows,
    /** The day of the last row. */
    today: rows?.at(-1)?.date ?? phonesToday,
    streak: answered.today?.streak,
    rowsFailed: !rows && (daily.isError || answered.days !== undefined),
    /** The first load, when there is nothing to show yet. */
    isOpening: daily.isLoading,
    /** By subject and by topic; null until both have loaded. */
    performers: hasBoth
      ? {
          subjects: listOf(subjectAnswer.analytics?.allPerformers?.mainTopics),
          topics: listOf(topicAnswer.analytics?.allPerformers?.topics),
        }
      : null,
    performersFailed: !hasBoth && (subjects.isError || topics.isError),
    isFetching: daily.isFetching || subjects.isFetching || topics.isFetching,
    refresh() {
      if (user) for (const refetchAnswer of refetches) void refetchAnswer();
    },
  };
}
