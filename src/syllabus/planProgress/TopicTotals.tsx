import { Text } from 'react-native';
import { formatYMD } from '../../core/dates';
import { grouped } from '../../core/grouped';
import { featherIcon } from '../../ui/icons';
import { ProgressStatTile, StatTileGrid } from './ProgressStatTile';
import type { PlanProgressHeld } from './planProgress';
import { colors, statusColors } from './progressValues';

const TargetIcon = featherIcon('target');
const DoneIcon = featherIcon('check-circle');
const TrendIcon = featherIcon('trending-up');
const CalendarIcon = featherIcon('calendar');

/** How much of the whole plan is studied, whatever the chart shows of it. */
export function TopicTotals({ progress }: { progress: PlanProgressHeld }) {
  'use memo';
  const { topics, status, startDate, endDate, dayCount } = progress;
  const { expected, done, delta, total, remaining, donePct, adherencePct } = topics;
  return (
    <>
      <StatTileGrid>
        <ProgressStatTile
          icon={TargetIcon}
          label="Due today"
          value={expected}
          sub={`of ${grouped(total)}`}
          color={colors.plan}
        />
        <ProgressStatTile
          icon={DoneIcon}
          label="Studied"
          value={done}
          sub={`${donePct}% of plan`}
          color={colors.done}
        />
        <ProgressStatTile
          icon={TrendIcon}
          label={delta < 0 ? 'Behind by' : 'Ahead by'}
          value={Math.abs(delta)}
          sub="topics vs plan"
          color={statusColors[status]}
        />
        <ProgressStatTile
          icon={CalendarIcon}
          label="Left"
          value={remaining}
          sub={`till ${formatYMD(endDate)}`}
          color={colors.muted}
        />
      </StatTileGrid>
      <Text className="text-xs/5 text-secondary">
        {`Plan runs ${formatYMD(startDate)} → ${formatYMD(endDate)} (${dayCount} days). ` +
          `Of the ${grouped(expected)} topics due so far you've cleared ${adherencePct}%.`}
      </Text>
    </>
  );
}
