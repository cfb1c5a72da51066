import { View, type ScrollViewProps, type ViewProps } from 'react-native';
import { Icon } from '../icons';
import { useThemeColors } from '../theme';
import { useMoreAhead } from '../useMoreAhead';

/**
 * Shows arrows beside a horizontal scroll view: `hint` is an arrow while there is more content to the right. A row of
 * chips also gets an arrow at its left, once the user has scrolled it. Spread `scrolling` on the scroll view, and
 * `frame` on the view around the scroll view and `hint`.
 */
export function useSidewaysHint(ofChips = false, onScroll?: (x: number) => void) {
  const { muted } = useThemeColors();
  const { isMeasured, isLong, hasPassed, hasMore, measures } = useMoreAhead({ sideways: true });
  const { onLayout, ...ownMeasures } = measures;

  const scrolling: ScrollViewProps = {
    horizontal: true,
    showsHorizontalScrollIndicator: false,
    ...ownMeasures,
    onScroll(event) {
      measures.onScroll(event);
      onScroll?.(event.nativeEvent.contentOffset.x);
    },
  };
  const arrow = <Icon name="chevron-right" size={14} color={muted} />;
  const hint = ofChips ? (
    <>
      {hasPassed && (
        // In the margin before the line, which may be this narrow: a place of its own would move the chips.
        <View className="pointer-events-none absolute inset-y-0 -left-2 w-2 items-center justify-center">
          <Icon name="chevron-left" size={14} color={muted} />
        </View>
      )}
      {/* Takes its space before the first measurement and at the end, too: otherwise the chips would shift. */}
      {(isLong || !isMeasured) && <View className="w-4 pl-0.5">{hasMore && arrow}</View>}
    </>
  ) : (
    hasMore && (
      // As narrow as the padding of a table cell.
      <View className="pointer-events-none absolute inset-y-px right-px w-3.5 items-center justify-center rounded-r-xl bg-surface2">
        {arrow}
      </View>
    )
  );
  const frame: ViewProps = { className: ofChips ? 'flex-row items-center' : '', onLayout };
  return { isLong, hasPassed, hasMore, frame, scrolling, hint };
}
