import { counted } from '../../../core/counted';
import { addDays } from '../../../core/dates';
import {
  aggregateDailyRowsByMonth,
  fillBucketsFromKeys,
  getCalendarWeekMonToSunYmds,
  getLastNCalendarMonthKeys,
  monthBucketLongLabel,
  sumQuestionsForRows,
  trimLeadingQuietMonths,
  type ActivityRow,
} from './activityDays';
import type { ActivityRange, AllTimeChartMeta, PeriodComparison, WeekView } from './activityModel';

/** What of the rows a range shows. */
export interface Period {
  /** The bars. */
  buckets: ActivityRow[];
  /** The days behind them, among which the active ones are counted. */
  days: ActivityRow[];
  /** Stands after the number of active days. */
  outOf: string;
  title: string;
  subtitle: string;
  comparison: PeriodComparison | null;
  allTime?: AllTimeChartMeta;
}

function compare(shown: ActivityRow[], before: ActivityRow[], label: string): PeriodComparison {
  const priorTotal = sumQuestionsForRows(before);
  return { priorTotal, delta: sumQuestionsForRows(shown) - priorTotal, label };
}

/** The last rows against as many before them; null where there are too few. */
const compareLast = (rows: ActivityRow[], count: number, label: string) =>
  rows.length >= 2 * count
    ? compare(rows.slice(-count), rows.slice(-2 * count, -count), label)
    : null;

function thisDay(rows: ActivityRow[], today: string): Period {
  const buckets = fillBucketsFromKeys([today], rows);
  return {
    buckets,
    days: buckets,
    outOf: '/1',
    title: 'Today',
    subtitle:
      'Questions attempted on the current calendar day (local). Comparison uses yesterday when available.',
    comparison: compare(buckets, fillBucketsFromKeys([addDays(today, -1)], rows), 'vs yesterday'),
  };
}

function calendarWeek(rows: ActivityRow[], today: string): Period {
  const buckets = fillBucketsFromKeys(getCalendarWeekMonToSunYmds(today), rows);
  const weekBefore = getCalendarWeekMonToSunYmds(addDays(today, -7));
  return {
    buckets,
    days: buckets,
    outOf: '/7',
    title: 'This calendar week',
    subtitle: 'Monday–Sunday in your local time. Future days in the week show 0 until they arrive.',
    comparison: compare(buckets, fillBucketsFromKeys(weekBefore, rows), 'vs previous Mon–Sun'),
  };
}

function lastDays(rows: ActivityRow[], count: number, subtitle: string): Period {
  const buckets = rows.slice(-count);
  return {
    buckets,
    days: buckets,
    outOf: `/${buckets.length}`,
    title: `Last ${count} days`,
    subtitle,
    comparison: compareLast(rows, count, `vs prior ${count} days`),
  };
}

function lastYear(rows: ActivityRow[], today: string): Period {
  const twoYears = fillBucketsFromKeys(
    getLastNCalendarMonthKeys(24, today),
    aggregateDailyRowsByMonth(rows),
  );
  return {
    buckets: twoYears.slice(12),
    days: rows.slice(-365),
    outOf: ' active days',
    title: 'Last 12 months',
    subtitle:
      'Twelve consecutive calendar months (local), through this month. Months with no attempts show 0.',
    comparison: compareLast(twoYears, 12, 'vs previous 12 months'),
  };
}

function allTime(rows: ActivityRow[], isFullTimeline: boolean): Period {
  const months = aggregateDailyRowsByMonth(rows);
  const buckets = isFullTimeline ? months : trimLeadingQuietMonths(months);
  const trimmedLeading = months.length - buckets.length;
  return {
    buckets,
    days: rows,
    outOf: ' active days',
    title: 'All time',
    subtitle: isFullTimeline
      ? 'Monthly totals for every calendar month in the loaded history (up to ~10 years of daily points).'
      : trimmedLeading
        ? `Monthly totals — ${counted(trimmedLeading, 'empty month')} at the start are hidden. Turn on "full timeline" to see them.`
        : 'Monthly totals from your first recorded activity through today.',
    comparison: compareLast(months, 12, 'vs prior 12 months'),
    allTime: {
      trimmedLeading,
      monthCount: buckets.length,
      totalMonthsLoaded: months.length,
      spanLine: [buckets[0], buckets.at(-1)]
        .flatMap((month) => (month ? [monthBucketLongLabel(month.date)] : []))
        .join(' – '),
    },
  };
}

export function periodOf(
  rows: ActivityRow[],
  range: ActivityRange,
  weekView: WeekView,
  isFullTimeline: boolean,
  today: string,
): Period {
  switch (range) {
    case 'day':
      return thisDay(rows, today);
    case 'week':
      return weekView === 'calendar'
        ? calendarWeek(rows, today)
        : lastDays(rows, 7, 'Rolling window: today back 7 days (not necessarily Mon–Sun).');
    case 'month':
      return lastDays(rows, 30, 'Rolling 30-day window ending today.');
    case 'year':
      return lastYear(rows, today);
    case 'all':
      return allTime(rows, isFullTimeline);
    default: {
      // The phone may have kept a range that this version doesn't know.
      const buckets = rows.slice(-7);
      return {
        buckets,
        days: buckets,
        outOf: '',
        title: 'Activity',
        subtitle: '',
        comparison: null,
      };
    }
  }
}
