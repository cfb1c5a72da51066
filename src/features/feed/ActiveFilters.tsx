/*
 * Shows a row of chips, one for each active filter of the feed. A press gives a short haptic
 * answer and passes the chip's axis to onClear; the row keeps no state, so a chip goes away when
 * the parent hands in a list without it.
 */
import { Pressable, Text, View } from 'react-native';
import { tapFeedback } from '../../ui/haptics';
import { Icon } from '../../ui/icons';
import { useThemeColors } from '../../ui/theme';
import type { activeFilters, FeedFilters } from './feedFilters';

interface ActiveFiltersProps {
  /**
   * Taken from what activeFilters returns, so the chips follow any change to its shape.
   */
  filters: ReturnType<typeof activeFilters>;
  onClear: (axis: keyof FeedFilters) => void;
}

/** What is left out, each with a way to bring it back. */
export function ActiveFilters({ filters, onClear }: ActiveFiltersProps) {
  const { accent } = useThemeColors();
  // The touch area is 44 high, but its negative margins take 6 off above and below, which leaves
  // the row at its 32. Chips shrink and cut their label to one line when there is little width.
  return (
    <View className="min-h-8 flex-row items-center gap-2 px-3.5">
      {filters.map(({ axis, label }) => (
        <Pressable
          key={axis}
          accessibilityRole="button"
          accessibilityLabel={`Clear filter ${label}`}
          // The chip is lower than a finger is wide.
          className="-my-1.5 min-h-11 max-w-[150px] min-w-11 shrink justify-center py-1.5 active:opacity-60"
          onPress={() => {
            tapFeedback();
            onClear(axis);
          }}
        >
          <View className="min-h-7 flex-row items-center gap-1 rounded-full border border-accent bg-accent/10 px-2.5">
            <Text numberOfLines={1} className="shrink text-xs/5 font-semibold text-text">
              {label}
            </Text>
            <Icon name="x" size={12} color={accent} />
          </View>
        </Pressable>
      ))}
    </View>
  );
}
