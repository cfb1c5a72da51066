import { useGetDetailedAnalyticsQuery } from '../../../../api/profileApi';
import { buildHeatCells } from './heatCells';

/** How well the user does in each chapter and subject. */
export const performersOf = (userId: string) =>
  ({ userId, include: 'performers', limit: 120 }) as const;

/** Whether any chapter or subject has been tried. */
export function useHeatmapReady(userId: string, enabled = true) {
  'use memo'; // Hundreds of rows, looked through at each drawing of the page.
  const answer = useGetDetailedAnalyticsQuery(performersOf(userId), { skip: !userId || !enabled });
  const { topics, mainTopics } = answer.currentData?.analytics?.allPerformers ?? {};
  const cells = [...buildHeatCells(topics), ...buildHeatCells(mainTopics, { level: 'subject' })];
  return { ready: cells.some(({ level }) => level !== 'none'), answer };
}
