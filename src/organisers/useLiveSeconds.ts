import { useSyncExternalStore } from 'react';
import type { FocusLog } from '../api/shapes/organisers';
import { everySecond } from '../core/onTick';
import { serviceNow } from '../core/serviceClock';
import { liveSeconds } from './focusTimer';

const never = () => () => {};

/** A day's focus time, which counts on while its timer runs. */
export const useLiveSeconds = (log: FocusLog | undefined): number =>
  useSyncExternalStore(log?.activeSince ? everySecond : never, () =>
    liveSeconds(log, serviceNow()),
  );
