import { Text, View } from 'react-native';
import { IconButton } from '../../../ui/IconButton';
import { PillButton } from '../../../ui/PillButton';
import { distanceText, PERIODS, type PeriodKind } from './periods';

interface PeriodNavigatorProps {
  kind: PeriodKind;
  start: string;
  today: string;
  onOpen: (start: string) => void;
}

/** Leads to earlier weeks, months or years, and back. */
export function PeriodNavigator({ kind, start, today, onOpen }: PeriodNavigatorProps) {
  const { startOf, after, between, label } = PERIODS[kind];
  const current = startOf(today);
  const offset = between(current, start);
  return (
    <View className="flex-row items-center">
      <IconButton
        icon="chevron-left"
        label={`Previous ${kind}`}
        className="-ml-2"
        onPress={() => onOpen(after(start, -1))}
      />
      <View accessible accessibilityLiveRegion="polite" className="flex-1 items-center">
        <Text className="text-center text-[13px]/6 font-bold text-text-strong">{label(start)}</Text>
        <Text className="text-xs/4 text-secondary">{distanceText(kind, offset)}</Text>
      </View>
      {offset !== 0 && <PillButton label="Today" onPress={() => onOpen(current)} />}
      <IconButton
        icon="chevron-right"
        label={`Next ${kind}`}
        disabled={offset >= 0}
        className="-mr-2"
        onPress={() => onOpen(after(start, 1))}
      />
    </View>
  );
}
