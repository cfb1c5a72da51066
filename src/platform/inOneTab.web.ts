import type { InOneTab } from './types';

const LOCK = 'sending';
/** A tab reads what another one has stored up to 0.1 s late, although it already has the other one's lock. */
const STORAGE_DELAY_MS = 200;
const LONGEST_WAIT_MS = 5_000;

const wait = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

export const inOneTab: InOneTab = async (task) => {
  // Browsers offer no locks to a page without HTTPS, except on localhost.
  if (!('locks' in navigator)) return task();
  const turn = { hasBegun: false };
  const done = navigator.locks.request(LOCK, async () => {
    turn.hasBegun = true;
    await wait(STORAGE_DELAY_MS);
    await task();
  });
  await Promise.race([done, wait(LONGEST_WAIT_MS)]);
  if (turn.hasBegun) await done;
};
