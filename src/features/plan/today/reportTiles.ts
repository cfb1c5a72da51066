import { percentOf, tenths } from '../../../core/percent';
import type { StudyReportData } from '../../../api/shapes/study';
import { featherIcon, Stopwatch, type IconComponent } from '../../../ui/icons';

const icons = {
  questions: featherIcon('edit-3'),
  accuracy: featherIcon('target'),
  revisions: featherIcon('rotate-ccw'),
  tests: featherIcon('clipboard'),
};

export interface ReportTile {
  icon: IconComponent;
  label: string;
  /** Null while unknown. */
  value: number | null;
  unit?: string;
  /** The difference to the day before. */
  change?: number;
}

/**
 * The day's report in five figures. The current number of answers replaces the report's, which may be
 * behind.
 */
export function reportTiles(
  { summary, previous }: Partial<StudyReportData> = {},
  answered?: { answers: number; right: number } | null,
): ReportTile[] {
  const { revisionsDone = 0, focus, tests } = summary ?? {};
  const reported = summary?.attempted ?? 0;
  const attempted = answered?.answers ?? reported;
  const accuracy =
    answered && attempted !== reported
      ? percentOf(answered.right, attempted)
      : (summary?.accuracy ?? 0);
  const before = { attempted: 0, accuracy: 0, ...previous };
  // Without answers there is no accuracy to compare: 0% would mean that all were wrong.
  const isComparable = attempted > 0 && before.attempted > 0;
  return [
    {
      icon: icons.questions,
      label: 'Questions',
      value: attempted,
      change: previous && attempted - before.attempted,
    },
    {
      icon: icons.accuracy,
      label: 'Accuracy',
      value: tenths(accuracy),
      unit: '%',
      change: isComparable ? tenths(accuracy - before.accuracy) : undefined,
    },
    {
      icon: Stopwatch,
      label: 'Focus',
      value: focus ? Math.round((focus.seconds ?? 0) / 60) : null,
      unit: 'min',
    },
    { icon: icons.revisions, label: 'Revisions', value: revisionsDone },
    { icon: icons.tests, label: 'Tests', value: tests?.count ?? 0 },
  ];
}
