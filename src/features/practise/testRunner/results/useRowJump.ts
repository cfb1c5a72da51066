import { useRef } from 'react';
import type { FlatList } from 'react-native';

/** Leaves a little space above the row. */
const MARGIN = 12;

/** Scrolls a list to one of its rows, although those between may not have been drawn, nor their heights be known. */
export function useRowJump() {
  const list = useRef<FlatList>(null);
  const target = useRef<number>(null);

  function scrollToTarget() {
    const index = target.current;
    if (index === null) return;
    list.current?.scrollToIndex({ index, viewOffset: MARGIN, animated: false });
  }
  const releaseTarget = () => {
    target.current = null;
  };

  return {
    jump(index: number) {
      target.current = index;
      scrollToTarget();
    },
    /** For the list. */
    jumpProps: {
      ref: list,
      onScrollToIndexFailed: (row: { index: number; averageItemLength: number }) =>
        list.current?.scrollToOffset({
          offset: row.index * row.averageItemLength,
          animated: false,
        }),
      // Rows that are drawn above the target push it away, until the user scrolls.
      onContentSizeChange: scrollToTarget,
      onTouchStart: releaseTarget,
      // Scrolling with a mouse, in browsers.
      onWheel: releaseTarget,
    },
  };
}
