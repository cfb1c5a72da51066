import { useEffect } from 'react';

const RETRY_MS = 30_000;

/** Asks again for what didn't come: a screen that stays mounted would go without it until a restart. */
export function useRetry({ isError, refetch }: { isError: boolean; refetch: () => unknown }) {
  useEffect(() => {
    if (!isError) return;
    const timer = setTimeout(refetch, RETRY_MS);
    return () => clearTimeout(timer);
  }, [isError, refetch]);
}
