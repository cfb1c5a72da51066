import type { FocusLog } from '../../../api/shapes/organisers';
import { addDays, dateWithYearIfFar } from '../../../core/dates';
import { durationText, shortDuration } from '../../../core/duration';
import { recordsOf } from '../../../core/fields';
import { liveSeconds } from '../../../organisers/focusTimer';

// The service stores each day's focus time as a log. A log can still be running, so all figures depend on `now`.

export type DayLogs = ReadonlyMap<string, FocusLog>;

/** The logs by day; of two for one day, the later one counts. */
export const byDay = (logs: FocusLog[] | undefined): DayLogs =>
  new Map(recordsOf(logs).map((log) => [log.date, log]));

/** The totals of many logs, as functions of the time: each tick only counts the running logs again. */
export function totalsOf(logs: readonly (FocusLog | undefined)[]) {
  const running = logs.filter((log) => log?.activeSince);
  const ended = logs.map((log) => (log?.activeSince ? 0 : liveSeconds(log, 0)));
  const sum = ended.reduce((total, seconds) => total + seconds, 0);
  const most = ended.reduce((longest, seconds) => Math.max(longest, seconds), 1);
  const days = ended.filter((seconds) => seconds > 0).length;
  return {
    sumAt: (now: number) => running.reduce((total, log) => total + liveSeconds(log, now), sum),
    mostAt: (now: number) => Math.max(most, ...running.map((log) => liveSeconds(log, now))),
    /** The number of days with any time. */
    daysAt: (now: number) => days + running.filter((log) => liveSeconds(log, now) > 0).length,
  };
}

/** Counts the days in a row with any time. Today counts once it has some; an empty today ends no streak. */
export function streakOf(logs: DayLogs, today: string) {
  let streak = 0;
  for (let day = addDays(today, -1); ; day = addDays(day, -1)) {
    const log = logs.get(day);
    if (!log?.activeSince && !log?.seconds) break;
    streak += 1;
  }
  return { at: (now: number) => streak + (liveSeconds(logs.get(today), now) > 0 ? 1 : 0) };
}

export const lastDays = (logs: DayLogs, today: string, count: number) =>
  Array.from({ length: count }, (_, ago) => {
    const day = addDays(today, -ago);
    return { day, log: logs.get(day) };
  });

export const HISTORY_RANGES = [
  { value: '7', label: '7d' },
  { value: '14', label: '14d' },
  { value: '30', label: '30d' },
  { value: '90', label: '90d' },
  { value: '365', label: '1y' },
  { value: 'all', label: 'All' },
] as const;
export type HistoryRange = (typeof HISTORY_RANGES)[number]['value'];

/** Long ranges list only days that have any time. */
export const isLong = (range: HistoryRange): boolean => !['7', '14', '30'].includes(range);

/** The newest day first. */
export function historyRows(logs: FocusLog[] | undefined, range: HistoryRange, today: string) {
  if (!isLong(range)) return lastDays(byDay(logs), today, Number(range));
  const first = range === 'all' ? '' : addDays(today, 1 - Number(range));
  return recordsOf(logs)
    .filter((log) => log.date <= today && log.date >= first && (log.activeSince || log.seconds > 0))
    .map((log) => ({ day: log.date, log }))
    .sort((a, b) => (a.day < b.day ? 1 : -1));
}

/** "Mon, 5 Jan", with the year if another one could be meant. */
export const dayLabel = (day: string, today: string): string =>
  dateWithYearIfFar(day, today, 'weekdayAndDate');

/** "1h 2m 3s / 8h" */
export const goalText = (seconds: number, goalSeconds: number): string =>
  `${durationText(seconds)} / ${shortDuration(goalSeconds)}`;
