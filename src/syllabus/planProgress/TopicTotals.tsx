/*
 * Shows how many topics are due, studied, ahead or behind, and left, followed by a line with the
 * plan's dates. The figures come ready from one measurement of the whole plan; this code picks the
 * words and colours for them. The difference to the plan takes its label from the sign of the
 * delta but its colour from the status.
 */
import { Text } from 'react-native';
import { dateWithYearIfFar, rangeDates } from '../../core/dates';
import { nounFor, pluralize } from '../../core/pluralize';
import { formatNumber, formatCount } from '../../core/formatNumber';
import { FigureRow } from '../../ui/FigureRow';
import { featherIcon } from '../../ui/icons';
import type { PlanMeasurement } from './planProgress';
import { colors, statusColors } from './progressValues';

const TargetIcon = featherIcon('target');
const DoneIcon = featherIcon('check-circle');
const TrendIcon = featherIcon('trending-up');
const CalendarIcon = featherIcon('calendar');

/** How much of the whole plan is studied, whatever range the chart shows. */
export function TopicTotals({ progress }: { progress: PlanMeasurement }) {
  'use memo';
  const { topics, status, startDate, endDate, dayCount, today } = progress;
  // `expected` fills the first tile, while the sentence below uses `due`, the number that
  // `adherencePct` is stated against. A delta of -4 reads "Behind by" 4; zero falls under "Ahead
  // by".
  const { expected, due, done, delta, total, remaining, donePct, adherencePct } = topics;
  // Added to the line just when something is due, as a percentage of no topics would say nothing.
  // The end date itself still counts as "till"; "deadline was" starts the day after.
  const cleared = ` Of the ${formatCount(due, 'topic')} due so far you've cleared ${adherencePct}%.`;
  return (
    <>
      <FigureRow
        figures={[
          {
            icon: TargetIcon,
            label: 'Due today',
            value: expected,
            note: `of ${formatNumber(total)}`,
            tint: colors.plan,
          },
          {
            icon: DoneIcon,
            label: 'Studied',
            value: done,
            note: `${donePct}% of plan`,
            tint: colors.done,
          },
          {
            icon: TrendIcon,
            label: delta < 0 ? 'Behind by' : 'Ahead by',
            value: Math.abs(delta),
            note: `${nounFor(Math.abs(delta), 'topic')} vs plan`,
            tint: statusColors[status],
          },
          {
            icon: CalendarIcon,
            label: 'Left',
            value: remaining,
            note: `${today > endDate ? 'deadline was' : 'till'} ${dateWithYearIfFar(endDate, today)}`,
            tint: colors.muted,
          },
        ]}
      />
      <Text className="text-xs/5 text-secondary">
        {`Plan runs ${rangeDates(startDate, endDate, today).join(' → ')} (${pluralize(dayCount, 'day')}).` +
          (due > 0 ? cleared : '')}
      </Text>
    </>
  );
}
