import { recordsOf } from '../../../core/fields';
import { clampBetween } from '../../../core/clampBetween';

const FOCUS_MODES = ['stopwatch', 'pomodoro', 'countdown'] as const;
export type FocusMode = (typeof FOCUS_MODES)[number];

/** The screen opens with the mode asked for, else with the pomodoro if that was used last, else the stopwatch. */
export const modeAtOpening = (asked: FocusMode | undefined, stored: string | null): FocusMode =>
  asked && FOCUS_MODES.includes(asked) ? asked : stored === 'pomodoro' ? 'pomodoro' : 'stopwatch';

export const GOAL_MINUTES = [480, 600, 720, 960, 1200, 1440] as const;
export const FOCUS_MINUTES = { min: 1, max: 180, usual: 25 };
export const BREAK_MINUTES = { min: 1, max: 60, usual: 5 };

/** Reads a stored number of minutes; without a valid one, gives the usual one. */
export const storedMinutes = (usual: number) => (stored: string | null) => {
  const minutes = Number(stored);
  return Number.isFinite(minutes) && minutes > 0 ? minutes : usual;
};

export const wholeWithin = (value: number, { min, max }: { min: number; max: number }): number =>
  clampBetween(Math.round(value), min, max);

export interface FocusLap {
  n: number;
  /** The day's time when the lap was taken. */
  total: number;
  split: number;
}

/** The laps of one day, the newest first. */
interface DayLaps {
  date: string;
  laps: FocusLap[];
}

export function storedLaps(stored: string | null): DayLaps {
  try {
    const { date, laps } = JSON.parse(stored ?? '') as Partial<DayLaps>;
    return { date: String(date), laps: recordsOf(laps) };
  } catch {
    return { date: '', laps: [] };
  }
}

export function withLap(laps: FocusLap[], seconds: number): FocusLap[] {
  const total = Math.floor(seconds);
  return [
    { n: laps.length + 1, total, split: Math.max(0, total - (laps[0]?.total ?? 0)) },
    ...laps,
  ];
}
