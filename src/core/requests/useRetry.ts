import { useEffect } from 'react';
import { onOnlineChange } from '../offline/connectivity';

const RETRY_MS = 30_000;

interface Fetched {
  isError: boolean;
  /** Starts the next pause: a retry that fails at once never shows as loading. */
  startedTimeStamp?: number;
  refetch: () => unknown;
}

/** Retries what a screen fetches without the request cache. Cached queries are retried by `retryFailed`. */
export function useRetry({ isError, startedTimeStamp, refetch }: Fetched) {
  useEffect(() => {
    if (!isError) return;
    const timer = setTimeout(refetch, RETRY_MS);
    const stopListening = onOnlineChange((isOnline) => {
      if (isOnline) void refetch();
    });
    return () => {
      clearTimeout(timer);
      stopListening();
    };
  }, [isError, startedTimeStamp, refetch]);
}
