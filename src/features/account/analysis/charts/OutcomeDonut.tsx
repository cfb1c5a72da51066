/*
 * Draws the answers as a ring: a full circle in the colour for wrong, and over it an arc for the
 * share of right ones. The accuracy stands in the middle and both counts below. With isUnique, the
 * figures are worded as different questions, got right or never right, instead of as answers
 * given.
 */
import { Text, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { formatCount, formatNumber } from '../../../../core/formatNumber';
import type { ReportFigures } from '../report/reportFigures';
import { chartColors } from './chartShapes';

const SIZE = 150;
const RADIUS = 64;
/**
 * The circumference, about 402: dashes are measured along the line of the circle.
 */
const LENGTH = 2 * Math.PI * RADIUS;
/**
 * The stroke is centred on the radius, so it reaches 64 + 11 = 75, exactly the edge of the
 * drawing. A wider stroke or a larger radius would be cut off.
 */
const ring = { cx: SIZE / 2, cy: SIZE / 2, r: RADIUS, strokeWidth: 22, fill: 'none' };

/** The shares of right and wrong answers as a ring. */
export function OutcomeDonut({
  correct,
  wrong,
  accuracy,
  attempted,
  isUnique,
}: ReportFigures & { isUnique: boolean }) {
  // With 30 right and 10 wrong, the share is 0.75 and the arc about 302 long. The gap after it is
  // a whole circumference, so no second dash begins. The rotation makes the arc start at the top
  // instead of at the right. Without answers, the divisor is 1 and no arc is drawn.
  const share = correct / Math.max(1, correct + wrong);
  return (
    <View className="items-center gap-3">
      <View accessible className="items-center justify-center">
        <Svg aria-hidden width={SIZE} height={SIZE}>
          <Circle {...ring} stroke={chartColors.wrong} />
          {share > 0 && (
            <Circle
              {...ring}
              stroke={chartColors.correct}
              strokeDasharray={[share * LENGTH, LENGTH]}
              transform={`rotate(-90 ${SIZE / 2} ${SIZE / 2})`}
            />
          )}
        </Svg>
        <View className="absolute items-center">
          <Text maxFontSizeMultiplier={1.2} className="text-2xl/8 font-extrabold text-text-strong">
            {`${accuracy}%`}
          </Text>
          <Text maxFontSizeMultiplier={1.2} className="text-[11px]/4 text-secondary">
            {isUnique ? formatCount(attempted, 'question') : `${formatNumber(attempted)} answered`}
          </Text>
        </View>
      </View>
      <View className="flex-row flex-wrap justify-center gap-x-5 gap-y-1">
        <Counted
          color={chartColors.correct}
          count={correct}
          word={isUnique ? 'got right' : 'correct'}
        />
        <Counted
          color={chartColors.wrong}
          count={wrong}
          word={isUnique ? 'never right' : 'wrong'}
        />
      </View>
    </View>
  );
}

const Counted = ({ color, count, word }: { color: string; count: number; word: string }) => (
  <View accessible className="flex-row items-center gap-1.5">
    <View className="size-2.5 rounded-[2px]" style={{ backgroundColor: color }} />
    <Text className="text-sm/6 text-text">
      <Text className="font-bold text-text-strong">{formatNumber(count)}</Text>
      {` ${word}`}
    </Text>
  </View>
);
