import { useState } from 'react';
import { addDays, localDateKey, parseYMD } from '../../../core/dates';
import { kv, trySet } from '../../../core/kv';

const KEY = 'revision-schedule-window';

/** The choices in days; null means no limit. */
export const SCHEDULE_WINDOWS: readonly { label: string; value: number | null }[] = [
  { label: 'All time', value: null },
  { label: '1 day', value: 1 },
  { label: '3 days', value: 3 },
  { label: '7 days', value: 7 },
  { label: '14 days', value: 14 },
  { label: '1 month', value: 30 },
  { label: '2 months', value: 60 },
  { label: '3 months', value: 90 },
  { label: '4 months', value: 120 },
  { label: '6 months', value: 180 },
  { label: '8 months', value: 240 },
  { label: '10 months', value: 300 },
  { label: '1 year', value: 365 },
];

export interface ScheduleWindow {
  days: number;
  /** Inclusive; `end` is exclusive. */
  from: number;
  end: number;
}

/** The window from `days` before today to `days` after it, in whole days. */
export function windowAround(now: number, days: number | null): ScheduleWindow | null {
  if (days === null) return null;
  const today = localDateKey(new Date(now));
  const [from, end] = [-days, days + 1].map((count) => parseYMD(addDays(today, count)).getTime());
  return { days, from: from!, end: end! };
}

function storedDays(): number | null {
  const days = Number(kv.getString(KEY) ?? '');
  return days > 0 && Number.isFinite(days) ? days : null;
}

/** The window that was last chosen on this phone. */
export function useScheduleWindow(now: number) {
  const [days, setDays] = useState(storedDays);
  function chooseWindow(chosen: number | null) {
    setDays(chosen);
    trySet(KEY, chosen === null ? 'all' : String(chosen));
  }
  return { window: windowAround(now, days), chooseWindow };
}
