import { View } from 'react-native';
import Svg, { Rect } from 'react-native-svg';
import type { ReportPeriod } from '../../../../api/shapes/study';
import { counted } from '../../../../core/counted';
import type { ReportBucket } from '../report/reportFigures';
import { bucketLabel } from '../report/reportPeriods';
import { chartColors, largest } from './chartShapes';
import { AccuracyLine, BucketTexts, ChartText, LEFT, PercentLines } from './PercentGrid';

const PLOT = 150;

interface TestPerformanceChartProps {
  buckets: ReportBucket[];
  period: ReportPeriod;
  width: number;
}

/** The answers given in tests as bars, and the tests' accuracy as a line over them. */
export function TestPerformanceChart({ buckets, period, width }: TestPerformanceChartProps) {
  const slot = (width - 56) / Math.max(1, buckets.length);
  const bar = Math.min(20, 0.6 * slot);
  const middle = (index: number) => LEFT + slot * (index + 0.5);
  const max = largest(
    buckets.map(({ testCorrect, testWrong }) => testCorrect + testWrong),
    1,
  );
  const points = buckets.flatMap(({ tests, testAvgAccuracy }, index) =>
    tests > 0 ? [{ x: middle(index), y: PLOT - (testAvgAccuracy / 100) * PLOT }] : [],
  );
  const spoken = buckets
    .filter(({ tests }) => tests > 0)
    .map(({ key, tests, testAvgAccuracy }) =>
      [bucketLabel(key, period), counted(tests, 'test'), `${Math.round(testAvgAccuracy)}%`].join(
        ' ',
      ),
    );
  return (
    <View accessible role="img" aria-label={`Tests: ${spoken.join(', ')}`}>
      {/* Room above for the dot at 100%. */}
      <Svg aria-hidden width={width} height={170} viewBox={`0 -4 ${width} 170`}>
        <PercentLines height={PLOT} right={width - 30} />
        {buckets.map(({ key, testCorrect, testWrong }, index) => {
          const total = testCorrect + testWrong;
          if (total <= 0) return null;
          const height = (total / max) * PLOT;
          const right = (testCorrect / total) * height;
          const place = { x: middle(index) - bar / 2, width: bar };
          return [
            <Rect
              key={`${key} right`}
              {...place}
              y={PLOT - height}
              height={Math.max(1, right)}
              fill={chartColors.correct}
            />,
            height > right && (
              <Rect
                key={`${key} wrong`}
                {...place}
                y={PLOT - height + right}
                height={Math.max(1, height - right)}
                fill={chartColors.wrong}
              />
            ),
          ];
        })}
        <AccuracyLine points={points} />
        {[max, Math.round(max / 2), 0].map((count, index) => (
          <ChartText key={index} x={23} y={[9, 78, PLOT][index]!} align="end">
            {count}
          </ChartText>
        ))}
        {['100%', '50%', '0%'].map((percent, index) => (
          <ChartText key={percent} x={width - 27} y={[9, 78, PLOT][index]!}>
            {percent}
          </ChartText>
        ))}
        <BucketTexts buckets={buckets} xOf={middle} y={162} />
      </Svg>
    </View>
  );
}
