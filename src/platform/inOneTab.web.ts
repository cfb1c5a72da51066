import type { InOneTab } from './types';

const LOCK = 'sending';
/** A tab reads what another one has stored up to 0.1 s late, although it already has the other one's lock. */
const STORAGE_DELAY_MS = 200;
const LONGEST_WAIT_MS = 5_000;

const wait = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

export const inOneTab: InOneTab = async (task) => {
  // Browsers offer no locks to a page without HTTPS, except on localhost.
  if (!('locks' in navigator)) return task();
  // Chromium may never grant a lock whose last holder has gone into the back/forward cache, until a request is aborted.
  const waiting = new AbortController();
  const limit = setTimeout(() => waiting.abort(), LONGEST_WAIT_MS);
  try {
    await navigator.locks.request(LOCK, { signal: waiting.signal }, async () => {
      clearTimeout(limit);
      await wait(STORAGE_DELAY_MS);
      await task();
    });
  } catch (error) {
    if (!waiting.signal.aborted) throw error;
  }
};
