import { tints } from '../../../../ui/theme';

/** Rounded to seconds, halves up: -5.5 s is -5. */
export const secondsOf = (ms = 0): number => Math.round(ms / 1000) || 0;

/** Up to this difference in seconds, a subject counts as on pace. */
const ON_PACE = 5;

/** Compares the time per question in a subject with the user's average. */
export function paceOf(deltaMs: number | undefined) {
  const seconds = secondsOf(deltaMs);
  if (seconds > ON_PACE) return { label: `+${seconds}s slower`, color: tints.rose };
  if (seconds < -ON_PACE) return { label: `${seconds}s faster`, color: tints.emerald };
  return { label: 'on pace', color: tints.slate };
}

/** The minutes that a slower pace costs over 100 questions; null if it is too little to practise for. */
export const extraMinutes = (deltaMs = 0): number | null =>
  deltaMs > 1000 * ON_PACE ? Math.round((100 * deltaMs) / 60_000) : null;
