import { useEffect } from 'react';
import { onFlip } from '../offline/connectivity';

const RETRY_MS = 30_000;

interface Asked {
  isError: boolean;
  /** When it was last asked for: a try that fails at once is never seen as running. */
  startedTimeStamp?: number;
  refetch: () => unknown;
}

/** For what a screen fetches itself, past the request cache, which asks again for its own queries. */
export function useRetry({ isError, startedTimeStamp, refetch }: Asked) {
  useEffect(() => {
    if (!isError) return;
    const timer = setTimeout(refetch, RETRY_MS);
    const stopWaiting = onFlip((isOnline) => {
      if (isOnline) void refetch();
    });
    return () => {
      clearTimeout(timer);
      stopWaiting();
    };
  }, [isError, startedTimeStamp, refetch]);
}
