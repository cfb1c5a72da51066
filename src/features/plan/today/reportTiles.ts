import { percentOf, tenths } from '../../../core/percent';
import type { StudyReportData } from '../../../api/shapes/study';

export interface ReportTile {
  label: string;
  value: number;
  unit?: string;
  /** Since the day before. */
  change?: number;
}

/** The day's report in five figures, with what was answered by now: it may not know of all of it yet. */
export function reportTiles(
  { summary, previous }: Partial<StudyReportData> = {},
  answered?: { answers: number; right: number } | null,
): ReportTile[] {
  const { revisionsDone = 0, focus, tests } = summary ?? {};
  const told = summary?.attempted ?? 0;
  const attempted = answered?.answers ?? told;
  const accuracy =
    answered && attempted !== told
      ? percentOf(answered.right, attempted)
      : (summary?.accuracy ?? 0);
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
