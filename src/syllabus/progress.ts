import type { Entry } from './outline';
import type { StudyProgressKey } from './studyProgressKey';

export type Ticked = ReadonlySet<StudyProgressKey>;

export const countTicked = (units: StudyProgressKey[], ticked: Ticked): number =>
  units.reduce((count, key) => (ticked.has(key) ? count + 1 : count), 0);

export const progressTint = (percent: number) =>
  percent >= 80 ? 'emerald' : percent >= 40 ? 'indigo' : 'amber';

type Ticking = Pick<Entry, 'key' | 'units'>;

/** Ticked as a whole, or in all its parts. */
export const isDone = ({ key, units }: Ticking, ticked: Ticked): boolean =>
  ticked.has(key) || (units.length > 0 && countTicked(units, ticked) === units.length);

/** As `aria-checked` has it. Ticks never spread: what is full has a tick of its own to get. */
export type TickState = boolean | 'mixed';

/** `count`: how many of its units are ticked. */
export const tickStateOf = ({ key }: Ticking, count: number, ticked: Ticked): TickState =>
  ticked.has(key) || (count > 0 && 'mixed');
