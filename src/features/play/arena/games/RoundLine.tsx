/*
 * Shows the round's number, the seconds left and a progress bar, and reports when the time is up.
 * The count is kept here and goes down by one with each tick while the round is open. The parent
 * has to set `isOver` after `onTimeOut`, as that is what stops the ticks.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { pluralize } from '../../../../core/pluralize';
import { Bar } from '../../../../ui/Bar';
import { Stopwatch } from '../../../../ui/icons';
import { tints, useTintInk } from '../../../../ui/theme';
import { useSecondsInFront } from '../../../../core/useSecondsInFront';

/**
 * From this many seconds down to 0, the clock turns red while the round is open.
 */
const HURRY_SECONDS = 5;

interface RoundLineProps {
  /** From 0. */
  index: number;
  count: number;
  accent: string;
  seconds: number;
  /** The round is over: its clock stands still. */
  isOver: boolean;
  onTimeOut: () => void;
}

/**
 * The progress and the clock above a board. Remounted for each round; each second re-renders only this line.
 */
export function RoundLine({ index, count, accent, seconds, isOver, onTimeOut }: RoundLineProps) {
  const inkOf = useTintInk();
  // An object that stays the same over all renders of this round, and is a new one after a
  // remount.
  const [clock] = useState({});
  const [left, setLeft] = useState(seconds);
  // With 3 seconds, the ticks show 2, 1 and 0, and the third one also calls `onTimeOut`: `left` is
  // still the value before the tick, hence the comparison with 1.
  useSecondsInFront(clock, !isOver, () => {
    setLeft(left - 1);
    if (left <= 1) onTimeOut();
  });
  const ink = inkOf(left <= HURRY_SECONDS && !isOver ? tints.rose : tints.slate);
  // The bar counts finished rounds: in the third of five it stands at 40 percent, and at 60 once
  // that round is over.
  return (
    <View className="gap-1.5">
      <View className="flex-row items-center justify-between">
        <Text className="text-sm font-bold text-secondary">{`Round ${index + 1} / ${count}`}</Text>
        <View
          accessible
          accessibilityLabel={`${pluralize(left, 'second')} left`}
          className="flex-row items-center gap-1"
        >
          <Stopwatch size={16} color={ink} />
          <Text className="text-sm font-bold tabular-nums" style={{ color: ink }}>
            {`${left}s`}
          </Text>
        </View>
      </View>
      <Bar percent={((index + (isOver ? 1 : 0)) / count) * 100} height={4} color={accent} />
    </View>
  );
}
