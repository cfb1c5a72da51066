import type { ReportBucket, ReportPeriod, StudyReportData } from '../api/shapes/study';
import { recordsOf } from '../core/fields';

/** Whether anything was done in it, whatever the basis. */
export const isStudied = (
  bucket: Pick<ReportBucket, 'attempted' | 'tests' | 'focusSeconds'>,
): boolean => bucket.attempted > 0 || bucket.tests > 0 || bucket.focusSeconds > 0;

/** What a report was asked for, and the hour at which a day's has the time that it doesn't know of yet. */
interface Asked {
  period: ReportPeriod;
  anchor: string;
  hour: number;
}

/**
 * Adds the focus time that a report lacks, as it knows of a timer's run only once that has ended. `days` has
 * the seconds of each day by now: if they are 50 minutes and the report says 30, it gets 20 more. Nothing is
 * ever taken off: when the user lowers a day's time, its report is asked for again.
 */
export function withFocusTime(
  report: StudyReportData,
  { period, anchor, hour }: Asked,
  days: ReadonlyMap<string, number>,
): StudyReportData {
  const { summary } = report;
  if (!summary) return report;
  const told = summary.focus?.seconds ?? 0;
  /** `place`: the key of a day, or the beginning that those of a month share. */
  const missingFrom = (seconds: number, place: string) => {
    const measured = [...days].filter(([day]) => day.startsWith(place));
    return Math.max(0, measured.reduce((sum, [, own]) => sum + own, 0) - seconds);
  };

  const isDay = period === 'day';
  let missing = isDay ? missingFrom(told, anchor) : 0;
  const buckets = recordsOf(report.buckets).map((bucket) => {
    const { key, focusSeconds } = bucket;
    if (isDay) return key === hour ? { ...bucket, focusSeconds: focusSeconds + missing } : bucket;
    const own = missingFrom(focusSeconds, String(key));
    missing += own;
    return { ...bucket, focusSeconds: focusSeconds + own };
  });
  if (!missing && summary.focus) return report;
  const activeBuckets = Math.max(summary.activeBuckets ?? 0, buckets.filter(isStudied).length);
  const focus = { seconds: told + missing };
  return { ...report, buckets, summary: { ...summary, activeBuckets, focus } };
}
