import type { ComponentProps } from 'react';
import { Text, View } from 'react-native';
import { tints, useTintInk } from '../../../../ui/theme';
import { PlanCard } from './PlanCard';
import { UnitList } from './UnitList';

interface MissedCardProps extends ComponentProps<typeof UnitList> {
  /** How many chapters are still missed: some of `items` may just have been ticked. */
  left: number;
}

/** The unfinished chapters of past days. */
export function MissedCard({ left, ...props }: MissedCardProps) {
  const inkOf = useTintInk();
  const { items, shown } = props;
  return (
    <PlanCard tint={tints.rose}>
      <View className="flex-row items-center justify-between gap-2">
        <Text
          accessibilityRole="header"
          className="text-base/6 font-bold"
          style={{ color: inkOf(tints.rose) }}
        >
          {`Missed (${left})`}
        </Text>
        {items.length > shown && (
          <Text className="text-xs/5 text-secondary">{`showing ${shown}`}</Text>
        )}
      </View>
      <UnitList {...props} />
    </PlanCard>
  );
}
