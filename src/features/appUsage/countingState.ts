import type { IconName } from '../../ui/icons';
import { tints } from '../../ui/theme';

interface CountingState {
  text: string;
  tint: string;
  /** The tint itself is too pale to be read on white. */
  textClass: string;
  /** A dot stands in its place otherwise. */
  icon?: IconName;
}

const amber = { tint: tints.amber, textClass: 'text-amber-700 dark:text-amber-500' };
const emerald = { tint: tints.emerald, textClass: 'text-emerald-700 dark:text-emerald-500' };

/** What becomes of the time that passes now. */
export function countingState(isCounting: boolean, isWaiting: boolean): CountingState {
  if (isWaiting) return { ...amber, text: 'Saving when online', icon: 'cloud-off' };
  return isCounting ? { ...emerald, text: 'Counting' } : { ...amber, text: 'Paused' };
}
