import type { ReportPeriod } from '../../../../api/shapes/study';
import { localDateKey } from '../../../../core/dates';
import { recordsOf } from '../../../../core/fields';
import { canBeJudged } from '../../../../core/judgedPeriods';
import { isStudied } from '../../../../organisers/focusInReport';
import type { Report, ReportBucket } from './reportFigures';

/** "ahead" includes a today without activity, which isn't over yet. "unknown" is either studied or skipped. */
export type PartState = 'ahead' | 'studied' | 'skipped' | 'unknown';

type Bucket = Pick<ReportBucket, 'key' | 'attempted' | 'tests' | 'focusSeconds'>;

/**
 * The states of the days of a week or month, or of the months of a year. Days on which the user only read or revised
 * appear in the report's timeline alone, which has a limited length; the report's summary counts them all.
 */
export function partStates(
  { summary, timeline }: Pick<Report, 'summary' | 'timeline'>,
  buckets: Bucket[],
  today: string,
) {
  const inTimeline = recordsOf(timeline).map(({ at }) => localDateKey(new Date(at)));
  const isDone = (bucket: Bucket) =>
    isStudied(bucket) || inTimeline.some((day) => day.startsWith(String(bucket.key)));
  const studied = Math.max(summary?.activeBuckets ?? 0, buckets.filter(isDone).length);
  const isTimelineComplete = studied === buckets.filter(isDone).length;
  const timelineStart = inTimeline.reduce((first, day) => (day < first ? day : first), today);
  const states = buckets.map((bucket): PartState => {
    const key = String(bucket.key);
    if (isDone(bucket)) return 'studied';
    if (!canBeJudged(key, today, false)) return 'ahead';
    return isTimelineComplete || key > timelineStart ? 'skipped' : 'unknown';
  });
  const judged = states.filter((state) => state !== 'ahead').length;
  return { states, studied, skipped: Math.max(0, judged - studied) };
}

/** The number of a period's days or months (for a day, of its hours) with activity, and of those that can be judged. */
export function activeParts(report: Report, period: ReportPeriod, today: string) {
  const { activeBuckets: active = 0, totalBuckets = 0 } = report.summary ?? {};
  const { states } = partStates(report, period === 'day' ? [] : recordsOf(report.buckets), today);
  const ahead = states.filter((state) => state === 'ahead').length;
  return { active, judged: Math.max(active, totalBuckets - ahead) };
}
