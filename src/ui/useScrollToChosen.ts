import { useRef, type ComponentRef } from 'react';
import { useWindowDimensions, type LayoutChangeEvent, type ScrollView } from 'react-native';
import { afterFrame } from '../core/afterFrame';

/** Gives a newly mounted row of chips or tools its scroll position, unless the user has already touched the row. */
export function useNewLine() {
  'use memo'; // A new `scrollTo` would redraw every chip.
  const ref = useRef<ComponentRef<typeof ScrollView>>(null);
  const isTouched = useRef(false);

  function scrollTo(x: number) {
    const scroll = () => {
      if (!isTouched.current) ref.current?.scrollTo({ x, animated: false });
    };
    scroll();
    // Repeated because a scroll arrow may appear up to two frames later and narrow the row: its end would be cut off.
    afterFrame(() => afterFrame(scroll));
  }
  const onTouchStart = () => {
    isTouched.current = true;
  };
  return { line: { ref, onTouchStart }, scrollTo };
}

/** Scrolls a newly mounted row of chips so that the selected chip is visible. */
export function useScrollToChosen(
  /** The part of the screen's width that the line doesn't fill: by default, that of one in a card, with its arrow. */
  beside = 72,
) {
  'use memo'; // A new `showChosen` would redraw every chip.
  const { width: screenWidth } = useWindowDimensions();
  const { line, scrollTo } = useNewLine();

  /** The `onLayout` of the chosen chip. It moves when chips before it arrive late. */
  function showChosen({ nativeEvent: { layout } }: LayoutChangeEvent) {
    const room = screenWidth - beside;
    const isHidden = layout.x + layout.width > room;
    // In the middle, where a long chip is whole, too. One that is longer than the line shows its beginning.
    if (isHidden) scrollTo(layout.x - Math.max(0, room - layout.width) / 2);
  }
  return { line, showChosen };
}
