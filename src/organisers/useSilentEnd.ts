import { useEffect, useEffectEvent } from 'react';
import { keepKnownTimer, readKnownTimer, type KnownTimer } from '../api/knownTimer';
import type { FocusAnswers, FocusLog } from '../api/shapes/organisers';
import { addDays, parseYMD } from '../core/dates';
import { recordsOf } from '../core/fields';
import { HEARTBEAT_MS } from './focusTimer';

const SLACK_MS = 10_000;

/**
 * Since when nothing is recorded, if a timer was ended while this phone was silent: by the service, or on another phone.
 * Null if this phone has stopped it, or if it was still heard after the end: then another phone has.
 */
export function silentEndOf(
  { log, heardAt = 0, isStoppedHere }: KnownTimer,
  logs: FocusLog[],
): number | null {
  const ended = logs.findLast(({ date }) => date === log.date);
  const recorded = (ended?.seconds || 0) - (log.seconds || 0);
  // Below 0, the day's time was set anew.
  if (!ended || isStoppedHere || recorded < 0) return null;
  let endedAt = Date.parse(log.activeSince!) + 1000 * recorded;
  // From midnight on, it was recorded under the next day.
  const nextDay = addDays(log.date, 1);
  if (endedAt > parseYMD(nextDay).getTime() - SLACK_MS)
    endedAt += 1000 * (logs.findLast(({ date }) => date === nextDay)?.seconds ?? 0);
  // At 0, the service has dropped the whole time of the silent timer.
  const wasHeardLater = recorded > 0 && endedAt < heardAt - HEARTBEAT_MS;
  return wasHeardLater ? null : endedAt;
}

interface LogsQuery {
  currentData?: FocusAnswers['getFocusLogs'];
  /** When the answer arrived: the same one may come again. */
  fulfilledTimeStamp?: number;
}

/** Compares each answer with the timer that ran before; `onEnded` gets the moment from `silentEndOf`. */
export function useSilentEnd(
  { currentData, fulfilledTimeStamp }: LogsQuery,
  onEnded: (endedAt: number) => void,
): void {
  const compare = useEffectEvent(() => {
    if (!currentData) return;
    const logs = recordsOf(currentData.logs);
    const known = readKnownTimer();
    const running = logs.findLast(({ activeSince }) => activeSince);
    if (running) {
      const isSame = running.activeSince === known?.log.activeSince;
      keepKnownTimer({ log: running, isStoppedHere: isSame && known.isStoppedHere });
    } else if (known) {
      keepKnownTimer(null);
      const endedAt = silentEndOf(known, logs);
      if (endedAt) onEnded(endedAt);
    }
  });
  useEffect(() => compare(), [currentData, fulfilledTimeStamp]);
}
