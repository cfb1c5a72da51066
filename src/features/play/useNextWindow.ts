import { useEffect, useState } from 'react';
import type { useGetDailyQuizStatusQuery } from '../../api/dailyQuizApi';
import { afterFrame } from '../../core/afterFrame';
import { useRetry } from '../../core/requests/useRetry';

const NOTICE_MS = 12_000;

export type StatusQuery = ReturnType<typeof useGetDailyQuizStatusQuery>;

/**
 * Refetches the status once the window is over, and retries with pauses while the service still returns the old
 * one.
 */
export function useNextWindow(query: StatusQuery, isOver: boolean): void {
  const { refetch } = query;
  useEffect(() => {
    // A stored window may be over when the section opens: its query only starts after this effect.
    return isOver ? afterFrame(() => void refetch()) : undefined;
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
