import type { SerializedError } from '@reduxjs/toolkit';
import { useEffect, useEffectEvent, useRef, useSyncExternalStore } from 'react';
import type { TimeBlock, TimeBlockLog } from '../api/shapes/organisers';
import { useUpdateTimerMutation } from '../api/timetableApi';
import { useAwaitRefetch } from '../api/useAwaitRefetch';
import { useReadServiceClock } from '../api/useReadServiceClock';
import { everySecondWhile } from '../core/repeatEvery';
import { isFinalRefusal } from '../core/requests/describeRequest';
import type { ApiError } from '../core/requests/types';
import { serviceNow } from '../core/serviceClock';
import { isTimerOver, runningTimers, type RunningTimer } from './blockTimer';

const MINUTE = 60_000;
const keyOf = ({ log }: RunningTimer) => `${log.blockId} ${log.date} ${log.lastStartTime}`;

/** The timers whose end is being sent, from any screen: two screens may show the same timer. */
const inFlight = new Set<string>();

/**
 * Ends each timer whose block is over, on whichever day it was started. A refused request isn't
 * repeated while the screen stays; other failures are retried every minute.
 */
export function useTimerEnds(
  blocks: TimeBlock[] | undefined,
  logs: TimeBlockLog[] | undefined,
  onRefused: (error: ApiError | SerializedError) => void = () => {},
): void {
  const [updateTimer] = useUpdateTimerMutation();
  const untilRead = useAwaitRefetch();
  const readClock = useReadServiceClock();
  const refused = useRef(new Set<string>());
  const running = runningTimers(blocks, logs);
  const findOverdue = () =>
    running.filter((timer) => isTimerOver(timer, Date.now(), serviceNow())).map(keyOf);
  // The keys of the overdue timers, with the current minute: a new value each minute retries what has failed.
  const due = useSyncExternalStore(everySecondWhile(running.length > 0), () => {
    const overdue = findOverdue();
    return overdue.length ? [...overdue, Math.floor(Date.now() / MINUTE)].join() : '';
  });

  async function end(key: string, { blockId, date }: TimeBlockLog) {
    const { error } = await updateTimer({ blockId, date, action: 'end' });
    if (error && isFinalRefusal(error as ApiError)) {
      refused.current.add(key);
      onRefused(error);
    }
    await untilRead('getLogs');
  }
  async function endIfOver(key: string, timer: RunningTimer) {
    inFlight.add(key);
    await readClock();
    if (isTimerOver(timer, Date.now(), serviceNow())) await end(key, timer.log);
    inFlight.delete(key);
  }
  const endOverdue = useEffectEvent(() => {
    const overdue = findOverdue();
    for (const timer of running) {
      const key = keyOf(timer);
      if (!overdue.includes(key) || inFlight.has(key) || refused.current.has(key)) continue;
      void endIfOver(key, timer);
    }
  });
  useEffect(() => {
    if (due) endOverdue();
  }, [due]);
}
