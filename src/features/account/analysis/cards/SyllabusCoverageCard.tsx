/*
 * Shows how much of the question pool has been answered, the pace of new questions and a
 * projection of what follows from it. `computeSyllabusCoverage` does the counting and names one of
 * four kinds of projection, which `projectionTexts` turns into the title and text of the closing
 * panel. One tone from the computation colours the chip, the bar, the covered figure and the
 * panel.
 */
import { View } from 'react-native';
import { pluralize } from '../../../../core/pluralize';
import { formatYMD } from '../../../../core/dates';
import { formatNumber } from '../../../../core/formatNumber';
import { useToday } from '../../../../core/useToday';
import { Bar } from '../../../../ui/Bar';
import { FigureRow } from '../../../../ui/FigureRow';
import { CalendarClock, featherIcon } from '../../../../ui/icons';
import { toneColors } from '../tones';
import { CardHead, Strong } from './CardHead';
import { Panel } from './Panel';
import {
  computeSyllabusCoverage,
  formatDaysToFinish,
  USUAL_WINDOW,
  type CoverageFacts,
} from './syllabusCoverage';

const Flag = featherIcon('flag');
const Check = featherIcon('check-circle');
const Layers = featherIcon('layers');
const Trend = featherIcon('trending-up');

type Coverage = ReturnType<typeof computeSyllabusCoverage>;

/**
 * Each case returns, and the return type doesn't allow undefined, so under strict type checking a
 * new kind of projection without a text here is an error.
 */
function projectionTexts(coverage: Coverage, windowDays: number): [title: string, text: string] {
  const { projection, perDay, remaining, next30, daysToFinish, finishDate } = coverage;
  const pace = `${pluralize(perDay, 'new question')} a day`;
  // With a window shorter than the usual one, the text avoids naming a number of days and speaks
  // of the pace so far.
  const since = windowDays < USUAL_WINDOW ? 'pace so far' : `last-${windowDays}-day pace`;
  switch (projection) {
    case 'complete':
      return [
        'Whole pool covered',
        'Every question has been answered at least once — from here it’s about accuracy and revision.',
      ];
    // The only case that names a finishing date, so it is the one that uses `daysToFinish` and
    // `finishDate`.
    case 'eta':
      return [
        `${formatDaysToFinish(daysToFinish)} to cover the rest`,
        `At your ${since} of ${pace} — that lands around ${finishDate === null ? '' : formatYMD(finishDate, 'long')}.`,
      ];
    // Gives the gain of the next 30 days instead of a date for the whole pool, and steers the
    // reader to the chapters that matter.
    case 'horizon':
      return [
        `~${formatNumber(next30)} more in the next 30 days`,
        `At your pace of ${pace}. The full pool spans every subject and exam in this bank, so aim at the chapters your exam needs rather than 100%.`,
      ];
    case 'none':
      return [
        'No pace yet',
        `Practise some new questions and this will project how long the remaining ${formatNumber(remaining)} take.`,
      ];
  }
}

/** How much of the exam's question pool is covered, at which pace, and when it will be complete. */
export function SyllabusCoverageCard(facts: Omit<CoverageFacts, 'now'>) {
  // This default serves the wording in `projectionTexts`; `facts` itself is passed on unchanged.
  const { windowDays = USUAL_WINDOW } = facts;
  useToday(); // Renders again on a new day, from which the date below is counted.
  const coverage = computeSyllabusCoverage(facts);
  const { hasData, covered, total, remaining, pct, perDay, complete, tone } = coverage;
  if (!hasData) return null;
  const color = toneColors[tone];
  const [title, text] = projectionTexts(coverage, windowDays);
  // Once anything is covered the bar gets at least 1.5%, so that a small start is visible: a `pct`
  // of 0.1 is drawn as 1.5, a `pct` of 12 as 12, and nothing covered as 0. The chip shows `pct` as
  // it is. A pace of 0 becomes null instead of "0/day".
  return (
    <View className="gap-3">
      <CardHead pill={{ label: `${pct}%`, color }}>
        <Strong>{formatNumber(covered)}</Strong>
        {` of ${formatNumber(total)} questions answered at least once`}
      </CardHead>
      <Bar percent={covered > 0 ? Math.max(1.5, pct) : 0} height={10} color={color} />
      <FigureRow
        figures={[
          { icon: Check, label: 'Covered', value: covered, tint: color },
          { icon: Layers, label: 'Left', value: remaining },
          { icon: Trend, label: 'Pace', value: perDay ? `${perDay}/day` : null },
        ]}
      />
      <Panel icon={complete ? Flag : CalendarClock} color={color} title={title} text={text} />
    </View>
  );
}
