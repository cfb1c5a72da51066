import { formatYMD, localDateKey, momentForm } from '../../core/dates';
import { groupBy } from '../../core/groupBy';
import { percentOf } from '../../core/percent';
import type { PastPeriod } from './periodList';

export interface PeriodRow {
  period: PastPeriod;
  testNumber: number;
  /** Stands above the first window of a day. */
  day: string | null;
}

const time = { hour: '2-digit', minute: '2-digit' } as const;
const momentOf = momentForm({ month: 'short', day: 'numeric', ...time });
const timeOf = momentForm(time);

/** The windows by the days on which they began, numbered down to 1 for the very first. */
export function periodRows(periods: PastPeriod[], total: number): PeriodRow[] {
  const numbered = periods.map((period, at) => ({ period, testNumber: total - at }));
  const days = groupBy(numbered, ({ period }) =>
    localDateKey(new Date(period.periodStart || Date.now())),
  );
  return [...days].flatMap(([day, rows]) =>
    rows.map((row, at) => ({ ...row, day: at === 0 ? formatYMD(day, 'full') : null })),
  );
}

/** From when to when it ran; empty where that isn't known. */
export function spanOf({ periodStart, nextPeriodStart }: PastPeriod): string {
  const start = periodStart && momentOf(periodStart);
  const end = nextPeriodStart && timeOf(nextPeriodStart);
  return start && end ? `${start} – ${end} (server)` : '';
}

/** Whether everybody gets the same questions; `subject` names the one that they are from. */
export function kindOf({ hasSnapshot }: PastPeriod, subject: string): string {
  if (subject) return `${subject} · ${hasSnapshot ? 'fixed set' : 'drawn on practice'}`;
  return hasSnapshot ? 'fixed set for this window' : 'questions drawn on practice';
}

/** What the user has done in it; null where nothing is known of it. */
export function attemptOf(period: PastPeriod): { attempted: string; correct: string } | null {
  const { attemptedQuestionCount: attempted, correctCount: correct, questionCount = 0 } = period;
  if (typeof attempted !== 'number' || period.periodAttemptStatus === 'not_started') return null;
  const share = attempted > 0 ? ` (${percentOf(correct ?? 0, attempted)}%)` : '';
  return {
    attempted: `You: ${attempted}/${questionCount} attempted`,
    correct: correct ? ` · ${correct} correct${share}` : '',
  };
}
