/*
 * Turns a study report into tiles for display, with zeros where figures are missing; focus time is
 * rounded from seconds to minutes, so 90 becomes 2.
 */
import { tenths } from '../../core/percent';
import type { StudyReportData } from '../../api/shapes/study';

export interface ReportTile {
  label: string;
  value: number;
  unit?: string;
  /** Since the day before. */
  change?: number;
}

/** The day's report in five figures. */
export function reportTiles({ summary, previous }: Partial<StudyReportData> = {}): ReportTile[] {
  const { attempted = 0, accuracy = 0, revisionsDone = 0, focus, tests } = summary ?? {};
  // The zeros keep the subtractions valid, but aren't shown as a comparison: without a previous
  // day, Questions has no change either.
  const before = { attempted: 0, accuracy: 0, ...previous };
  // Who hasn't answered anything hasn't got it all wrong.
  const isComparable = attempted > 0 && before.attempted > 0;
  return [
    { label: 'Questions', value: attempted, change: previous && attempted - before.attempted },
    {
      label: 'Accuracy',
      value: tenths(accuracy),
      unit: '%',
      change: isComparable ? tenths(accuracy - before.accuracy) : undefined,
    },
    { label: 'Focus', value: Math.round((focus?.seconds ?? 0) / 60), unit: 'min' },
    { label: 'Revisions', value: revisionsDone },
    { label: 'Tests', value: tests?.count ?? 0 },
  ];
}
