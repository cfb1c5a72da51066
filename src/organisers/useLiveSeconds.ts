import { useSyncExternalStore } from 'react';
import type { FocusLog } from '../api/shapes/organisers';
import { everySecondWhile } from '../core/onTick';
import { serviceNow } from '../core/serviceClock';
import { liveSeconds } from './focusTimer';

/** A day's focus time, which counts on while its timer runs. */
export const useLiveSeconds = (log: FocusLog | undefined): number =>
  useSyncExternalStore(everySecondWhile(Boolean(log?.activeSince)), () =>
    liveSeconds(log, serviceNow()),
  );
