import {
  addDays,
  dayAndTime,
  formatYMD,
  localDateKey,
  parseYMD,
  timeOfDay,
} from '../../core/dates';
import { groupBy } from '../../core/groupBy';
import { percentOf } from '../../core/percent';
import type { PastPeriod } from './periodList';

export interface PeriodRow {
  period: PastPeriod;
  /** Null if the windows aren't numbered. */
  testNumber: number | null;
  /** The heading above a day's first row; null for the others. */
  day: string | null;
}

/**
 * Groups the windows by the day on which they began, and numbers them down to 1 for the oldest. `total` is null if they
 * can't be numbered.
 */
export function periodRows(periods: PastPeriod[], total: number | null): PeriodRow[] {
  const numbered = periods.map((period, at) => ({
    period,
    testNumber: total === null ? null : total - at,
  }));
  const days = groupBy(numbered, ({ period }) =>
    localDateKey(new Date(period.periodStart || Date.now())),
  );
  return [...days].flatMap(([day, rows]) =>
    rows.map((row, at) => ({ ...row, day: at === 0 ? formatYMD(day, 'full') : null })),
  );
}

/** When the window started and ended; empty if either is unknown, and for the whole of the day above the row. */
export function spanOf({ periodStart, nextPeriodStart }: PastPeriod): string {
  const start = periodStart && dayAndTime(periodStart);
  const end = nextPeriodStart && timeOfDay(nextPeriodStart);
  if (!start || !end) return '';
  const day = localDateKey(new Date(periodStart));
  const isWholeDay =
    periodStart === parseYMD(day).getTime() &&
    nextPeriodStart === parseYMD(addDays(day, 1)).getTime();
  return isWholeDay ? '' : `${start} – ${end}`;
}

/** Whether the window's questions are fixed or drawn on practice. Names the chosen `subject`, if any. */
export function kindOf({ hasSnapshot }: PastPeriod, subject: string): string {
  if (subject) return `${subject} · ${hasSnapshot ? 'fixed set' : 'drawn on practice'}`;
  return hasSnapshot ? 'fixed set for this window' : 'questions drawn on practice';
}

/** How much of the window the user has answered; null if nothing is known. */
export function attemptOf(period: PastPeriod): { attempted: string; correct: string } | null {
  const { attemptedQuestionCount: attempted, correctCount: correct, questionCount = 0 } = period;
  if (typeof attempted !== 'number' || period.periodAttemptStatus === 'not_started') return null;
  const share = attempted > 0 ? ` (${percentOf(correct ?? 0, attempted)}%)` : '';
  return {
    attempted: `You: ${attempted}/${questionCount} attempted`,
    correct: correct ? ` · ${correct} correct${share}` : '',
  };
}
