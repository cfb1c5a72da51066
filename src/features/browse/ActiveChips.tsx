import { Pressable, Text, View } from 'react-native';
import { tapFeedback } from '../../ui/haptics';
import { Icon } from '../../ui/icons';
import { SidewaysScroll } from '../../ui/swipe/SidewaysScroll';
import { useThemeColors, withAlpha } from '../../ui/theme';
import type { ActiveFilterChip } from './browseFilters';

interface ActiveChipsProps {
  chips: ActiveFilterChip[];
  onClear: (axis: ActiveFilterChip['axis']) => void;
  onClearAll: () => void;
}

/** What differs from the plain list, each with a way to undo it. */
export function ActiveChips({ chips, onClear, onClearAll }: ActiveChipsProps) {
  const { text } = useThemeColors();
  return (
    // In rows below each other, four of them would leave a small phone no room for the cards.
    <SidewaysScroll className="grow-0">
      <View className="flex-row items-center gap-x-2 px-3">
        {chips.map(({ axis, label, icon: ChipIcon, color }) => (
          <Pressable
            key={axis}
            accessibilityRole="button"
            accessibilityLabel={`Clear filter ${label}`}
            // The chip is lower than a finger is wide.
            className="min-h-11 min-w-11 justify-center active:opacity-60"
            onPress={() => {
              tapFeedback();
              onClear(axis);
            }}
          >
            <View
              className="min-h-7 flex-row items-center gap-1.5 rounded-full border px-2.5"
              style={{ borderColor: color, backgroundColor: withAlpha(color, '1a') }}
            >
              <ChipIcon size={13} color={color} />
              <Text className="text-xs/5 font-semibold text-text">{label}</Text>
              <Icon name="x" size={12} color={text} />
            </View>
          </Pressable>
        ))}
        {chips.length > 1 && (
          <Pressable
            accessibilityRole="button"
            className="min-h-11 min-w-11 justify-center px-1 active:opacity-60"
            onPress={onClearAll}
          >
            <Text className="text-xs/5 font-semibold text-accent underline dark:text-indigo-400">
              Clear all
            </Text>
          </Pressable>
        )}
      </View>
    </SidewaysScroll>
  );
}
