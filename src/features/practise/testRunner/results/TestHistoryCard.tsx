/*
 * Draws one saved test from the history: when it was taken, its topics, the score, the counts and
 * the duration. Any field may be missing, so each part either has a fallback or is left out.
 * Scores go through `toDecimals`, which rounds in decimal terms and not by the binary value.
 */
import { Text, View } from 'react-native';
import type { SavedTest } from '../../../../api/shapes/profile';
import { momentFormatter } from '../../../../core/dates';
import { displayText } from '../../../../core/displayText';
import { durationText } from '../../../../core/duration';
import { textOf } from '../../../../core/fields';
import { Icon } from '../../../../ui/icons';
import { SurfaceCard } from '../../../../ui/SurfaceCard';
import { tints } from '../../../../ui/theme';
import { statusLooks } from './statusLooks';

/**
 * Built once and shared by the cards, not made anew for each of them.
 */
const momentText = momentFormatter({
  month: 'short',
  day: 'numeric',
  year: 'numeric',
  hour: '2-digit',
  minute: '2-digit',
});

/** Rounds halves away from zero, also those that aren't exact in binary: 1.005 gives 1.01. */
export function toDecimals(value: number, digits: number): string {
  // 1.005 times 100 is 100.49999999999999 in binary and would round down. Cut to 15 significant
  // digits it becomes 100.5, which rounds to 101 and ends as 1.01.
  const scaled = Number((Math.abs(value) * 10 ** digits).toPrecision(15));
  // `Math.round` takes halves upwards, so -522.5 would become -522. Rounding the absolute value
  // and then restoring the sign gives -52.3 for -52.25. A tiny negative such as -0.04 ends as
  // negative zero, which `toFixed` prints as "0.0".
  return ((Math.sign(value) * Math.round(scaled)) / 10 ** digits).toFixed(digits);
}

/**
 * Only real numbers are rounded; whatever else the field holds is shown as `textOf` reads it.
 */
const figure = (value: unknown, decimals: number) =>
  typeof value === 'number' ? toDecimals(value, decimals) : textOf(value);

/** One finished test as the service keeps it. */
export function TestHistoryCard({ test }: { test: Partial<SavedTest> }) {
  // A missing count shows as 0, but the time has no default: if it is missing or zero, its row is
  // left out.
  const { correctCount = 0, wrongCount = 0, unattemptedCount = 0, totalTimeMs } = test;
  // The end of the test stands in if there is no creation time; without either, no date is drawn.
  const takenAt = test.createdAt || test.testEndTime;
  // From the broadest to the narrowest, without the empty ones. Two levels may have the same name,
  // which is why the index and not the name is their key below.
  const place = [test.mainTopic, test.topic, test.subTopic].map(displayText).filter(Boolean);
  return (
    <SurfaceCard level="sm" className="gap-3 p-4">
      <View className="flex-row flex-wrap items-center gap-2">
        {takenAt ? (
          <Text className="text-sm/6 font-bold text-text-strong">{momentText(takenAt)}</Text>
        ) : null}
        {test.isRandom === true && (
          <Text className="rounded-full bg-accent px-2 text-xs/5 font-bold text-white">Random</Text>
        )}
      </View>
      {place.length > 0 && (
        <View>
          {place.map((name, index) => (
            <Text key={index} className="text-sm/6 text-secondary">
              {name}
            </Text>
          ))}
        </View>
      )}
      <View className="flex-row flex-wrap gap-x-6 gap-y-1">
        <Figure label="Score" value={`${figure(test.score, 2)} / ${textOf(test.maxScore)}`} />
        <Figure label="Percentage" value={`${figure(test.percentageScore, 1)}%`} />
      </View>
      <View className="flex-row flex-wrap gap-x-6 gap-y-1">
        <Figure {...statusLooks.correct} value={correctCount} />
        <Figure {...statusLooks.wrong} value={wrongCount} />
        <Figure {...statusLooks.skipped} value={unattemptedCount} />
      </View>
      {totalTimeMs ? (
        <View className="flex-row items-center gap-1.5">
          <Icon name="clock" size={13} color={tints.slate} />
          <Text className="text-xs/5 text-secondary">{durationText(totalTimeMs / 1000)}</Text>
        </View>
      ) : null}
    </SurfaceCard>
  );
}

interface FigureProps {
  label: string;
  value: string | number;
  /**
   * Without a colour, the value keeps that of its class, as the score and the percentage do.
   */
  color?: string;
}

/**
 * Label and value are grouped as one accessible element, so that a screen reader reads them
 * together.
 */
function Figure({ label, value, color }: FigureProps) {
  return (
    <View accessible className="flex-row items-baseline gap-1.5">
      <Text className="text-xs/5 text-secondary">{label}</Text>
      <Text className="text-sm/6 font-bold text-text-strong" style={color ? { color } : undefined}>
        {value}
      </Text>
    </View>
  );
}
