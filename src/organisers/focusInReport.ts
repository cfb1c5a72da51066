import type { ReportBucket, ReportPeriod, StudyReportData } from '../api/shapes/study';
import { recordsOf } from '../core/fields';

/** Whether a period of a report has any activity: answers, tests or focus time. */
export const isStudied = (
  bucket: Pick<ReportBucket, 'attempted' | 'tests' | 'focusSeconds'>,
): boolean => bucket.attempted > 0 || bucket.tests > 0 || bucket.focusSeconds > 0;

/** What a report was requested for. `hour`: the hour of a day's report that missing focus time is added to. */
interface ReportRequest {
  period: ReportPeriod;
  anchor: string;
  hour: number;
}

/**
 * Adds the focus time that a report lacks, because it counts a timer only once that has stopped. `days`
 * has the current seconds of each day: if they are 50 minutes and the report says 30, it gets 20 more.
 * Time is never subtracted: when the user lowers a day's time, the report is refetched.
 */
export function withFocusTime(
  report: StudyReportData,
  { period, anchor, hour }: ReportRequest,
  days: ReadonlyMap<string, number>,
): StudyReportData {
  const { summary } = report;
  if (!summary) return report;
  const reported = summary.focus?.seconds ?? 0;
  /** `prefix`: the key of a day, or the beginning that all days of a month share. */
  const missingFrom = (seconds: number, prefix: string) => {
    const measured = [...days].filter(([day]) => day.startsWith(prefix));
    return Math.max(0, measured.reduce((sum, [, own]) => sum + own, 0) - seconds);
  };

  const isDay = period === 'day';
  let missing = isDay ? missingFrom(reported, anchor) : 0;
  const buckets = recordsOf(report.buckets).map((bucket) => {
    const { key, focusSeconds = 0 } = bucket;
    if (isDay) return key === hour ? { ...bucket, focusSeconds: focusSeconds + missing } : bucket;
    const own = missingFrom(focusSeconds, String(key));
    missing += own;
    return { ...bucket, focusSeconds: focusSeconds + own };
  });
  if (!missing && summary.focus) return report;
  const activeBuckets = Math.max(summary.activeBuckets ?? 0, buckets.filter(isStudied).length);
  const focus = { seconds: reported + missing };
  return { ...report, buckets, summary: { ...summary, activeBuckets, focus } };
}
