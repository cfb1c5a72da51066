import { Text, View } from 'react-native';
import type { AppUsageAnswers } from '../../../api/shapes/home';
import { recordsOf } from '../../../core/fields';
import { SectionTitle } from '../../../ui/SectionTitle';
import { Segments } from '../../../ui/Segments';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { WhenLoaded, type AnswerOf } from '../../../ui/WhenLoaded';
import { UsageHistoryChart } from './UsageHistoryChart';

export const RANGES = [
  { key: '30d', label: '30 days', granularity: 'day' },
  { key: '26w', label: '26 weeks', granularity: 'week' },
  { key: '12m', label: '12 months', granularity: 'month' },
] as const;
const OPTIONS = RANGES.map(({ key, label }) => ({ value: key, label }));
export type UsageRange = (typeof RANGES)[number];

interface UsageHistoryProps {
  /** For the chosen range. */
  answer: AnswerOf<AppUsageAnswers['getAppUsageHistory']>;
  range: UsageRange;
  onChange: (range: UsageRange) => void;
}

export function UsageHistory({ answer, range, onChange }: UsageHistoryProps) {
  'use memo';
  const data = recordsOf(answer.currentData?.series);
  return (
    <View className="gap-2">
      <SectionTitle>History</SectionTitle>
      <Segments
        label="Period"
        options={OPTIONS}
        value={range.key}
        onChange={(key) => onChange(RANGES.find((each) => each.key === key) ?? range)}
      />
      {/* As high as with its chart. */}
      <SurfaceCard level="flat" className="min-h-[226px] justify-center px-3.5 py-3">
        <WhenLoaded answers={[answer]} message="Loading history…">
          {() =>
            data.some(({ seconds }) => seconds > 0) ? (
              <UsageHistoryChart
                data={data}
                bestKey={answer.currentData?.totals?.best?.key}
                granularity={range.granularity}
              />
            ) : (
              <NothingYet />
            )
          }
        </WhenLoaded>
      </SurfaceCard>
    </View>
  );
}

const NothingYet = () => (
  <View className="items-center gap-1 px-6">
    <Text className="text-sm/6 font-bold text-text-strong">No usage recorded yet</Text>
    <Text className="text-center text-xs/5 text-secondary">
      Time starts counting as soon as you open the app while signed in.
    </Text>
  </View>
);
