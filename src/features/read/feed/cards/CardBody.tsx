import { use, type ReactNode } from 'react';
import { Platform, ScrollView, View } from 'react-native';
import { Icon } from '../../../../ui/icons';
import { useThemeColors } from '../../../../ui/theme';
import { useMoreAhead } from '../../../../ui/useMoreAhead';
import { SettlePages } from '../CardPages';

interface CardBodyProps {
  /** Scrolls with the content, like `bottom`. */
  top: ReactNode;
  bottom: ReactNode;
  children: ReactNode;
}

/** The body of a card. A long one scrolls, and shows that it does. */
export function CardBody({ top, bottom, children }: CardBodyProps) {
  const { muted } = useThemeColors();
  const settlePages = use(SettlePages);
  const { isLong, hasMore, measures } = useMoreAhead();

  return (
    <View className="flex-1">
      <ScrollView
        nestedScrollEnabled
        // Focusable for scrolling by keyboard: an answered question may contain nothing else to focus.
        tabIndex={0}
        // In a browser, disabling the scroll of a card would also block that of the list around it.
        scrollEnabled={isLong || Platform.OS === 'web'}
        showsVerticalScrollIndicator={isLong}
        onScrollEndDrag={settlePages}
        contentContainerClassName="grow"
        {...measures}
      >
        {top}
        <View className="grow p-4">{children}</View>
        {bottom}
      </ScrollView>
      {hasMore && (
        <View className="pointer-events-none absolute inset-x-0 bottom-0 items-center bg-surface1/90 py-0.5">
          <Icon name="chevron-down" size={18} color={muted} />
        </View>
      )}
    </View>
  );
}
