import { Text, View } from 'react-native';
import type { ReportPeriod } from '../../../../api/shapes/study';
import { formatCount } from '../../../../core/formatNumber';
import { percentOf } from '../../../../core/percent';
import { isStudied } from '../../../../organisers/focusInReport';
import { Icon } from '../../../../ui/icons';
import { Tappable } from '../../../../ui/Tappable';
import { useThemeColors } from '../../../../ui/theme';
import { ReportCard } from './ReportCard';
import type { ReportBucket } from './reportFigures';
import { bucketLabel, formatReportDuration, periodWords } from './reportPeriods';

interface BreakdownCardProps {
  buckets: ReportBucket[];
  period: ReportPeriod;
  onOpenBucket: (key: ReportBucket['key']) => void;
}

const figuresIn = ({ attempted, correct, tests, focusSeconds }: ReportBucket): string =>
  [
    `${formatCount(attempted, 'Q')}`,
    attempted > 0 && `${percentOf(correct, attempted)}%`,
    tests > 0 && `${tests}T`,
    focusSeconds > 0 && formatReportDuration(focusSeconds),
  ]
    .filter(Boolean)
    .join(' · ');

/** The period's days or months. Each opens its own report. */
export function BreakdownCard({ buckets, period, onOpenBucket }: BreakdownCardProps) {
  const { muted } = useThemeColors();
  const { unit } = periodWords[period];
  const active = buckets.filter(isStudied);
  return (
    <ReportCard
      title={`${period === 'year' ? 'Monthly' : 'Daily'} breakdown`}
      subtitle={`Tap a row to open that ${unit}`}
    >
      <View>
        {active.map((bucket, index) => (
          <Tappable
            key={bucket.key}
            className={`min-h-11 flex-row items-center gap-2 py-1.5 active:opacity-60 ${index ? 'border-t border-border' : ''}`}
            onPress={() => onOpenBucket(bucket.key)}
          >
            <Text className="shrink-0 grow text-sm/6 font-semibold text-text">
              {bucketLabel(bucket.key, period)}
            </Text>
            <Text className="shrink text-right text-xs/5 text-secondary">{figuresIn(bucket)}</Text>
            <Icon name="chevron-right" size={14} color={muted} />
          </Tappable>
        ))}
      </View>
    </ReportCard>
  );
}
