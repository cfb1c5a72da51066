import { tints } from '../../../../ui/theme';

/** To the nearest second, halves up: -5.5 s is -5. */
export const secondsOf = (ms = 0): number => Math.round(ms / 1000) || 0;

/** A difference of so many seconds is none. */
const ON_PACE = 5;

/** How a subject's time compares with the user's own. */
export function paceOf(deltaMs: number | undefined) {
  const seconds = secondsOf(deltaMs);
  if (seconds > ON_PACE) return { label: `+${seconds}s slower`, color: tints.rose };
  if (seconds < -ON_PACE) return { label: `${seconds}s faster`, color: tints.emerald };
  return { label: 'on pace', color: tints.slate };
}

/** What the difference comes to over 100 questions; null when it is hardly worth a drill. */
export const extraMinutes = (deltaMs = 0): number | null =>
  deltaMs > 1000 * ON_PACE ? Math.round((100 * deltaMs) / 60_000) : null;
