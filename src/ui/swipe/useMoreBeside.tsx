import { useState } from 'react';
import { View, type ScrollViewProps } from 'react-native';
import { Icon } from '../icons';
import { useThemeColors } from '../theme';

/** Shows that there is more at the right, until it has been scrolled to. */
export function useMoreBeside() {
  const { muted } = useThemeColors();
  const [room, setRoom] = useState(0);
  const [length, setLength] = useState(0);
  const [isAtEnd, setAtEnd] = useState(false);
  const isLong = room > 0 && length > room + 1;

  const scrolling: ScrollViewProps = {
    horizontal: true,
    showsHorizontalScrollIndicator: false,
    scrollEventThrottle: 16,
    onLayout: ({ nativeEvent }) => setRoom(nativeEvent.layout.width),
    onContentSizeChange: (newLength) => {
      setLength(newLength);
      setAtEnd(false);
    },
    onScroll: ({ nativeEvent }) => setAtEnd(nativeEvent.contentOffset.x + room > length - 8),
  };
  const hint = isLong && !isAtEnd && (
    // As narrow as the space beside a cell's text.
    <View className="pointer-events-none absolute inset-y-px right-px w-3.5 items-center justify-center rounded-r-xl bg-surface2">
      <Icon name="chevron-right" size={14} color={muted} />
    </View>
  );
  return { isLong, scrolling, hint };
}
