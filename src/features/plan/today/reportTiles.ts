import type { StudyReportData } from '../../../api/shapes/study';
import { changeSoFar } from '../../../core/judgedPeriods';
import { percentOf, tenths } from '../../../core/percent';
import { accuracyChange } from '../../../questions/accuracyChange';
import { featherIcon, Stopwatch, type IconComponent } from '../../../ui/icons';

const icons = {
  questions: featherIcon('edit-3'),
  accuracy: featherIcon('target'),
  revisions: featherIcon('rotate-ccw'),
  tests: featherIcon('clipboard'),
};

interface ReportTile {
  icon: IconComponent;
  label: string;
  /** Null while unknown, and for an accuracy without answers. */
  value: number | null;
  unit?: string;
  /** The difference to the day before. Today isn't over: a fall isn't shown. */
  change?: number;
}

/**
 * Today's report in five figures. The current number of answers replaces the report's, which may be
 * behind.
 */
export function reportTiles(
  { summary, previous }: Partial<StudyReportData>,
  answered: { answers: number; right: number } | null,
  today: string,
): ReportTile[] {
  const { revisionsDone = 0, focus, tests } = summary ?? {};
  const reported = summary?.attempted ?? 0;
  const attempted = answered?.answers ?? reported;
  const accuracy =
    answered && attempted !== reported
      ? percentOf(answered.right, attempted)
      : (summary?.accuracy ?? 0);
  const before = { attempted: 0, accuracy: 0, ...previous };
  const gain = accuracyChange({ attempted, accuracy }, before);
  return [
    {
      icon: icons.questions,
      label: 'Questions',
      value: attempted,
      change: previous && changeSoFar(attempted - before.attempted, today, today),
    },
    {
      icon: icons.accuracy,
      label: 'Accuracy',
      value: attempted > 0 ? tenths(accuracy) : null,
      unit: '%',
      change: changeSoFar(gain && tenths(gain), today, today),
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
