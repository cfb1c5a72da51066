import { useSyncExternalStore } from 'react';
import type { FocusLog } from '../api/shapes/organisers';
import { everySecondWhile } from '../core/repeatEvery';
import { serviceNow } from '../core/serviceClock';
import { liveSeconds } from './focusTimer';

/**
 * A day's focus seconds, which count on while its timer runs; `shownAs` converts them to other units or
 * steps.
 */
export const useLiveSeconds = (
  log: FocusLog | undefined,
  shownAs = (seconds: number): number => seconds,
): number =>
  useSyncExternalStore(everySecondWhile(Boolean(log?.activeSince)), () =>
    shownAs(liveSeconds(log, serviceNow())),
  );
