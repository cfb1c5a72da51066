import type { InOneTab } from './types';

const LOCK = 'sending';
/** A tab reads what another one has stored up to 0.1 s late, although it already has the other one's lock. */
const STORAGE_DELAY_MS = 200;
/** The other tab may be sending on a dead line, and a hidden one has slow timers. */
const LONGEST_WAIT_MS = 5_000;

const wait = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

export const inOneTab: InOneTab = async (task) => {
  // Browsers offer no locks to a page without HTTPS, except on localhost.
  if (!('locks' in navigator)) {
    await task();
    return true;
  }
  const { locks } = navigator;
  const isFree = await locks.request(LOCK, { ifAvailable: true }, async (lock) => {
    if (!lock) return false;
    await wait(STORAGE_DELAY_MS);
    await task();
    return true;
  });
  if (isFree) return true;
  const otherTask = locks.request(LOCK, { mode: 'shared' }, () => {});
  await Promise.race([otherTask.then(() => wait(STORAGE_DELAY_MS)), wait(LONGEST_WAIT_MS)]);
  return false;
};
