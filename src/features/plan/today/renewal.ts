import { useEffect, useEffectEvent } from 'react';
import { ON_RETURN, useRefetchStale } from '../../../api/refetch';

// The page stays mounted for days: all that it shows is asked for again at once, as if it were one answer.

interface Asked {
  isUninitialized?: boolean;
  refetch: () => unknown;
}

const asking = new Set<() => unknown>();

/** Has answers of the page renewed with all others. */
export function useRenewed(...answers: Asked[]): void {
  const ask = useEffectEvent(() =>
    Promise.allSettled(
      answers.map(({ isUninitialized, refetch }) => (isUninitialized ? undefined : refetch())),
    ),
  );
  useEffect(() => {
    const renew = () => ask();
    asking.add(renew);
    return () => void asking.delete(renew);
  }, []);
}

const page = { startedTimeStamp: 0, refetch: renewAll };

/** Done once every answer has come or failed. */
export function renewAll(): Promise<unknown> {
  page.startedTimeStamp = Date.now();
  return Promise.allSettled([...asking].map((renew) => renew()));
}

/** Renews everything on a new day, and on return to the page or the app after a while. */
export function useRenewal(): void {
  useEffect(() => {
    // A page that opens has just asked for everything.
    page.startedTimeStamp = Date.now();
  }, []);
  useRefetchStale(page, ON_RETURN);
}
