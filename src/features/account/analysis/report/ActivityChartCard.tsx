import { useState } from 'react';
import { Text, View } from 'react-native';
import type { ReportPeriod } from '../../../../api/shapes/study';
import { pluralize } from '../../../../core/pluralize';
import { formatCount, formatNumber } from '../../../../core/formatNumber';
import { Swatch } from '../../../../ui/chart/Swatch';
import { PillButton } from '../../../../ui/PillButton';
import { AttemptBarChart } from '../charts/AttemptBarChart';
import { chartColors } from '../charts/chartShapes';
import { ReportCard } from './ReportCard';
import type { ReportBasis, ReportBucket } from './reportFigures';
import { bucketLabel, formatReportDuration, periodWords } from './reportPeriods';

/** The legend of every chart of answers. */
export const AnswerLegend = ({ isUnique }: { isUnique: boolean }) => (
  <View className="flex-row gap-3">
    <Swatch kind="bar" color={chartColors.correct} word={isUnique ? 'Got right' : 'Correct'} />
    <Swatch kind="bar" color={chartColors.wrong} word={isUnique ? 'Never right' : 'Wrong'} />
  </View>
);

interface ActivityChartCardProps {
  buckets: ReportBucket[];
  period: ReportPeriod;
  basis: ReportBasis;
  /** The number of answers in the whole period. */
  attempted: number;
  onOpenBucket: (key: ReportBucket['key']) => void;
}

/** The number of answers over time. A tap on a bar shows its details. */
export function ActivityChartCard({
  buckets,
  period,
  basis,
  attempted,
  onOpenBucket,
}: ActivityChartCardProps) {
  const [selectedKey, setSelectedKey] = useState<ReportBucket['key'] | null>(null);
  const selected = buckets.find(({ key }) => key === selectedKey);
  const { unit } = periodWords[period];
  const isUnique = basis === 'unique';
  return (
    <ReportCard
      title={`${isUnique ? 'Different Qs' : 'Questions'} by ${unit}`}
      aside={<AnswerLegend isUnique={isUnique} />}
      subtitle={
        isUnique
          ? `Different questions you touched each ${unit} — repeats of the same question count once`
          : `Questions you answered each ${unit} — bar height is the count, green is the correct share`
      }
    >
      <AttemptBarChart
        buckets={buckets}
        period={period}
        selectedKey={selected ? selected.key : null}
        onSelect={(key) => setSelectedKey((last) => (last === key ? null : key))}
      />
      {selected ? (
        <BucketBox
          bucket={selected}
          period={period}
          isUnique={isUnique}
          onOpen={() => onOpenBucket(selected.key)}
        />
      ) : (
        attempted > 0 && (
          <Text className="text-center text-xs/5 text-secondary">
            {`Tap a bar for that ${unit}’s detail`}
          </Text>
        )
      )}
    </ReportCard>
  );
}

interface BucketBoxProps {
  bucket: ReportBucket;
  period: ReportPeriod;
  isUnique: boolean;
  onOpen: () => void;
}

function BucketBox({ bucket, period, isUnique, onOpen }: BucketBoxProps) {
  const { key, attempted, correct, rawAttempted, tests, focusSeconds } = bucket;
  const parts = [
    formatCount(attempted, isUnique ? 'different Q' : 'Q'),
    `${formatNumber(correct)} ${isUnique ? 'got right' : 'correct'}`,
    isUnique && rawAttempted > attempted && `${formatNumber(rawAttempted)} answers`,
    tests > 0 && pluralize(tests, 'test'),
    focusSeconds > 0 && `${formatReportDuration(focusSeconds)} focus`,
  ];
  return (
    <View
      accessibilityLiveRegion="polite"
      collapsable={false}
      className="flex-row items-center gap-2 rounded-xl bg-surface2 px-3 py-2"
    >
      <View className="flex-1">
        <Text className="text-sm/6 font-bold text-text-strong">{bucketLabel(key, period)}</Text>
        <Text className="text-xs/5 text-text">{parts.filter(Boolean).join(' · ')}</Text>
      </View>
      {period !== 'day' && (
        <PillButton
          isFilled
          label="Open"
          accessibilityLabel={`Open ${bucketLabel(key, period)}`}
          onPress={onOpen}
        />
      )}
    </View>
  );
}
