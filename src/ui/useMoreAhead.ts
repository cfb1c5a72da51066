import { useState } from 'react';
import type { ScrollViewProps } from 'react-native';

/** Closer to an end than this, nothing is hidden there. */
const END = 8;

/**
 * Whether a scroll view has more content below, and some above; to the right and left if it scrolls sideways.
 * Spread `measures` on it. If an arrow beside long content narrows it, put `onLayout` on the view around both.
 */
export function useMoreAhead({ sideways = false } = {}) {
  const [room, setRoom] = useState(0);
  const [length, setLength] = useState(0);
  const [isAtStart, setAtStart] = useState(true);
  const [isAtEnd, setAtEnd] = useState(false);
  const isMeasured = room > 0 && length > 0;
  const isLong = isMeasured && length > room + 1;

  const measures = {
    scrollEventThrottle: 16,
    onLayout: ({ nativeEvent: { layout } }) => setRoom(sideways ? layout.width : layout.height),
    onContentSizeChange(width, height) {
      setLength(sideways ? width : height);
      setAtEnd(false);
    },
    onScroll({ nativeEvent: { contentOffset, layoutMeasurement, contentSize } }) {
      const before = sideways ? contentOffset.x : contentOffset.y;
      const shown = sideways ? layoutMeasurement.width : layoutMeasurement.height;
      const all = sideways ? contentSize.width : contentSize.height;
      setAtStart(before < END);
      setAtEnd(before + shown > all - END);
    },
  } satisfies ScrollViewProps;
  return {
    isMeasured,
    isLong,
    hasPassed: isLong && !isAtStart,
    hasMore: isLong && !isAtEnd,
    measures,
  };
}
