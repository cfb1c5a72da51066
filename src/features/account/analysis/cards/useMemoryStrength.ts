import { useGetMemoryStatsQuery } from '../../../../api/reviewApi';
import { computeMemoryStrength } from './memoryStrength';

/** Whether there is anything to remember. */
export function useMemoryStrengthReady(enabled = true) {
  const answer = useGetMemoryStatsQuery(undefined, { skip: !enabled });
  const { hasData: ready } = computeMemoryStrength(answer.currentData?.stats);
  return { ready, answer };
}
