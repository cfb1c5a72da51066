import {
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
  type ReactNode,
  type Ref,
} from 'react';
import { ScrollView, useWindowDimensions, View, type ScrollViewProps } from 'react-native';
import { afterFrame } from '../../../core/afterFrame';
import type { ListPosition } from './ListPosition';

export interface RowScroller {
  /** False if the row isn't drawn yet: the list then only jumps near it, and the caller must try again. */
  scrollToRow: (row: number) => boolean;
}

interface RowScrollProps extends Omit<ScrollViewProps, 'children'> {
  ref: Ref<RowScroller>;
  position: ListPosition;
  count: number;
  drawRow: (row: number) => ReactNode;
  /** Shown when there are no rows. */
  empty: ReactNode;
}

/**
 * A long list of rows of any height. It draws only the rows near the viewport, ahead of the scrolling, one
 * per frame. FlatList was slower, and can't scroll to a row that it hasn't drawn.
 */
export function RowScroll({ ref, position, count, drawRow, empty, ...props }: RowScrollProps) {
  const { height } = useWindowDimensions();
  const view = useRef<ScrollView>(null);
  // Starts with half a screen; the rest follows in the next frames.
  const [drawn, setDrawn] = useState(() => position.rowsNear(height / 2, 0, count));

  function drawNext() {
    const next = position.next(drawn, height, count);
    // Not in a transition, which would get hardly any time while the list scrolls.
    if (next !== drawn) setDrawn(next);
  }
  useEffect(() => afterFrame(drawNext));

  useLayoutEffect(() => {
    if (position.offset) view.current?.scrollTo({ y: position.offset, animated: false });
  }, [position]);

  useImperativeHandle(ref, () => ({
    scrollToRow(row) {
      const isDrawn = row >= drawn.from && row < drawn.to;
      const y = Math.max(0, position.heightOf({ from: 0, to: row }) - height * 0.15);
      view.current?.scrollTo({ y, animated: isDrawn });
      if (!isDrawn) {
        position.noteOffset(y);
        drawNext();
      }
      return isDrawn;
    },
  }));

  const to = Math.min(drawn.to, count);
  const from = Math.min(drawn.from, to);
  return (
    <ScrollView
      ref={view}
      scrollEventThrottle={50}
      // Rows above the viewport can turn out higher than assumed, and would push the visible ones down.
      maintainVisibleContentPosition={{ minIndexForVisible: 0 }}
      onScroll={({ nativeEvent }) => {
        // A browser reports the end of a scroll late: by then the list may be unmounted, and its offset 0.
        if (!view.current) return;
        position.noteOffset(nativeEvent.contentOffset.y);
        drawNext();
      }}
      {...props}
    >
      {count === 0 && empty}
      <View style={{ height: position.heightOf({ from: 0, to: from }) }} />
      {Array.from({ length: to - from }, (_, index) => from + index).map((row) => (
        <Row key={row} position={position} row={row} draw={drawRow} />
      ))}
      <View style={{ height: position.heightOf({ from: to, to: count }) }} />
    </ScrollView>
  );
}

/** Memoised: only changed rows are drawn again. */
function Row({
  position,
  row,
  draw,
}: {
  position: ListPosition;
  row: number;
  draw: RowScrollProps['drawRow'];
}) {
  'use memo';
  return (
    <View
      className="flex-row gap-2 pb-2"
      onLayout={({ nativeEvent }) => position.noteHeight(row, nativeEvent.layout.height)}
    >
      {draw(row)}
    </View>
  );
}
