import { useEffect, useState, useSyncExternalStore } from 'react';
import type { useGetDailyQuizStatusQuery } from '../../api/dailyQuizApi';
import { everySecond } from '../../core/repeatEvery';
import { useRetry } from '../../core/requests/useRetry';
import { toPhoneTime } from '../../core/serviceClock';

const NOTICE_MS = 12_000;

/**
 * Refetches the status when the window ends, and retries with pauses while the service still returns the old
 * one.
 */
export function useNextWindow(query: ReturnType<typeof useGetDailyQuizStatusQuery>): void {
  const { currentData, refetch } = query;
  const { data: status, answeredAt = 0 } = currentData ?? {};
  const { nextPeriodStart, serverTime } = status ?? {};
  const end = toPhoneTime(nextPeriodStart, serverTime, answeredAt);
  const isOver = useSyncExternalStore(everySecond, () => Date.now() >= end);

  useEffect(() => {
    if (isOver) void refetch();
  }, [isOver, refetch]);
  useRetry({ ...query, isError: isOver });
}

/** True for a while after a new window has begun; not for the first one seen. */
export function useIsNewWindow(periodIndex: number | undefined): boolean {
  const [last, setLast] = useState(periodIndex);
  const [isNew, setNew] = useState(false);
  if (periodIndex !== undefined && periodIndex !== last) {
    setLast(periodIndex);
    setNew(last !== undefined);
  }
  useEffect(() => {
    if (!isNew) return;
    const timer = setTimeout(() => setNew(false), NOTICE_MS);
    return () => clearTimeout(timer);
  }, [isNew, last]);
  return isNew;
}
