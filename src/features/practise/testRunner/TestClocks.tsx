import { useState, useSyncExternalStore } from 'react';
import { Text, View } from 'react-native';
import { minutesClock, paddedClock } from '../../../core/duration';
import { everySecond } from '../../../core/onTick';
import { Icon, Stopwatch } from '../../../ui/icons';
import { tints, useThemeColors } from '../../../ui/theme';

const useSecondsSince = (start: number): number =>
  useSyncExternalStore(everySecond, () => Math.floor((Date.now() - start) / 1000));

/** How long the test has taken so far; there is no limit. */
export function TestStopwatch({ startedAt }: { startedAt: number }) {
  const { accent } = useThemeColors();
  const clock = paddedClock(useSecondsSince(startedAt));
  return (
    <View role="timer" aria-label={`Time taken ${clock}`} className="flex-row items-center gap-1">
      <Stopwatch size={16} color={accent} />
      <Text className="text-sm/6 font-bold text-text-strong tabular-nums">{clock}</Text>
    </View>
  );
}

const LONG = 90;
const VERY_LONG = 150;

/** Warns that an unanswered question has been on screen for long. Mounted anew for each question. */
export function QuestionTimeBadge({ isAnswered }: { isAnswered: boolean }) {
  const [shownAt] = useState(Date.now);
  const seconds = useSecondsSince(shownAt);
  if (isAnswered || seconds < LONG) return null;
  const clock = minutesClock(seconds);
  const color = seconds < VERY_LONG ? tints.amber : tints.rose;
  return (
    <View
      role="timer"
      aria-label={`${clock} on this question`}
      className="flex-row items-center gap-1"
    >
      <Icon name="clock" size={13} color={color} />
      <Text className="text-xs/5 font-bold text-text tabular-nums">{clock}</Text>
    </View>
  );
}
