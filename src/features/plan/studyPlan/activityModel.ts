import type { DailyProgressRow } from '../../../api/shapes/profile';
import { formatYMD, localDateKey } from '../../../core/dates';
import { percentOf } from '../../../core/percent';
import {
  countActiveDays,
  MAX_COUNTED_STREAK,
  monthAxisParts,
  monthBucketLabel,
  readRows,
  streakEndingToday,
  type ActivityRow,
} from './activityDays';
import { periodOf } from './activityPeriods';

export type ActivityRange = 'day' | 'week' | 'month' | 'year' | 'all';
export type WeekView = 'rolling' | 'calendar';

/** The number of days that each range requests from the service. */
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
  /** For a month only. */
  axisParts: { month: string; year: string } | null;
  /** Empty for a month. */
  dayOfMonth: string;
  totalQuestions: number;
  /** The height in percent of the highest bar. */
  heightPct: number;
  isToday: boolean;
  isBest: boolean;
  /** Whether the bar is a month. */
  isBucket: boolean;
}

export interface ActivitySummary {
  correct: number;
  wrong: number;
  /** The number of bars with answers: in a long range, these are months. */
  activeDays: number;
  /** The number of days with answers. */
  activeDayCount: number;
  /** Null while there is no day to judge. */
  activeDaysBadgeShort: string | null;
  accuracyBadgeLabel: string;
  /** With one decimal; null without any answers. */
  accuracyPct: number | null;
  /** The number of active days in a row, up to today. */
  streak: number;
  /** The streak, with a plus if it may have begun before the requested days. */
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
  /** The bars of the chosen range, oldest first: not only of a week, despite the name. */
  weekDays: ActivityBucket[];
  /** The figures of the chosen range; null without any rows. */
  weekSummary: ActivitySummary | null;
  periodComparison: PeriodComparison | null;
  activityTitles: { title: string; subtitle: string };
  allTimeChartMeta: AllTimeChartMeta | null;
}

/** The minimum height in percent: beside a far higher bar, a low one would hardly be visible. */
const MIN_BAR_PCT = 12;

function bucketOf(row: ActivityRow, highest: number, today: string): ActivityBucket {
  const { date, totalQuestions } = row;
  const isMonth = date.length === 7;
  return {
    date,
    label: isMonth ? monthBucketLabel(date) : formatYMD(date, 'weekday'),
    axisParts: isMonth ? monthAxisParts(date) : null,
    dayOfMonth: isMonth ? '' : String(Number(date.slice(8))),
    totalQuestions,
    heightPct: totalQuestions > 0 ? Math.max(MIN_BAR_PCT, percentOf(totalQuestions, highest)) : 0,
    isToday: date === (isMonth ? today.slice(0, 7) : today),
    isBest: totalQuestions > 0 && totalQuestions === highest,
    isBucket: isMonth,
  };
}

/** The titles of a range while its rows are loading. */
export const titlesOf = (range: ActivityRange, weekView: WeekView, isFullTimeline: boolean) =>
  periodOf([], range, weekView, isFullTimeline, localDateKey());

/** `dailyRows`: one row for each day of the range, the oldest first, the last one today's. */
export function buildActivityModel(
  dailyRows: DailyProgressRow[],
  range: ActivityRange,
  weekView: WeekView,
  isFullTimeline: boolean,
  today = localDateKey(),
  /** The streak up to today. If absent, it is counted from the rows, before which it may have begun. */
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
  const isStreakComplete =
    knownStreak !== undefined || streak < Math.min(rows.length, MAX_COUNTED_STREAK);
  const activeDayCount = countActiveDays(period.days);
  return {
    weekDays: buckets.map((row) => bucketOf(row, highest, today)),
    weekSummary: {
      correct,
      wrong,
      activeDays: countActiveDays(buckets),
      activeDayCount,
      activeDaysBadgeShort: period.outOf === null ? null : `${activeDayCount}${period.outOf}`,
      accuracyBadgeLabel: range === 'week' ? 'Week accuracy' : 'Accuracy',
      accuracyPct: totalAttempts > 0 ? percentOf(correct, totalAttempts, 1) : null,
      streak,
      streakText: isStreakComplete ? String(streak) : `${streak}+`,
      totalAttempts,
    },
    periodComparison: period.comparison,
    activityTitles: { title, subtitle },
    allTimeChartMeta: period.allTime ?? null,
  };
}
