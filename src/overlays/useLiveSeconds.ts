import { useSyncExternalStore } from 'react';
import type { FocusLog } from '../api/shapes/organisers';
import { onTick } from '../core/onTick';
import { liveSeconds } from './focusTimer';

const everySecond = (listener: () => void) => onTick(1000, listener);
const never = () => () => {};

/** A day's focus time, which counts on while its timer runs. */
export const useLiveSeconds = (log: FocusLog | undefined): number =>
  useSyncExternalStore(log?.activeSince ? everySecond : never, () => liveSeconds(log, Date.now()));
