import type { Entry } from './outline';
import type { StudyProgressKey } from './studyProgressKey';

export type Ticked = ReadonlySet<StudyProgressKey>;

export const countTicked = (units: StudyProgressKey[], ticked: Ticked): number =>
  units.reduce((count, key) => (ticked.has(key) ? count + 1 : count), 0);

export const progressTint = (percent: number) =>
  percent >= 80 ? 'emerald' : percent >= 40 ? 'indigo' : 'amber';

/** As `aria-checked` has it. Ticks never spread: an entry can be full and yet unticked. */
export type TickState = boolean | 'mixed';

export function tickStateOf({ key, units }: Entry, count: number, ticked: Ticked): TickState {
  if (ticked.has(key)) return true;
  return count > 0 && count < units.length ? 'mixed' : false;
}
