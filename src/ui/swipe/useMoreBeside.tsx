import { View, type ScrollViewProps } from 'react-native';
import { Icon } from '../icons';
import { useThemeColors } from '../theme';
import { useMoreAhead } from '../useMoreAhead';

/** Shows that there is more at the right, until it has been scrolled to. */
export function useMoreBeside() {
  const { muted } = useThemeColors();
  const { isLong, hasMore, measures } = useMoreAhead({ sideways: true });

  const scrolling: ScrollViewProps = {
    horizontal: true,
    showsHorizontalScrollIndicator: false,
    ...measures,
  };
  const hint = hasMore && (
    // As narrow as the space beside a cell's text.
    <View className="pointer-events-none absolute inset-y-px right-px w-3.5 items-center justify-center rounded-r-xl bg-surface2">
      <Icon name="chevron-right" size={14} color={muted} />
    </View>
  );
  return { isLong, scrolling, hint };
}
