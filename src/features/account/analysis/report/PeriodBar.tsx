import { Text, View } from 'react-native';
import { IconButton } from '../../../../ui/IconButton';
import { PillButton } from '../../../../ui/PillButton';
import { isLatestPeriod, periodLabel } from './reportPeriods';
import type { ReportChoice } from './useReportChoice';

/** From one period to the next. */
export function PeriodBar({ choice, today }: { choice: ReportChoice; today: string }) {
  const { period, anchor } = choice;
  const isLatest = isLatestPeriod(anchor, period, today);
  return (
    <View className="flex-row flex-wrap items-center justify-center gap-1">
      <IconButton
        icon="chevron-left"
        label={`Previous ${period}`}
        onPress={() => choice.step(-1)}
      />
      <Text
        accessibilityRole="header"
        accessibilityLiveRegion="polite"
        className="min-w-40 shrink text-center text-sm/6 font-bold text-text-strong"
      >
        {periodLabel(anchor, period, today)}
      </Text>
      <IconButton
        icon="chevron-right"
        label={`Next ${period}`}
        disabled={isLatest}
        onPress={() => choice.step(1)}
      />
      {!isLatest && <PillButton label="Today" onPress={choice.goToToday} />}
    </View>
  );
}
