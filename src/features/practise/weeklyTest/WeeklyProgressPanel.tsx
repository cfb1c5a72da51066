/*
 * Chooses between a single card, for loading, failure or nothing to show, and the full set of
 * totals, trends, chart, subjects and weeks. Everything is drawn from the one data object, whose
 * missing parts are replaced by defaults at the top, so the parts below needn't check for them.
 * The chart gets every week of the series, because its gaps carry meaning, while the list gets
 * just the weeks with a paper.
 */
import { View } from 'react-native';
import { percentText } from '../../../core/percent';
import { EmptyState } from '../../../ui/EmptyState';
import { FigureRow } from '../../../ui/FigureRow';
import { featherIcon, Flame } from '../../../ui/icons';
import { LoadFailed } from '../../../ui/LoadFailed';
import { Loading } from '../../../ui/Loading';
import type { WeeklyProgress } from './weeklyProgress';
import { ProgressCard } from './ProgressCard';
import { SubjectAccuracyBars } from './SubjectAccuracyBars';
import { VariantTrend } from './VariantTrend';
import { WeeklyAccuracyChart } from './WeeklyAccuracyChart';
import { formatDuration, WEEKLY_VARIANTS } from './weeklyVariants';
import { WeekList } from './WeekList';

interface WeeklyProgressPanelProps {
  data: WeeklyProgress | undefined;
  /** Nothing has arrived yet. */
  isLoading: boolean;
  /** Set when it couldn't be loaded and nothing is there to show: what to say, and the way to try again. */
  failure?: { message: string; onRetry: () => void };
}

const ChartIcon = featherIcon('bar-chart-2');
const CheckIcon = featherIcon('check-circle');
const TargetIcon = featherIcon('target');
const ClockIcon = featherIcon('clock');

/** How the weekly papers went over the last weeks. */
export function WeeklyProgressPanel({ data = {}, isLoading, failure }: WeeklyProgressPanelProps) {
  const { series = [], subjects = [], perVariant, totals = {}, weeks = 12 } = data;
  // The filter also makes a new array. The reverse() at the end works in place, and on the series
  // itself it would change the caller's data and flip the order again with each render.
  const attempted = series.filter((week) => week.attempted > 0);

  // Emptiness is judged by attempted weeks, not by the length of the series: one week with 0
  // attempted still gives the empty card. Loading goes before failure, so a retry shows as
  // loading.
  if (isLoading || failure || !attempted.length) {
    return (
      <ProgressCard>
        {isLoading ? (
          <Loading message="Loading your progress…" />
        ) : failure ? (
          <LoadFailed {...failure} />
        ) : (
          <EmptyState
            icon={ChartIcon}
            title={`No weekly test in the last ${weeks} weeks`}
            message="Every paper you submit adds a point here — accuracy per paper, subject by subject, week over week."
          />
        )}
      </ProgressCard>
    );
  }
  return (
    <View className="gap-3">
      <TotalTiles totals={totals} weeks={weeks} />
      <ProgressCard>
        {WEEKLY_VARIANTS.map((variant) => (
          <VariantTrend
            key={variant.key}
            variant={variant}
            figures={perVariant?.[variant.key]}
            weeks={weeks}
          />
        ))}
      </ProgressCard>
      <WeeklyAccuracyChart series={series} />
      {subjects.length > 0 && <SubjectAccuracyBars subjects={subjects} weeks={weeks} />}
      <WeekList weeks={attempted.reverse()} />
    </View>
  );
}

/**
 * The panel has already filled in both values. The fields inside totals can still be missing, and
 * TotalTiles gives those their defaults.
 */
type TotalTilesProps = Required<Pick<WeeklyProgress, 'totals' | 'weeks'>>;

function TotalTiles({ totals, weeks }: TotalTilesProps) {
  // Counts start from 0, but the accuracy has no default: without it the tile shows a dash, since
  // 0% would claim that everything was wrong.
  const { testsCompleted = 0, weeksParticipated = 0, overallAccuracy } = totals;
  const { totalCorrect = 0, totalQuestions = 0, streak = 0, totalTimeMs = 0 } = totals;
  return (
    <FigureRow
      figures={[
        {
          icon: CheckIcon,
          label: 'Tests done',
          value: testsCompleted,
          note: `in ${weeksParticipated} of ${weeks} weeks`,
        },
        {
          icon: TargetIcon,
          label: 'Accuracy',
          value: percentText(overallAccuracy),
          note: `${totalCorrect}/${totalQuestions}`,
        },
        {
          icon: Flame,
          label: 'Streak',
          value: streak,
          note: streak === 1 ? 'week' : 'weeks',
        },
        {
          icon: ClockIcon,
          label: 'Time in tests',
          value: formatDuration(totalTimeMs),
          note: `in ${weeks} weeks`,
        },
      ]}
    />
  );
}
