import { useState } from 'react';
import type { ScrollViewProps } from 'react-native';

/** Closer to an end than this, nothing is hidden there. */
const END = 8;

/**
 * Whether a scroll view has more content below, and some above; to the right and left if it scrolls sideways.
 * Spread `measures` on it.
 */
export function useMoreAhead({ sideways = false } = {}) {
  const [room, setRoom] = useState(0);
  const [length, setLength] = useState(0);
  const [isAtStart, setAtStart] = useState(true);
  const [isAtEnd, setAtEnd] = useState(false);
  const isLong = room > 0 && length > room + 1;

  const measures = {
    scrollEventThrottle: 16,
    onLayout: ({ nativeEvent: { layout } }) => setRoom(sideways ? layout.width : layout.height),
    onContentSizeChange(width, height) {
      setLength(sideways ? width : height);
      setAtEnd(false);
    },
    onScroll({ nativeEvent: { contentOffset } }) {
      const offset = sideways ? contentOffset.x : contentOffset.y;
      setAtStart(offset < END);
      setAtEnd(offset + room > length - END);
    },
  } satisfies ScrollViewProps;
  return { isLong, hasPassed: isLong && !isAtStart, hasMore: isLong && !isAtEnd, measures };
}
