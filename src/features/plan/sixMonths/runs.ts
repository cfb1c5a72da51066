import type { Commitments, SixMonthsRun, NewSixMonthsRun } from '../../../api/shapes/sixMonths';
import { pluralize } from '../../../core/pluralize';
import { DAY_MS, momentFormatter } from '../../../core/dates';
import { recordsOf, textsOf, trimmedText } from '../../../core/fields';
import { clampBetween } from '../../../core/clampBetween';

export const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;

/** The shortest and longest run that ends on a chosen date. */
export const MIN_DAYS = 7;
export const MAX_DAYS = 730;
/** Counted from now; the extra minute leaves time to choose. */
export const EARLIEST_END_MS = MIN_DAYS * DAY_MS + MINUTE_MS;
export const LATEST_END_MS = MAX_DAYS * DAY_MS;

export const ALLOWED_MONTHS = [3, 6, 12];
const DAYS_A_MONTH = 30.44;

export const longDate = momentFormatter({ day: 'numeric', month: 'short', year: 'numeric' });
export const longDateTime = momentFormatter({
  day: 'numeric',
  month: 'short',
  year: 'numeric',
  hour: 'numeric',
  minute: '2-digit',
});

/** Keeps the time of day; in a month that is too short, the result is its last day. */
export function addCalendarMonths(moment: number, months: number): number {
  const date = new Date(moment);
  const day = date.getDate();
  date.setMonth(date.getMonth() + months);
  if (date.getDate() !== day) date.setDate(0);
  return date.getTime();
}

type Planned = Pick<SixMonthsRun, 'startAt' | 'endAt' | 'durationMonths'>;

/** Days of a run are 24 hours each, counted from its start. */
const dayAt = (elapsed: number, totalDays: number) =>
  Math.min(totalDays, Math.floor(elapsed / DAY_MS) + 1);

function spanOf({ startAt, endAt }: Planned) {
  const [start, end] = [Date.parse(startAt), Date.parse(endAt)];
  const totalMs = Math.max(1, end - start);
  return { start, end, totalMs, totalDays: Math.max(1, Math.round(totalMs / DAY_MS)) };
}

/** The progress of a run at `now`. */
export function computeRunView(run: Planned, now: number) {
  const { start, end, totalMs, totalDays } = spanOf(run);
  const remainingMs = Math.max(0, end - now);
  const elapsed = clampBetween(now - start, 0, totalMs);
  return {
    remaining: {
      days: Math.floor(remainingMs / DAY_MS),
      hours: Math.floor((remainingMs % DAY_MS) / HOUR_MS),
      minutes: Math.floor((remainingMs % HOUR_MS) / MINUTE_MS),
      seconds: Math.floor((remainingMs % MINUTE_MS) / 1000),
    },
    finished: remainingMs === 0,
    percent: (elapsed / totalMs) * 100,
    dayNumber: dayAt(elapsed, totalDays),
    totalDays,
  };
}

/**
 * The number of months that the progress bar is divided into. A run to a chosen date can end within a month: then
 * the last part of the bar is full too early, or not quite full at the end.
 */
export function segmentCount(run: Planned): number {
  return run.durationMonths || Math.max(1, Math.round(spanOf(run).totalMs / DAY_MS / DAYS_A_MONTH));
}

/** The elapsed share of a month, from 0 to 1. Months are counted from the run's start. */
export function segmentFill({ startAt }: Planned, index: number, now: number): number {
  const start = Date.parse(startAt);
  const [from, to] = [addCalendarMonths(start, index), addCalendarMonths(start, index + 1)];
  return clampBetween((now - from) / Math.max(1, to - from), 0, 1);
}

/** "3 hours". Each unit is rounded from the next smaller one. */
export function humanDuration(ms: number): string {
  const seconds = Math.max(0, Math.round(ms / 1000));
  const minutes = Math.round(seconds / 60);
  const hours = Math.round(minutes / 60);
  const days = Math.round(hours / 24);
  if (seconds < 60) return pluralize(seconds, 'second');
  if (minutes < 60) return pluralize(minutes, 'minute');
  if (hours < 24) return pluralize(hours, 'hour');
  return days < 31 ? pluralize(days, 'day') : pluralize(Math.round(days / DAYS_A_MONTH), 'month');
}

