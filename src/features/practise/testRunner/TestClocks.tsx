/*
 * Draws the two clocks of a running test: the time taken so far, and a badge for an unanswered
 * question that has stayed open for long. Both are given a function that reads elapsed
 * milliseconds, and both pass it through one hook that turns it into whole seconds.
 */
import { useSyncExternalStore } from 'react';
import { Text, View } from 'react-native';
import { minutesClock, paddedClock } from '../../../core/duration';
import { everySecond } from '../../../core/repeatEvery';
import { Icon, Stopwatch } from '../../../ui/icons';
import { tints, useThemeColors } from '../../../ui/theme';

/**
 * The snapshot is floored so that it changes at most once a second: 61,200 and 61,900 ms both give
 * 61, and React skips the render. A raw millisecond value could differ between two reads of the
 * same render, which useSyncExternalStore takes for a change of the store.
 */
const useSecondsOf = (readMs: () => number): number =>
  useSyncExternalStore(everySecond, () => Math.floor(readMs() / 1000));

/** How long the test has taken so far; there is no limit. */
export function TestStopwatch({ takenMs }: { takenMs: () => number }) {
  const { accent } = useThemeColors();
  const clock = paddedClock(useSecondsOf(takenMs));
  return (
    <View
      accessible
      role="timer"
      aria-label={`Time taken ${clock}`}
      className="flex-row items-center gap-1"
    >
      <Stopwatch size={16} color={accent} />
      <Text className="text-sm/6 font-bold text-text-strong tabular-nums">{clock}</Text>
    </View>
  );
}

/**
 * In seconds: no badge below 90, amber from 90 to 149, rose from 150.
 */
const LONG = 90;
const VERY_LONG = 150;

interface QuestionTimeBadgeProps {
  /** The time since the question was last opened. */
  visitMs: () => number;
  isAnswered: boolean;
}

/** Warns that an unanswered question has been on screen for long. */
export function QuestionTimeBadge({ visitMs, isAnswered }: QuestionTimeBadgeProps) {
  const seconds = useSecondsOf(visitMs);
  if (isAnswered || seconds < LONG) return null;
  const clock = minutesClock(seconds);
  const color = seconds < VERY_LONG ? tints.amber : tints.rose;
  return (
    <View
      accessible
      role="timer"
      aria-label={`${clock} on this question`}
      className="flex-row items-center gap-1"
    >
      <Icon name="clock" size={13} color={color} />
      <Text className="text-xs/5 font-bold text-text tabular-nums">{clock}</Text>
    </View>
  );
}
