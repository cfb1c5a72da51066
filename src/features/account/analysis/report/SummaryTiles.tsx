/*
 * Draws the two rows of main figures, with a note about repeated answers between them. Questions
 * and accuracy come from `figures`, which the caller has counted by the chosen basis. Focus time
 * and tests are read from the report's summary and are the same under either basis. Each tile
 * carries a `TrendBadge`, which stays empty when there is no change to show.
 */
import { Text, View } from 'react-native';
import { formatNumber } from '../../../../core/formatNumber';
import { FigureRow } from '../../../../ui/FigureRow';
import { featherIcon, Stopwatch } from '../../../../ui/icons';
import { tints, useTintInk, withAlpha } from '../../../../ui/theme';
import { Strong } from '../cards/CardHead';
import { chartColors } from '../charts/chartShapes';
import { ClipboardList, ListChecks } from './reportIcons';
import type { Report, ReportBasis, ReportFigures, ReportTrends } from './reportFigures';
import { formatReportDuration } from './reportPeriods';

/**
 * Made once, outside the components, so that its type stays the same between renders.
 */
const Target = featherIcon('target');

/** The change since the previous period. */
function TrendBadge({ trend }: { trend?: number }) {
  const inkOf = useTintInk();
  // Covers both undefined, when there is nothing to compare with, and 0, when nothing changed. A
  // trend of -12 is drawn as "↓ 12%": the arrow carries the sign, so the number loses it.
  if (!trend) return null;
  const color = trend > 0 ? chartColors.correct : chartColors.wrong;
  return (
    <View className="rounded-full px-2 py-0.5" style={{ backgroundColor: withAlpha(color, '1a') }}>
      <Text className="text-[11px]/4 font-bold" style={{ color: inkOf(color) }}>
        {`${trend > 0 ? '↑' : '↓'} ${Math.abs(trend)}%`}
      </Text>
    </View>
  );
}

interface SummaryTilesProps {
  report: Report;
  basis: ReportBasis;
  figures: ReportFigures;
  trends: ReportTrends;
}

/** The four main figures of the period. */
export function SummaryTiles({ report, basis, figures, trends }: SummaryTilesProps) {
  // The summary may be missing, and so may either part of it. The defaults below turn each gap
  // into 0.
  const { focus, tests } = report.summary ?? {};
  const isUnique = basis === 'unique';
  // At 0 seconds the tile gets null instead of a formatted duration. Accuracy does the same
  // without any questions, since "0%" would read as all wrong. The number of tests stays 0, and
  // its label then drops the average.
  const seconds = focus?.seconds ?? 0;
  const count = tests?.count ?? 0;
  return (
    <>
      <FigureRow
        figures={[
          {
            icon: ListChecks,
            tint: tints.indigo,
            value: figures.attempted,
            label: isUnique ? 'Different Qs' : 'Questions',
            badge: <TrendBadge trend={trends.questions} />,
          },
          {
            icon: Target,
            tint: tints.emerald,
            value: figures.attempted > 0 ? `${figures.accuracy}%` : null,
            label: isUnique ? 'Ever got right' : 'Accuracy',
            badge: <TrendBadge trend={trends.accuracy} />,
          },
        ]}
      />
      <RepeatsNote report={report} />
      <FigureRow
        figures={[
          {
            icon: Stopwatch,
            tint: chartColors.focus,
            value: seconds > 0 ? formatReportDuration(seconds) : null,
            label: 'Focus time',
            badge: <TrendBadge trend={trends.focus} />,
          },
          {
            icon: ClipboardList,
            tint: tints.amber,
            value: count,
            label: count > 0 ? `Tests · ${tests?.avgAccuracy ?? 0}% avg` : 'Tests taken',
            badge: <TrendBadge trend={trends.tests} />,
          },
        ]}
      />
    </>
  );
}

/**
 * Always compares all attempts with different questions, whatever basis is chosen. With 40
 * attempts, 25 different questions and 15 repeats it reads "40 answers over 25 different questions
 * — 15 were repeats of one you had already solved."
 */
function RepeatsNote({ report: { summary } }: { report: Report }) {
  const { attempted: different = 0, repeats = 0 } = summary?.unique ?? {};
  // Also hides the note when the report has no counts by question, because `repeats` is then 0.
  if (repeats <= 0) return null;
  return (
    <Text className="px-1 text-xs/5 text-secondary">
      <Strong>{formatNumber(summary?.attempted ?? 0)}</Strong>
      {summary?.attempted === 1 ? ' answer over ' : ' answers over '}
      <Strong>{formatNumber(different)}</Strong>
      {` different ${different === 1 ? 'question' : 'questions'} — ${formatNumber(repeats)} ${repeats === 1 ? 'was a repeat' : 'were repeats'} of one you had already solved.`}
    </Text>
  );
}
