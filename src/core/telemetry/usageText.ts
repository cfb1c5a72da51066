import { splitSeconds, twoDigits } from '../duration';

interface UsageFigures {
  seconds?: number;
  sessions?: number;
  days?: number;
}

/** The time in the app as the service has summed it up. */
export interface AppUsageSummary {
  /** The day (YYYY-MM-DD) that `totals.today` belongs to. */
  today?: string;
  totals?: Partial<Record<'today' | 'week' | 'month' | 'year' | 'allTime', UsageFigures>>;
  activeDays?: number;
  streakDays?: number;
  dailyAverageSeconds?: number;
  byPlatform?: Partial<Record<'web' | 'android' | 'ios', number>>;
  trackingSince?: string | null;
}

/** The longest time that was shown for a day so far. */
export interface DayFloor {
  date: string;
  seconds: number;
}

/** Rounds down; 0 for a negative number and for anything that isn't a number. */
export function wholeNumber(value: unknown): number {
  const number = Math.floor(Number(value));
  return Number.isFinite(number) && number > 0 ? number : 0;
}

/** 1h 02m, 2m 05s (compact: 2m) or 42s. */
export function formatDuration(seconds: number, { compact = false } = {}): string {
  const { hours, minutes, rest } = splitSeconds(seconds);
  if (hours) return `${hours}h ${twoDigits(minutes)}m`;
  if (minutes) return compact ? `${minutes}m` : `${minutes}m ${twoDigits(rest)}s`;
  return `${rest}s`;
}

export const isSummaryForDate = (
  summary: AppUsageSummary | null | undefined,
  date: string,
): boolean => Boolean(summary?.today) && summary?.today === date;

/** The day's seconds according to the service; 0 if the summary is of another day. */
export const serverTodaySeconds = (
  summary: AppUsageSummary | null | undefined,
  date: string,
): number => (isSummaryForDate(summary, date) ? (summary?.totals?.today?.seconds ?? 0) : 0);

/** Keeps a day's shown time from going back while its seconds move from the phone to the service. */
export const advanceFloor = (
  previous: DayFloor | null | undefined,
  date: string,
  seconds: number,
): DayFloor => ({
  date,
  seconds: previous?.date === date ? Math.max(previous.seconds, seconds) : seconds,
});
