/*
 * Holds the label, icon and colours of each answer status, and picks a colour for a percentage.
 * The table is a Record, so a new status won't compile until it has a look here.
 */
import type { IconName } from '../../../ui/icons';
import { tints } from '../../../ui/theme';
import type { Status } from './resultRows';

interface StatusLook {
  label: string;
  icon: IconName;
  /** For texts and icons. */
  color: string;
  /** For areas. */
  fill: string;
}

/**
 * Colours the text and icon of a correct answer, whose areas use the emerald tint; the other
 * statuses use one tint for both.
 */
const GREEN = '#059669';
const YELLOW = '#eab308';

export const statusLooks: Record<Status, StatusLook> = {
  correct: { label: 'Correct', icon: 'check-circle', color: GREEN, fill: tints.emerald },
  wrong: { label: 'Wrong', icon: 'x-circle', color: tints.rose, fill: tints.rose },
  skipped: { label: 'Skipped', icon: 'minus-circle', color: tints.amber, fill: tints.amber },
};

/** Green for a good result, yellow from 40 percent, red below. */
export function levelColor(percent: number, good: { from: number; color: string }): string {
  // Checked first, so the good colour wins even with a limit below 40. With a limit of 75, 80 is
  // good, 60 yellow and 39 rose.
  if (percent >= good.from) return good.color;
  return percent >= 40 ? YELLOW : tints.rose;
}
