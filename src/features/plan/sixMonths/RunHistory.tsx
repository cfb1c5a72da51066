import { useState } from 'react';
import { Text, View } from 'react-native';
import type { SixMonthsRun } from '../../../api/shapes/sixMonths';
import { pluralize } from '../../../core/pluralize';
import { featherIcon, Icon } from '../../../ui/icons';
import { PillButton } from '../../../ui/PillButton';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { Tappable } from '../../../ui/Tappable';
import { tints, useTintInk } from '../../../ui/theme';
import { TintChip } from '../../../ui/TintChip';
import {
  groupRunHistory,
  longDate,
  longDateTime,
  runLengthLabel,
  type RunHistoryGroup,
} from './runs';

const Again = featherIcon('rotate-ccw');

interface HistoryProps {
  isBusy: boolean;
  /** Absent while a challenge is running. */
  onRestart?: (run: SixMonthsRun) => void;
}

interface RunHistoryProps extends HistoryProps {
  history: SixMonthsRun[];
  /** The most past runs that the service lists; 0 if unknown. */
  historyLimit: number;
}

/** All past runs, grouped by goal. */
export function RunHistory({ history, historyLimit, ...actions }: RunHistoryProps) {
  const groups = groupRunHistory(history);
  if (!groups.length) return null;
  return (
    <View className="gap-3">
      <View className="flex-row flex-wrap items-center justify-between gap-x-3">
        <Text accessibilityRole="header" className="text-base/6 font-bold text-text-strong">
          Past attempts
        </Text>
        <Text className="text-xs/5 text-secondary">
          {history.length} across {pluralize(groups.length, 'challenge')}
        </Text>
      </View>
      {groups.map((group) => (
        <RunGroup key={group.key} group={group} {...actions} />
      ))}
      {historyLimit > 0 && history.length >= historyLimit && (
        <Text className="text-center text-xs/5 text-secondary">
          Showing your {historyLimit} most recent attempts.
        </Text>
      )}
    </View>
  );
}

function RunGroup({ group, isBusy, onRestart }: HistoryProps & { group: RunHistoryGroup }) {
  const [isOpen, setOpen] = useState(true);
  const { title, rows, lengthLabel, bestLabel, totalLabel, completedCount, latest } = group;
  return (
    <SurfaceCard level="sm" className="px-3 pb-2">
      <Tappable
        aria-expanded={isOpen}
        className="min-h-12 flex-row items-center gap-2 py-2 active:opacity-60"
        onPress={() => setOpen(!isOpen)}
      >
        <View style={!isOpen && { transform: [{ rotate: '-90deg' }] }}>
          <Icon name="chevron-down" size={18} color={tints.slate} />
        </View>
        <View className="min-w-0 flex-1">
          <Text numberOfLines={1} className="text-base/6 font-bold text-text-strong">
            {title}
          </Text>
          <Text className="text-xs/5 text-secondary">
            {pluralize(rows.length, 'attempt')}
            {lengthLabel ? ` · ${lengthLabel}` : ''} · best{' '}
            <Text className="font-bold">{bestLabel}%</Text> · {totalLabel} spent in it
          </Text>
        </View>
      </Tappable>
      {(completedCount > 0 || onRestart) && (
        <View className="min-h-11 flex-row items-center justify-between gap-2 pl-6">
          {completedCount > 0 ? (
            <TintChip
              color={tints.emerald}
              label={completedCount > 1 ? `${completedCount}× finished` : 'Finished'}
            />
          ) : (
            <View />
          )}
          {onRestart && (
            <PillButton
              label="Restart"
              accessibilityLabel={`Restart ${title}`}
              icon={Again}
              tint={tints.violet}
              disabled={isBusy}
              onPress={() => onRestart(latest.run)}
            />
          )}
        </View>
      )}
      {isOpen &&
        rows.map((row, index) => (
          <RunRow
            key={row.run._id}
            {...row}
            number={rows.length - index}
            showsLength={lengthLabel === null}
          />
        ))}
    </SurfaceCard>
  );
}

type RunRowProps = RunHistoryGroup['rows'][number] & {
  number: number;
  /** Shows the length, as the runs of the group differ in it. */
  showsLength: boolean;
};

function RunRow({ run, summary, number, showsLength }: RunRowProps) {
  const { completed, totalDays, dayNumber, percent, percentLabel } = summary;
  const tint = completed ? tints.emerald : tints.violet;
  const ink = useTintInk()(tint);
  return (
    <View className="ml-6 gap-1 border-t border-border py-2.5">
      <View className="flex-row items-start gap-2">
        <Text className="flex-1 text-sm/6 text-text">
          <Text className="font-bold">Attempt {number}</Text>
          {showsLength ? ` · ${runLengthLabel(run)}` : ''} ·{' '}
          {completed
            ? `ran the full ${totalDays} days`
            : `stopped on day ${dayNumber} of ${totalDays}`}
        </Text>
        <TintChip
          color={completed ? tints.emerald : tints.slate}
          label={completed ? 'Completed' : 'Given up'}
        />
      </View>
      <View className="flex-row items-center gap-2">
        <View className="h-1.5 flex-1 overflow-hidden rounded-full bg-surface2">
          <View
            className="h-full rounded-full"
            style={{
              width: `${percent}%`,
              minWidth: percent > 0 ? 3 : 0,
              backgroundColor: tint,
            }}
          />
        </View>
        <Text className="text-xs/5 font-bold" style={{ color: ink }}>
          {percentLabel}%
        </Text>
      </View>
      <Text className="text-xs/5 text-secondary">
        {longDateTime(summary.startMs)} → {longDateTime(summary.stoppedMs)} · lasted{' '}
        <Text className="font-bold">{summary.lastedLabel}</Text>
        {completed ? '' : ` · was set to end ${longDate(summary.plannedEndMs)}`}
      </Text>
    </View>
  );
}
