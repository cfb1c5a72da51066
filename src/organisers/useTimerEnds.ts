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
  const findOverdue = () => running.filter((timer) => isTimerOver(timer, Date.now(), serviceNow()));
  // The keys of the overdue timers, with the current minute: a new value each minute retries what has failed.
  const due = useSyncExternalStore(everySecondWhile(running.length > 0), () => {
    const overdue = findOverdue().map(keyOf);
    return overdue.length ? [...overdue, Math.floor(Date.now() / MINUTE)].join() : '';
  });

  const findUnsent = () =>
    findOverdue().filter((timer) => {
      const key = keyOf(timer);
      return !inFlight.has(key) && !refused.current.has(key);
    });
  async function end(timer: RunningTimer) {
    const key = keyOf(timer);
    const { blockId, date } = timer.log;
    inFlight.add(key);
    const { error } = await updateTimer({ blockId, date, action: 'end' });
    if (error && isFinalRefusal(error as ApiError)) {
      refused.current.add(key);
      onRefused(error);
    }
    await untilRead('getLogs');
    inFlight.delete(key);
  }
  const endOverdue = useEffectEvent(() => findUnsent().forEach((timer) => void end(timer)));
  const checkOverdue = useEffectEvent(() => {
    if (findUnsent().length) void readClock().then(() => endOverdue());
  });
  useEffect(() => {
    if (due) checkOverdue();
  }, [due]);
}
