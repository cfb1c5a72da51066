/*
 * Reduces the memory statistics to a ready flag through computeMemoryStrength, and hands back the
 * query's answer beside it.
 */
import { useGetMemoryStatsQuery } from '../../../../api/reviewApi';
import { computeMemoryStrength } from './memoryStrength';

/** Whether `MemoryStrengthCard` has anything to show. */
export function useMemoryStrengthReady(enabled = true) {
  const answer = useGetMemoryStatsQuery(undefined, { skip: !enabled });
  const { hasData: ready } = computeMemoryStrength(answer.currentData?.stats);
  return { ready, answer };
}
