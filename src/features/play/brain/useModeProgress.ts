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
  const { currentData } = useGetBrainProgressQuery(undefined, { refetchOnMountOrArgChange: 60 });
  const theirs = currentData?.progress?.[`${engineId}:${id}`];
  const withTheirs = (own: BrainModeProgress) => (theirs ? mergeProgress(own, theirs) : own);
  // Merged for the first render already, so that the picker opens at the user's next level.
  const [first] = useState(() => withTheirs(readProgress(brainStorage, engineId, id)));
  const { value, get, set } = useLiveState(first);

  // Merges into the latest progress: the answer may arrive in the middle of a run.
  const mergeFromService = useEffectEvent((fromService: NonNullable<typeof theirs>) => {
    const own = get();
    const merged = writeProgress(brainStorage, engineId, id, mergeProgress(own, fromService));
    // Usually the answer has nothing new, and the levels needn't re-render.
    if (totalStars(merged) > totalStars(own) || merged.highest > own.highest) set(merged);
  });
  useEffect(() => {
    if (theirs) mergeFromService(theirs);
  }, [theirs]);

  return {
    progress: value,
    record: (level: number, stars: number) =>
      set(writeProgress(brainStorage, engineId, id, recordLevel(get(), level, stars))),
  };
}
