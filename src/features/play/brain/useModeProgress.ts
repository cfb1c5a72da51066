import { useEffect, useEffectEvent, useState } from 'react';
import { useGetBrainProgressQuery } from '../../../api/brainApi';
import type { BrainModeProgress } from '../../../api/shapes/brain';
import { useLiveState } from '../../../core/useLiveState';
import { brainStorage } from './brainStorage';
import type { BrainGame } from './rules/catalogue';
import {
  mergeProgress,
  readProgress,
  recordLevel,
  totalStars,
  writeProgress,
} from './rules/progress';

/** The stars of a game: for each level, the better of the phone's and the service's. */
export function useModeProgress({ engineId, id }: BrainGame) {
  // Refetched after a minute: the Play tab keeps its answer for days, and another phone may have played since.
  const answer = useGetBrainProgressQuery(undefined, { refetchOnMountOrArgChange: 60 });
  const { currentData } = answer;
  const theirs = currentData?.progress?.[`${engineId}:${id}`];
  const withTheirs = (own: BrainModeProgress) => (theirs ? mergeProgress(own, theirs) : own);
  // Merged for the first render already, so that the picker opens at the user's next level.
  const [first] = useState(() => withTheirs(readProgress(brainStorage, engineId, id)));
  const { value, get, set } = useLiveState({
    progress: first,
    // A new phone knows nothing until the service has answered.
    isKnown: currentData !== undefined || totalStars(first) > 0,
  });

  // Merges into the latest progress: the answer may arrive in the middle of a run.
  const mergeFromService = useEffectEvent(() => {
    const { progress: own, isKnown } = get();
    const merged = theirs
      ? writeProgress(brainStorage, engineId, id, mergeProgress(own, theirs))
      : own;
    // Usually the answer has nothing new, and the levels needn't re-render.
    if (!isKnown || totalStars(merged) > totalStars(own) || merged.highest > own.highest) {
      set({ progress: merged, isKnown: true });
    }
  });
  useEffect(() => {
    if (currentData) mergeFromService();
  }, [currentData]);

  return {
    progress: value.progress,
    /** The request for the progress, while it isn't known. */
    missing: value.isKnown ? null : answer,
    record: (level: number, stars: number) => {
      const progress = recordLevel(get().progress, level, stars);
      set({ ...get(), progress: writeProgress(brainStorage, engineId, id, progress) });
    },
  };
}
