import { View, type ScrollViewProps } from 'react-native';
import { Icon } from '../icons';
import { useThemeColors } from '../theme';
import { useMoreAhead } from '../useMoreAhead';

/**
 * For a scroll view that gets the props `scrolling`: `hint` is an arrow that shows that there is more to the
 * right, until the user has scrolled there.
 */
export function useSidewaysHint(ofChips = false) {
  const { muted } = useThemeColors();
  const { isLong, hasMore, measures } = useMoreAhead({ sideways: true });

  const scrolling: ScrollViewProps = {
    horizontal: true,
    showsHorizontalScrollIndicator: false,
    ...measures,
  };
  const arrow = <Icon name="chevron-right" size={14} color={muted} />;
  const hint = ofChips
    ? // Only invisible at the end: without its place, the chips would move.
      isLong && <View className={`pl-0.5 ${hasMore ? '' : 'opacity-0'}`}>{arrow}</View>
    : hasMore && (
        // As narrow as the padding of a table cell.
        <View className="pointer-events-none absolute inset-y-px right-px w-3.5 items-center justify-center rounded-r-xl bg-surface2">
          {arrow}
        </View>
      );
  return { isLong, scrolling, hint };
}
