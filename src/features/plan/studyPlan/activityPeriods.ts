import { nounFor, pluralize } from '../../../core/pluralize';
import { monthAway } from '../../../core/calendar';
import { addDays, daysBetween, mondayOf, weekFrom } from '../../../core/dates';
import { canBeJudged, changeSoFar } from '../../../core/judgedPeriods';
import {
  aggregateDailyRowsByMonth,
  countActiveDays,
  fillBucketsFromKeys,
  getLastNCalendarMonthKeys,
  monthBucketLongLabel,
  sumQuestionsForRows,
  trimLeadingQuietMonths,
  type ActivityRow,
} from './activityDays';
import type { ActivityRange, AllTimeChartMeta, PeriodComparison, WeekView } from './activityModel';

/** The part of the rows that a range shows. */
interface Period {
  /** The rows that the chart shows as bars. */
  buckets: ActivityRow[];
  /** The days among which the active ones are counted. */
  days: ActivityRow[];
  /** The text after the number of active days; null while there is no day to judge. */
  outOf: string | null;
  title: string;
  subtitle: string;
  comparison: PeriodComparison | null;
  allTime?: AllTimeChartMeta;
}

/** The last `count` days that can be judged. */
function lastJudged(
  rows: ActivityRow[],
  today: string,
  count: number,
): Pick<Period, 'days' | 'outOf'> {
  const days = rows
    .filter(({ date, totalQuestions }) => canBeJudged(date, today, totalQuestions > 0))
    .slice(-count);
  return { days, outOf: days.length ? `/${days.length}` : null };
}

/** For long ranges: "165 active days". */
const allDays = (days: ActivityRow[]): Pick<Period, 'days' | 'outOf'> => ({
  days,
  outOf: ` active ${nounFor(countActiveDays(days), 'day')}`,
});

interface Comparison {
  today: string;
  /** The first day of the period, and of the previous one. */
  from: string;
  before: string;
  label: string;
}

/**
 * Compares a period so far with as many days of the previous one. Today isn't over, so it counts only
 * if that improves the result. Null if today alone is compared and is behind.
 */
function compare(rows: ActivityRow[], { today, from, before, label }: Comparison) {
  const sumOf = (first: string, last: string) =>
    sumQuestionsForRows(rows.filter(({ date }) => date >= first && date <= last));
  function upTo(last: string): PeriodComparison {
    const priorTotal = sumOf(before, addDays(before, daysBetween(from, last)));
    return { priorTotal, delta: sumOf(from, last) - priorTotal, label };
  }
  const now = upTo(today);
  if (from === today) return changeSoFar(now.delta, today, today) === undefined ? null : now;
  const yesterday = upTo(addDays(today, -1));
  return now.delta < yesterday.delta ? yesterday : now;
}

const compareYear = (rows: ActivityRow[], today: string) =>
  compare(rows, {
    today,
    from: monthAway(today, -11),
    before: monthAway(today, -23),
    label: 'vs a year earlier',
  });

function thisDay(rows: ActivityRow[], today: string): Period {
  const buckets = fillBucketsFromKeys([today], rows);
  return {
    buckets,
    ...lastJudged(buckets, today, 1),
    title: 'Today',
    subtitle:
      'Questions attempted on the current calendar day (local). Comparison uses yesterday when available.',
    comparison: compare(rows, {
      today,
      from: today,
      before: addDays(today, -1),
      label: 'vs yesterday',
    }),
  };
}

function calendarWeek(rows: ActivityRow[], today: string): Period {
  const monday = mondayOf(today);
  const buckets = fillBucketsFromKeys(weekFrom(monday), rows);
  return {
    buckets,
    ...lastJudged(buckets, today, 7),
    title: 'This calendar week',
    subtitle: 'Monday–Sunday in your local time. Future days in the week show 0 until they arrive.',
    comparison: compare(rows, {
      today,
      from: monday,
      before: addDays(monday, -7),
      label: 'vs the same days last week',
    }),
  };
}

function lastDays(rows: ActivityRow[], count: number, today: string, subtitle: string): Period {
  const buckets = rows.slice(-count);
  return {
    buckets,
    ...lastJudged(rows, today, count),
    title: `Last ${count} days`,
    subtitle,
    comparison:
      rows.length < 2 * count
        ? null
        : compare(rows, {
            today,
            from: addDays(today, 1 - count),
            before: addDays(today, 1 - 2 * count),
            label: `vs prior ${count} days`,
          }),
  };
}

function lastYear(rows: ActivityRow[], today: string): Period {
  return {
    buckets: fillBucketsFromKeys(
      getLastNCalendarMonthKeys(12, today),
      aggregateDailyRowsByMonth(rows),
    ),
    ...allDays(rows.slice(-365)),
    title: 'Last 12 months',
    subtitle:
      'Twelve consecutive calendar months (local), through this month. Months with no attempts show 0.',
    comparison: compareYear(rows, today),
  };
}

function allTime(rows: ActivityRow[], isFullTimeline: boolean, today: string): Period {
  const months = aggregateDailyRowsByMonth(rows);
  const buckets = isFullTimeline ? months : trimLeadingQuietMonths(months);
  const trimmedLeading = months.length - buckets.length;
  return {
    buckets,
    ...allDays(rows),
    title: 'All time',
    subtitle: isFullTimeline
      ? 'Monthly totals for every calendar month in the loaded history (up to ~10 years of daily points).'
      : trimmedLeading
        ? `Monthly totals — ${pluralize(trimmedLeading, 'empty month')} at the start are hidden. Turn on "full timeline" to see them.`
        : 'Monthly totals from your first recorded activity through today.',
    comparison: months.length < 24 ? null : compareYear(rows, today),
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
        : lastDays(rows, 7, today, 'Rolling window: today back 7 days (not necessarily Mon–Sun).');
    case 'month':
      return lastDays(rows, 30, today, 'Rolling 30-day window ending today.');
    case 'year':
      return lastYear(rows, today);
    case 'all':
      return allTime(rows, isFullTimeline, today);
    default: {
      // The phone may have stored a range that this version doesn't know.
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
