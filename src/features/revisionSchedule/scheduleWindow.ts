import { useState } from 'react';
import { DAY_MS } from '../../core/dates';
import { kv, trySet } from '../../core/kv';

const KEY = 'revision-schedule-window';

/** By days; null sets no limit. */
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
  /** Between these times lies what is shown. */
  from: number;
  to: number;
}

const around = (now: number, days: number | null): ScheduleWindow | null =>
  days === null ? null : { days, from: now - days * DAY_MS, to: now + days * DAY_MS };

function storedDays(): number | null {
  const days = Number(kv.getString(KEY) ?? '');
  return days > 0 && Number.isFinite(days) ? days : null;
}

/** The window that was last chosen on this phone. Its limits stay as they were when it was set. */
export function useScheduleWindow() {
  const [window, setWindow] = useState(() => around(Date.now(), storedDays()));
  function chooseWindow(days: number | null) {
    setWindow(around(Date.now(), days));
    trySet(KEY, days === null ? 'all' : String(days));
  }
  return { window, chooseWindow };
}
