import { useEffect, useEffectEvent } from 'react';
import { ON_RETURN, useRefetchStale } from '../../../api/refetch';

// The page stays mounted for days, so all its answers are refetched together, as if they were one.

interface Refetchable {
  isUninitialized?: boolean;
  refetch: () => unknown;
}

const refetchers = new Set<() => unknown>();

/** Has these answers refetched whenever the whole page is. */
export function useRefetchWithPage(...answers: Refetchable[]): void {
  const refetchAll = useEffectEvent(() =>
    Promise.allSettled(
      answers.map(({ isUninitialized, refetch }) => (isUninitialized ? undefined : refetch())),
    ),
  );
  useEffect(() => {
    const refetchOwn = () => refetchAll();
    refetchers.add(refetchOwn);
    return () => void refetchers.delete(refetchOwn);
  }, []);
}

const page = { startedTimeStamp: 0, refetch: refetchPage };

/** Refetches everything on the page. Resolves once every answer has arrived or failed. */
export function refetchPage(): Promise<unknown> {
  page.startedTimeStamp = Date.now();
  return Promise.allSettled([...refetchers].map((refetchOwn) => refetchOwn()));
}

/** Refetches the page on a new day, and on return to the page or the app after a while. */
export function useRefetchStalePage(): void {
  useEffect(() => {
    // A page that has just opened has fetched everything.
    page.startedTimeStamp = Date.now();
  }, []);
  useRefetchStale(page, ON_RETURN);
}
