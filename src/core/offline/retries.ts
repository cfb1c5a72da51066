import { isOnline, onOnlineChange } from './connectivity';

const FIRST_MS = 5_000;
const LONGEST_MS = 120_000;

/** Retries what couldn't be sent: after ever longer pauses, and as soon as the service is back. */
export function createRetries(attempt: () => void) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let pause = FIRST_MS;

  function cancel(): void {
    clearTimeout(timer);
    timer = undefined;
  }
  /** After a success: the next pause is a short one again. */
  function resetPause(): void {
    pause = FIRST_MS;
  }
  onOnlineChange((online) => {
    if (!online) return cancel();
    resetPause();
    attempt();
  });

  return {
    cancel,
    resetPause,
    later(): void {
      if (!isOnline() || timer !== undefined) return;
      timer = setTimeout(() => {
        timer = undefined;
        attempt();
      }, pause);
      pause = Math.min(3 * pause, LONGEST_MS);
    },
  };
}