/** The percentage of a past run, with no more decimals than needed. */
export function historyPercent(percent: number): string {
  if (!(percent > 0)) return '0';
  if (percent < 0.01) return '<0.01';
  return String(Number(percent.toFixed(percent < 10 ? 2 : 1)));
}

export const runLengthLabel = (run: Planned): string =>
  run.durationMonths
    ? `${run.durationMonths} month challenge`
    : `${spanOf(run).totalDays} day challenge`;

export function summariseRun(run: SixMonthsRun) {
  const { start, end, totalMs, totalDays } = spanOf(run);
  const completed = run.status === 'completed';
  const stoppedAt = run.abandonedAt ?? run.completedAt;
  const lasted =
    run.finalProgress?.elapsedMs ??
    (stoppedAt ? Date.parse(stoppedAt) - start : completed ? totalMs : 0);
  const elapsedMs = clampBetween(lasted, 0, totalMs);
  const percent = (elapsedMs / totalMs) * 100;
  const goal = trimmedText(run.goal);
  const length = runLengthLabel(run);
  return {
    completed,
    title: goal || length,
    /** Null if the title already states the length. */
    lengthLabel: goal ? length : null,
    startMs: start,
    plannedEndMs: end,
    stoppedMs: stoppedAt ? Date.parse(stoppedAt) : start + elapsedMs,
    elapsedMs,
    percent,
    percentLabel: historyPercent(percent),
    lastedLabel: humanDuration(elapsedMs),
    totalDays,
    dayNumber: dayAt(elapsedMs, totalDays),
  };
}
type RunSummary = ReturnType<typeof summariseRun>;

export function commitmentsOf({ commitments }: Partial<SixMonthsRun>): Commitments {
  return { will: textsOf(commitments?.will), wont: textsOf(commitments?.wont) };
}

/** The request that starts the same run again from now, with its goal, promises and length. */
export function restartBodyOf(
  run: SixMonthsRun,
  allowedMonths: readonly number[] = ALLOWED_MONTHS,
  now = Date.now(),
): NewSixMonthsRun {
  const { durationMonths: months, goal } = run;
  const kept = { goal: trimmedText(goal), commitments: commitmentsOf(run) };
  if (months && allowedMonths.includes(months)) return { months, ...kept };
  const totalMs = clampBetween(spanOf(run).totalMs, EARLIEST_END_MS, LATEST_END_MS);
  return { endAt: new Date(now + totalMs).toISOString(), ...kept };
}

/** Groups runs by goal, or by length if they have none. Runs and groups are sorted newest first. */
export function groupRunHistory(runs: readonly SixMonthsRun[]) {
  const groups = new Map<string, { run: SixMonthsRun; summary: RunSummary }[]>();
  for (const run of recordsOf([...runs])) {
    const goal = trimmedText(run.goal).toLowerCase();
    const key = goal ? `goal:${goal}` : `length:${runLengthLabel(run)}`;
    const rows = groups.get(key) ?? [];
    groups.set(key, rows);
    rows.push({ run, summary: summariseRun(run) });
  }
  return [...groups]
    .map(([key, rows]) => {
      rows.sort((a, b) => b.summary.startMs - a.summary.startMs);
      const latest = rows[0]!;
      const lengths = new Set(rows.map(({ run }) => runLengthLabel(run)));
      const summaries = rows.map(({ summary }) => summary);
      return {
        key,
        title: latest.summary.title,
        rows,
        completedCount: summaries.filter(({ completed }) => completed).length,
        bestLabel: historyPercent(Math.max(...summaries.map(({ percent }) => percent))),
        totalLabel: humanDuration(summaries.reduce((sum, { elapsedMs }) => sum + elapsedMs, 0)),
        /** Null if the runs differ in length. */
        lengthLabel: lengths.size === 1 ? runLengthLabel(latest.run) : null,
        latest,
      };
    })
    .sort((a, b) => b.latest.summary.startMs - a.latest.summary.startMs);
}
export type RunHistoryGroup = ReturnType<typeof groupRunHistory>[number];
