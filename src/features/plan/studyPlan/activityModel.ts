import type { DailyProgressRow } from '../../../api/shapes/profile';
import { formatYMD, localDateKey } from '../../../core/dates';
import { percentOf } from '../../../core/percent';
import {
  countActiveDays,
  LONGEST_STREAK,
  monthAxisParts,
  monthBucketLabel,
  readRows,
  streakEndingToday,
  type ActivityRow,
} from './activityDays';
import { periodOf } from './activityPeriods';

export type ActivityRange = 'day' | 'week' | 'month' | 'year' | 'all';
export type WeekView = 'rolling' | 'calendar';

/** How many days each range asks the service for. */
export const ACTIVITY_FETCH_DAYS: Record<ActivityRange, number> = {
  day: 14,
  week: 30,
  month: 62,
  year: 800,
  all: 3650,
};

/** A bar of the chart: a day or a month. */
export interface ActivityBucket {
  date: string;
  label: string;
  /** Of a month only. */
  axisParts: { month: string; year: string } | null;
  /** Empty for a month. */
  dayOfMonth: string;
  totalQuestions: number;
  /** Of the highest bar. */
  heightPct: number;
  isToday: boolean;
  isBest: boolean;
  /** A month. */
  isBucket: boolean;
}

export interface ActivitySummary {
  correct: number;
  wrong: number;
  activeDays: number;
  activeDayCount: number;
  activeDaysBadgeShort: string;
  accuracyBadgeLabel: string;
  /** With one decimal; null without an answer. */
  accuracyPct: number | null;
  /** Up to today. */
  streak: number;
  /** With a plus where it may have begun before the days that were asked for. */
  streakText: string;
  totalAttempts: number;
}

export interface PeriodComparison {
  priorTotal: number;
  delta: number;
  label: string;
}

export interface AllTimeChartMeta {
  trimmedLeading: number;
  monthCount: number;
  totalMonthsLoaded: number;
  spanLine: string;
}

export interface ActivityModel {
  /** In every range, oldest first. */
  weekDays: ActivityBucket[];
  weekSummary: ActivitySummary | null;
  periodComparison: PeriodComparison | null;
  activityTitles: { title: string; subtitle: string };
  allTimeChartMeta: AllTimeChartMeta | null;
}

/** Beside a far higher one, a bar would hardly be seen. */
const LOWEST_BAR = 12;

function bucketOf(row: ActivityRow, highest: number, today: string): ActivityBucket {
  const { date, totalQuestions } = row;
  const isMonth = date.length === 7;
  return {
    date,
    label: isMonth ? monthBucketLabel(date) : formatYMD(date, 'weekday'),
    axisParts: isMonth ? monthAxisParts(date) : null,
    dayOfMonth: isMonth ? '' : String(Number(date.slice(8))),
    totalQuestions,
    heightPct: totalQuestions > 0 ? Math.max(LOWEST_BAR, percentOf(totalQuestions, highest)) : 0,
    isToday: date === (isMonth ? today.slice(0, 7) : today),
    isBest: totalQuestions > 0 && totalQuestions === highest,
    isBucket: isMonth,
  };
}

/** What the range is called while its rows are on their way. */
export const titlesOf = (range: ActivityRange, weekView: WeekView, isFullTimeline: boolean) =>
  periodOf([], range, weekView, isFullTimeline, localDateKey());

/** The rows are those of the range: one for each day, the oldest first, the last one today's. */
export function buildActivityModel(
  dailyRows: DailyProgressRow[],
  range: ActivityRange,
  weekView: WeekView,
  isFullTimeline: boolean,
  today = localDateKey(),
  /** Up to today; else it is read from the rows, before which it may have begun. */
  knownStreak?: number,
): ActivityModel {
  const rows = readRows(dailyRows);
  if (!rows.length) {
    return {
      weekDays: [],
      weekSummary: null,
      periodComparison: null,
      activityTitles: { title: 'Activity', subtitle: '' },
      allTimeChartMeta: null,
    };
  }

  const period = periodOf(rows, range, weekView, isFullTimeline, today);
  const { buckets, title, subtitle } = period;
  const highest = Math.max(0, ...buckets.map(({ totalQuestions }) => totalQuestions));
  const correct = buckets.reduce((sum, { totalCorrect }) => sum + totalCorrect, 0);
  const wrong = buckets.reduce((sum, { totalWrong }) => sum + totalWrong, 0);
  const totalAttempts = correct + wrong;
  const streak = knownStreak ?? streakEndingToday(rows, today);
  const isWhole = knownStreak !== undefined || streak < Math.min(rows.length, LONGEST_STREAK);
  const activeDayCount = countActiveDays(period.days);
  return {
    weekDays: buckets.map((row) => bucketOf(row, highest, today)),
    weekSummary: {
      correct,
      wrong,
      activeDays: countActiveDays(buckets),
      activeDayCount,
      activeDaysBadgeShort: `${activeDayCount}${period.outOf}`,
      accuracyBadgeLabel: range === 'week' ? 'Week accuracy' : 'Accuracy',
      accuracyPct: totalAttempts > 0 ? percentOf(correct, totalAttempts, 1) : null,
      streak,
      streakText: isWhole ? String(streak) : `${streak}+`,
      totalAttempts,
    },
    periodComparison: period.comparison,
    activityTitles: { title, subtitle },
    allTimeChartMeta: period.allTime ?? null,
  };
}
