import { useRef, type ComponentRef } from 'react';
import type { LayoutChangeEvent, ScrollView } from 'react-native';
import { useScreenSize } from '../platform/useScreenSize';

/** Scrolls a row of chips so that the selected chip is visible, until the user touches the row. */
export function useScrollToChosen(
  /** The part of the screen's width that the line doesn't fill: by default, that of one in a card, with its arrow. */
  beside = 72,
) {
  'use memo'; // A new `showChosen` would redraw every chip.
  const { width: screenWidth } = useScreenSize();
  const ref = useRef<ComponentRef<typeof ScrollView>>(null);
  const isTouched = useRef(false);
  const position = useRef<number | null>(null);

  function scroll() {
    if (position.current === null || isTouched.current) return;
    ref.current?.scrollTo({ x: position.current, animated: false });
  }

  /** The `onLayout` of the chosen chip. It moves when chips before it arrive late. */
  function showChosen({ nativeEvent: { layout } }: LayoutChangeEvent) {
    const room = screenWidth - beside;
    const isHidden = layout.x + layout.width > room;
    // In the middle, where a long chip is whole, too. One that is longer than the line shows its beginning.
    position.current = isHidden ? layout.x - Math.max(0, room - layout.width) / 2 : null;
    scroll();
  }
  const onTouchStart = () => {
    isTouched.current = true;
  };
  // Chips that arrive late can make the row long: then its scroll arrow narrows it, and would cut off the last chip.
  return { line: { ref, onTouchStart, onLayout: scroll }, showChosen };
}
