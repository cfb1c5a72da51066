/*
 * Draws a row with one chip for each active filter, in the accent colour of the theme. It keeps no
 * state: clearing a chip only passes its axis to the owner, whose next list decides what is shown.
 */
import { View } from 'react-native';
import { ActiveFilter } from '../../../ui/ActiveFilter';
import { useThemeColors } from '../../../ui/theme';
import type { activeFilters, FeedFilters } from './feedFilters';

interface ActiveFiltersProps {
  /**
   * The axis is also the React key, so it must not occur twice in the list.
   */
  filters: ReturnType<typeof activeFilters>;
  onClear: (axis: keyof FeedFilters) => void;
}

/** The active filters, each with a button to clear it. */
export function ActiveFilters({ filters, onClear }: ActiveFiltersProps) {
  const { accent } = useThemeColors();
  return (
    <View className="min-h-8 flex-row items-center gap-2 px-3.5">
      {filters.map(({ axis, label }) => (
        <ActiveFilter
          key={axis}
          label={label}
          color={accent}
          className="-my-1.5 max-w-[150px] shrink py-1.5"
          onClear={() => onClear(axis)}
        />
      ))}
    </View>
  );
}
