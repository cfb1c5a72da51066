import { use, type ReactNode } from 'react';
import { Platform, ScrollView, View } from 'react-native';
import { Icon } from '../../../../ui/icons';
import { useThemeColors } from '../../../../ui/theme';
import { useMoreAhead } from '../../../../ui/useMoreAhead';
import { SettlePages } from '../CardPages';

interface CardBodyProps {
  /** Scroll along with the content. */
  top: ReactNode;
  bottom: ReactNode;
  children: ReactNode;
}

/** The part of a card that scrolls when its content is longer than the card, and says so. */
export function CardBody({ top, bottom, children }: CardBodyProps) {
  const { muted } = useThemeColors();
  const settlePages = use(SettlePages);
  const { isLong, hasMore, measures } = useMoreAhead();

  return (
    <View className="flex-1">
      <ScrollView
        nestedScrollEnabled
        // By keyboard, too: an answered question may hold nothing else to go to.
        tabIndex={0}
        // In a browser, a card that may not scroll would keep the list around it from scrolling, too.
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
