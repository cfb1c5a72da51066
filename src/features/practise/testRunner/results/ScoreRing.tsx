/*
 * Draws the ring around the accuracy: a plain circle as the track, and over it one circle for each
 * kind of answer that occurs. Each of these shows a single dash, as long as its share and shifted
 * by the shares before it. All circles have the same geometry, so the dashes line up into one
 * ring.
 */
import { Text, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { useThemeColors } from '../../../../ui/theme';
import type { TestSummary } from '../scoreTest';
import { statusLooks } from './statusLooks';

const SIZE = 120;
const STROKE = 13;
/**
 * Taken off the end of each dash, in the same units as the circumference.
 */
const GAP = 4;
/**
 * A stroke straddles its radius, so half of it lies outside: 53.5 plus 6.5 gives 60, just within
 * the box.
 */
const RADIUS = (SIZE - STROKE) / 2;
/**
 * The circumference, about 336, stands for all questions of the test.
 */
const LENGTH = 2 * Math.PI * RADIUS;

const ring = { cx: SIZE / 2, cy: SIZE / 2, r: RADIUS, strokeWidth: STROKE, fill: 'none' };

/** The shares of right, skipped and wrong answers, clockwise from the top. */
export function ScoreRing({ correct, wrong, unattempted, total, accuracy }: TestSummary) {
  const { border } = useThemeColors();
  // `before` must be the sum of the counts listed above it, so reordering means changing both.
  // Kinds with a count of zero are dropped, which also leaves nothing to divide if `total` is
  // zero.
  const segments = [
    { count: correct, before: 0, color: statusLooks.correct.fill },
    { count: unattempted, before: correct, color: statusLooks.skipped.fill },
    { count: wrong, before: correct + unattempted, color: statusLooks.wrong.fill },
  ].filter(({ count }) => count > 0);
  // A single kind closes the ring without a gap. Otherwise 10 of 20 gives a dash of about 168 less
  // 4; 1 of 100 would give less than zero, which is why the length is held at 0.
  const gap = segments.length > 1 ? GAP : 0;

  // SVG starts a circle at three o'clock, so the drawing is turned back a quarter to start at the
  // top. The blank after each dash is a full circumference long, which keeps the dash from
  // repeating.
  return (
    <View accessible className="items-center justify-center" style={{ width: SIZE, height: SIZE }}>
      <View className="absolute" style={{ transform: [{ rotate: '-90deg' }] }}>
        <Svg width={SIZE} height={SIZE}>
          <Circle {...ring} stroke={border} />
          {segments.map(({ count, before, color }) => (
            <Circle
              key={color}
              {...ring}
              stroke={color}
              strokeDasharray={[Math.max(0, (LENGTH * count) / total - gap), LENGTH]}
              strokeDashoffset={(-LENGTH * before) / total}
            />
          ))}
        </Svg>
      </View>
      <Text maxFontSizeMultiplier={1.2} className="text-xl font-extrabold text-text-strong">
        {accuracy}%
      </Text>
      <Text maxFontSizeMultiplier={1.2} className="text-xs text-secondary">
        Accuracy
      </Text>
    </View>
  );
}
