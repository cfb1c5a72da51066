import { profileApi, useGetDetailedAnalyticsQuery } from '../../../../api/profileApi';
import { buildHeatCells } from './heatCells';

const FIRST = 120;
/** More chapters than any syllabus has. */
const ALL = 5_000;

/** How well the user does in each subject, and in the chapters with the most answers. */
const performersOf = (userId: string) => ({ userId, include: 'performers', limit: FIRST }) as const;

/** Whether any chapter or subject has been tried. */
export function useHeatmapReady(userId: string, enabled = true) {
  'use memo'; // Hundreds of rows, looked through at each drawing of the page.
  const answer = useGetDetailedAnalyticsQuery(performersOf(userId), { skip: !userId || !enabled });
  const { topics, mainTopics } = answer.currentData?.analytics?.allPerformers ?? {};
  const cells = [...buildHeatCells(topics), ...buildHeatCells(mainTopics, { level: 'subject' })];
  return { ready: cells.some(({ level }) => level !== 'none'), answer };
}

/** All chapters and subjects: a long syllabus has more than the page has asked for. */
export function useHeatmap(userId: string) {
  const options = { refetchOnMountOrArgChange: false };
  const first = useGetDetailedAnalyticsQuery(performersOf(userId), options);
  const { topics, mainTopics, hasMoreTopics } = first.currentData?.analytics?.allPerformers ?? {};
  const others = { userId, include: 'performers', section: 'topics', offset: FIRST } as const;
  const rest = useGetDetailedAnalyticsQuery(
    { ...others, limit: ALL },
    { ...options, skip: !hasMoreTopics },
  );
  const more = hasMoreTopics ? rest.currentData?.analytics?.allPerformers?.topics : [];
  return {
    topics: [...(topics ?? []), ...(more ?? [])],
    mainTopics,
    answers: hasMoreTopics ? [first, rest] : [first],
  };
}

/** The subjects, once the heatmap has asked for them; the page's first figures are worth no request. */
export const useSubjectsAtHand = (userId: string) =>
  profileApi.endpoints.getDetailedAnalytics.useQueryState(performersOf(userId)).currentData
    ?.analytics?.allPerformers?.mainTopics;
