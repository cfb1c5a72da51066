import { useEffect, useState } from 'react';
import type { FocusLog } from '../api/shapes/organisers';
import { onTick } from '../core/onTick';
import { liveSeconds } from './focusTimer';

/** A day's focus time, which counts on while its timer runs. */
export function useLiveSeconds(log: FocusLog | undefined): number {
  const since = log?.activeSince;
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    if (!since) return;
    const tick = () => setNow(Date.now());
    tick();
    return onTick(1000, tick);
  }, [since]);
  return liveSeconds(log, now);
}
