/*
 * Lays two series over each other in one frame: bars for the answers given in tests, measured by
 * the marks of counts, and a line for the average accuracy, measured by the percentages on the far
 * side. Both are drawn to the same HEIGHT, so each fits its own scale.
 */
import { View } from 'react-native';
import type { ReportPeriod } from '../../../../api/shapes/study';
import { pluralize } from '../../../../core/pluralize';
import { ChartBars } from '../../../../ui/chart/ChartBars';
import { ChartFrame } from '../../../../ui/chart/ChartFrame';
import { ChartLines, PERCENT_MARKS } from '../../../../ui/chart/ChartLines';
import type { ReportBucket } from '../report/reportFigures';
import { bucketLabel } from '../report/reportPeriods';
import { answerBar, chartColors, countMarks, largest } from './chartShapes';

const HEIGHT = 150;

interface TestPerformanceChartProps {
  buckets: ReportBucket[];
  period: ReportPeriod;
}

/** The answers given in tests as bars, and the tests' accuracy as a line over them. */
export function TestPerformanceChart({ buckets, period }: TestPerformanceChartProps) {
  // Renames the figures of the tests to the names answerBar takes. The total is right plus wrong
  // answers in tests, not the bucket's own attempted.
  const answers = buckets.map(({ key, testCorrect, testWrong }) => ({
    key,
    correct: testCorrect,
    attempted: testCorrect + testWrong,
  }));
  const max = largest(
    answers.map(({ attempted }) => attempted),
    1,
  );
  const bars = answers.map(({ key, ...ofTests }) => ({
    key,
    parts: answerBar(ofTests, max, HEIGHT),
  }));
  // Only buckets with tests are spoken. The line below makes the same distinction: without tests,
  // the accuracy is null and not a point at 0.
  const spoken = buckets
    .filter(({ tests }) => tests > 0)
    .map(({ key, tests, testAvgAccuracy }) =>
      [bucketLabel(key, period), pluralize(tests, 'test'), `${testAvgAccuracy}%`].join(' '),
    );
  return (
    <View accessible role="img" aria-label={`Tests: ${spoken.join(', ')}`}>
      <ChartFrame
        height={HEIGHT}
        marks={countMarks(max)}
        farMarks={PERCENT_MARKS}
        labels={buckets.map(({ label }) => label)}
      >
        <ChartBars bars={bars} />
        <ChartLines
          height={HEIGHT}
          lines={[
            {
              color: chartColors.accuracy,
              percents: buckets.map(({ tests, testAvgAccuracy }) =>
                tests > 0 ? testAvgAccuracy : null,
              ),
            },
          ]}
          isBridged
        />
      </ChartFrame>
    </View>
  );
}
