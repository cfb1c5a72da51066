import { useEffect, useEffectEvent } from 'react';
import type { FocusLog } from '../../../api/shapes/organisers';
import { shortDuration } from '../../../core/duration';
import { useClockValue, type Clock } from '../../../core/useClock';
import { callAttention } from '../../../organisers/callAttention';
import { liveSeconds } from '../../../organisers/focusTimer';
import type { ShowToast } from '../../../ui/Toast';

/** Says when the day's goal is reached. On a new day, or after a correction, it can be reached again. */
export function useGoalAnnouncement(
  clock: Clock,
  log: FocusLog | undefined,
  goalSeconds: number,
  showToast: ShowToast,
): void {
  const isReached = useClockValue(clock, (now) => liveSeconds(log, now) >= goalSeconds);
  const announce = useEffectEvent(() => {
    callAttention();
    showToast(`🎯 Daily focus goal reached — ${shortDuration(goalSeconds)}!`);
  });
  useEffect(() => {
    if (isReached) announce();
  }, [isReached]);
}
