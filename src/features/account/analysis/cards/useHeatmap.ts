import { profileApi, useGetDetailedAnalyticsQuery } from '../../../../api/profileApi';
import { MOST_ROWS } from '../../../../api/readRows';
import { buildHeatCells } from './heatCells';

/** The query for the accuracy of all subjects, and of the chapters with the most answers. */
const performersOf = (userId: string) =>
  ({ userId, include: 'performers', limit: MOST_ROWS }) as const;

/** Whether any chapter or subject has been tried. */
export function useHeatmapReady(userId: string, enabled = true) {
  'use memo'; // Otherwise, every render of the page would go through hundreds of rows.
  const answer = useGetDetailedAnalyticsQuery(performersOf(userId), { skip: !userId || !enabled });
  const { topics, mainTopics } = answer.currentData?.analytics?.allPerformers ?? {};
  const cells = [...buildHeatCells(topics), ...buildHeatCells(mainTopics, { level: 'subject' })];
  return { ready: cells.some(({ level }) => level !== 'none'), answer };
}

/** All chapters and subjects. For a long syllabus, a second query brings the remaining chapters. */
export function useHeatmap(userId: string) {
  const options = { refetchOnMountOrArgChange: false };
  const first = useGetDetailedAnalyticsQuery(performersOf(userId), options);
  const { topics, mainTopics, hasMoreTopics } = first.currentData?.analytics?.allPerformers ?? {};
  const offset = topics?.length;
  const rest = useGetDetailedAnalyticsQuery(
    { userId, include: 'performers', section: 'topics', offset, limit: 'all' },
    { ...options, skip: !hasMoreTopics },
  );
  const more = hasMoreTopics ? rest.currentData?.analytics?.allPerformers?.topics : [];
  return {
    topics: [...(topics ?? []), ...(more ?? [])],
    mainTopics,
    answers: hasMoreTopics ? [first, rest] : [first],
  };
}

/** The subjects, once the heatmap has loaded them. Sends no request of its own. */
export const useLoadedSubjects = (userId: string) =>
  profileApi.endpoints.getDetailedAnalytics.useQueryState(performersOf(userId)).currentData
    ?.analytics?.allPerformers?.mainTopics;
