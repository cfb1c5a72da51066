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

/** The stars of a game: the phone's own and the service's, the better of both. */
export function useModeProgress({ engineId, id }: BrainGame) {
  // The Play tab keeps its answer for days, and another phone may have played since.
  const { currentData } = useGetBrainProgressQuery(undefined, { refetchOnMountOrArgChange: 60 });
  const theirs = currentData?.progress?.[`${engineId}:${id}`];
  const withTheirs = (own: BrainModeProgress) => (theirs ? mergeProgress(own, theirs) : own);
  // From the first look on: the picker opens where the user has got to.
  const [first] = useState(() => withTheirs(readProgress(brainStorage, engineId, id)));
  const { value, get, set } = useLiveState(first);

  // Into the latest one: an answer may come in the middle of a run.
  const keep = useEffectEvent((fromService: NonNullable<typeof theirs>) => {
    const own = get();
    const merged = writeProgress(brainStorage, engineId, id, mergeProgress(own, fromService));
    // Usually it brings nothing new, and the levels needn't be drawn again.
    if (totalStars(merged) > totalStars(own) || merged.highest > own.highest) set(merged);
  });
  useEffect(() => {
    if (theirs) keep(theirs);
  }, [theirs]);

  return {
    progress: value,
    record: (level: number, stars: number) =>
      set(writeProgress(brainStorage, engineId, id, recordLevel(get(), level, stars))),
  };
}
