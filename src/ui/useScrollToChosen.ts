import { useRef, type ComponentRef, type RefObject } from 'react';
import { useWindowDimensions, type LayoutChangeEvent, type ScrollView } from 'react-native';
import { afterFrame } from '../core/afterFrame';

/** Scrolls a line that has just been mounted. */
export function scrollNewLine(line: RefObject<ScrollView | null>, x: number): void {
  const scroll = () => line.current?.scrollTo({ x, animated: false });
  scroll();
  // An arrow beside the line narrows it within two frames, which would cut off what stands at its end.
  afterFrame(() => afterFrame(scroll));
}

/** Scrolls a line of chips to the chosen one, which may be far to the right, until somebody touches the line. */
export function useScrollToChosen(
  /** The part of the screen's width that the line doesn't fill: by default, that of one in a card, with its arrow. */
  beside = 72,
) {
  'use memo'; // A new `showChosen` would redraw every chip.
  const { width: screenWidth } = useWindowDimensions();
  const ref = useRef<ComponentRef<typeof ScrollView>>(null);
  const isTouched = useRef(false);

  /** The `onLayout` of the chosen chip. It moves when chips before it arrive late. */
  function showChosen({ nativeEvent: { layout } }: LayoutChangeEvent) {
    if (isTouched.current) return;
    const room = screenWidth - beside;
    const isHidden = layout.x + layout.width > room;
    if (!isHidden) return;
    // In the middle, where a long chip is whole, too. One that is longer than the line shows its beginning.
    scrollNewLine(ref, layout.x - Math.max(0, room - layout.width) / 2);
  }
  const onTouchStart = () => {
    isTouched.current = true;
  };
  return { line: { ref, onTouchStart }, showChosen };
}
