import { useGetMemoryStatsQuery } from '../../../../api/reviewApi';
import { useKeptFresh } from '../../../../questions/useAskAgain';
import { computeMemoryStrength } from './memoryStrength';

/** Whether there is anything to remember. */
export function useMemoryStrengthReady(enabled = true) {
  const answer = useGetMemoryStatsQuery(undefined, { skip: !enabled });
  useKeptFresh(answer);
  const { hasData: ready } = computeMemoryStrength(answer.currentData?.stats);
  return { ready, isLoading: answer.isLoading };
}
