/*
 * Gives each status its label, icon and colours, and each percentage its colours. `levelLook`
 * borrows those of right and wrong answers, so a change to them shows in both places.
 */
import type { IconName } from '../../../../ui/icons';
import { tints } from '../../../../ui/theme';
import type { Status } from './resultRows';

interface StatusLook {
  label: string;
  icon: IconName;
  /** For texts and icons. */
  color: string;
  /** For areas. */
  fill: string;
}

export const statusLooks: Record<Status, StatusLook> = {
  correct: { label: 'Correct', icon: 'check-circle', color: '#059669', fill: tints.emerald },
  wrong: { label: 'Wrong', icon: 'x-circle', color: tints.rose, fill: tints.rose },
  skipped: { label: 'Skipped', icon: 'minus-circle', color: '#c96a00', fill: tints.amber },
};

const fair = { color: '#b07800', fill: '#eab308' };

/** Green for a good result, yellow from 40 percent, red below. */
export function levelLook(percent: number, good: number): Pick<StatusLook, 'color' | 'fill'> {
  // This comes before the limit of 40: if `good` is 40 or less, yellow is never reached.
  if (percent >= good) return statusLooks.correct;
  return percent >= 40 ? fair : statusLooks.wrong;
}
