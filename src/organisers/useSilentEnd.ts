import { useEffect, useEffectEvent } from 'react';
import { runningDayKey, stopInFlight } from '../api/knownTimer';
import type { FocusAnswers, FocusLog } from '../api/shapes/organisers';
import { recordsOf } from '../core/fields';
import { kv, trySet } from '../core/kv';
import { overrunIn } from './usePhaseEnd';

interface LogsQuery {
  currentData?: FocusAnswers['getFocusLogs'];
  isFetching: boolean;
  isError: boolean;
  /** When the answer arrived: the same one may come again. */
  fulfilledTimeStamp?: number;
}

/**
 * Reports a timer that has ended, but not by this phone: the service may end one that sends no heartbeats, as on a
 * locked phone. `onEnded` gets the log of its day.
 */
export function useSilentEnd(logs: LogsQuery, onEnded: (log: FocusLog) => void): void {
  const { currentData, isFetching, isError, fulfilledTimeStamp } = logs;
  const compare = useEffectEvent(() => {
    if (!currentData || stopInFlight.isHeld()) return;
    const days = recordsOf(currentData.logs);
    const key = runningDayKey();
    const running = days.findLast(({ activeSince }) => activeSince);
    if (running) {
      // While the logs are read again, or if that has failed, these may be from before this phone's own stop.
      if (!isFetching && !isError) trySet(key, running.date);
      return;
    }
    const known = kv.getString(key);
    kv.delete(key);
    const ended = days.findLast(({ date }) => date === known);
    // A pomodoro that was counted beyond its end is recorded whole.
    if (ended && !overrunIn(currentData).length) onEnded(ended);
  });
  useEffect(() => compare(), [isFetching, fulfilledTimeStamp]);
}
