import type { Entry } from './outline';
import type { StudyProgressKey } from '../api/studyProgressKey';

export type Ticked = ReadonlySet<StudyProgressKey>;

export const countTicked = (units: StudyProgressKey[], ticked: Ticked): number =>
  units.reduce((count, key) => (ticked.has(key) ? count + 1 : count), 0);

export const progressTint = (percent: number) =>
  percent >= 80 ? 'emerald' : percent >= 40 ? 'indigo' : 'amber';

type Tickable = Pick<Entry, 'key' | 'units'>;

/** Whether an entry is ticked itself, or all units below it are. */
export const isDone = ({ key, units }: Tickable, ticked: Ticked): boolean =>
  ticked.has(key) || (units.length > 0 && countTicked(units, ticked) === units.length);

/** True once an entry is ticked itself. Until then, 'some' or 'all' of the units below it may be ticked. */
export type TickState = boolean | 'some' | 'all';

/** `count`: how many of the entry's units are ticked. */
export const tickStateOf = ({ key, units }: Tickable, count: number, ticked: Ticked): TickState =>
  ticked.has(key) || (count > 0 && (count < units.length ? 'some' : 'all'));
