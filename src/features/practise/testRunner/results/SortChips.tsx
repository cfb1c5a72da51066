/*
 * Offers the sort orders for the questions as chips, plus one that flips the direction. The
 * current order comes from the caller, and each press reports a complete new one.
 */
import { Text, View } from 'react-native';
import { FilterChip } from '../../../../ui/FilterSheet';
import type { ResultOrder, SortKey } from './resultRows';
import { statusLooks } from './statusLooks';

/**
 * The keys are what the caller gets back; `unattempted` appears as "Skipped".
 */
const choices: { key: SortKey; label: string; tint?: string }[] = [
  { key: 'default', label: 'Default' },
  { key: 'correct', label: 'Correct', tint: statusLooks.correct.color },
  { key: 'wrong', label: 'Wrong', tint: statusLooks.wrong.color },
  { key: 'unattempted', label: 'Skipped', tint: statusLooks.skipped.color },
  { key: 'time', label: 'Time' },
];

interface SortChipsProps {
  order: ResultOrder;
  onOrder: (order: ResultOrder) => void;
}

export function SortChips({ order, onOrder }: SortChipsProps) {
  // Another key keeps the direction, except that `default` resets it: from ascending time to
  // default and back to time, the order is descending. The default order has no direction, so its
  // chip is hidden then.
  const { key: current, isAscending } = order;
  return (
    <View className="gap-2">
      <Text className="text-sm/6 font-bold text-text-strong">Sort by</Text>
      <View className="flex-row flex-wrap gap-2">
        {choices.map(({ key, ...look }) => (
          <FilterChip
            key={key}
            {...look}
            active={key === current}
            onPress={() => onOrder({ key, isAscending: key !== 'default' && isAscending })}
          />
        ))}
        {current !== 'default' && (
          <FilterChip
            label={isAscending ? '↑ Asc' : '↓ Desc'}
            onPress={() => onOrder({ key: current, isAscending: !isAscending })}
          />
        )}
      </View>
    </View>
  );
}
