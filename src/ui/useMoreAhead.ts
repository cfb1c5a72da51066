import { useState } from 'react';
import type { ScrollViewProps } from 'react-native';

/** Closer to the end than this, nothing is left to read. */
const END = 8;

/**
 * Whether a scroll view has more content below, or to the right if it scrolls sideways. Spread `measures` on
 * it.
 */
export function useMoreAhead({ sideways = false } = {}) {
  const [room, setRoom] = useState(0);
  const [length, setLength] = useState(0);
  const [isAtEnd, setAtEnd] = useState(false);
  const isLong = room > 0 && length > room + 1;

  const measures: ScrollViewProps = {
    scrollEventThrottle: 16,
    onLayout: ({ nativeEvent: { layout } }) => setRoom(sideways ? layout.width : layout.height),
    onContentSizeChange(width, height) {
      setLength(sideways ? width : height);
      setAtEnd(false);
    },
    onScroll: ({ nativeEvent: { contentOffset } }) =>
      setAtEnd((sideways ? contentOffset.x : contentOffset.y) + room > length - END),
  };
  return { isLong, hasMore: isLong && !isAtEnd, measures };
}
