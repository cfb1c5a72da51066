import { addDays, localDateKey, parseYMD } from '../../../core/dates';
import { FOCUS_MINUTES } from './focusSettings';

// The service knows one timer, whatever it was started as. The phone keeps the start of the stretch
// that is a pomodoro's phase: nothing else may end as one.

const NEXT = 'after ';

/** Kept until the logs tell when it began: the next one will be a phase, not the one known so far. */
export const nextStretch = (known: string | null | undefined): string => `${NEXT}${known ?? ''}`;

/** When the running stretch began as a phase; null for one that is none. */
export function phaseStart(activeSince: string | null | undefined, kept: string): number | null {
  if (!activeSince) return null;
  const since = Date.parse(activeSince);
  if (kept.startsWith(NEXT)) return kept === nextStretch(activeSince) ? null : since;
  const start = Date.parse(kept);
  if (start === since) return start;

  // After midnight it runs on as a stretch of the new day.
  const today = localDateKey(new Date(since));
  const isFromMidnight = since === parseYMD(today).getTime();
  const isFromEvening = localDateKey(new Date(start)) === addDays(today, -1);
  const isRecent = since - start <= FOCUS_MINUTES.max * 60_000;
  return isFromMidnight && isFromEvening && isRecent ? start : null;
}

const FIRST_WAIT_MS = 5_000;
const LONGEST_WAIT_MS = 5 * 60_000;

/** How long to wait after so many tries that failed. */
export const waitAfter = (tries: number): number =>
  Math.min(LONGEST_WAIT_MS, FIRST_WAIT_MS * 2 ** (tries - 1));
