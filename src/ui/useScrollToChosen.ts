import { useRef, type ComponentRef } from 'react';
import { useWindowDimensions, type LayoutChangeEvent, type ScrollView } from 'react-native';
import { afterFrame } from '../core/afterFrame';

/** Scrolls a line of chips to the chosen one when it opens: the last choice may be far to the right. */
export function useScrollToChosen(
  /** The part of the screen's width that the line doesn't fill. */
  beside = 32,
) {
  'use memo'; // A new `showChosen` would redraw every chip.
  const { width: screenWidth } = useWindowDimensions();
  const line = useRef<ComponentRef<typeof ScrollView>>(null);
  const isPlaced = useRef(false);

  /** The `onLayout` of the chosen chip. Acts only once: later choices are made among visible chips. */
  function showChosen({ nativeEvent: { layout } }: LayoutChangeEvent) {
    if (isPlaced.current) return;
    isPlaced.current = true;
    const isHidden = layout.x + layout.width > screenWidth - beside;
    if (!isHidden) return;
    const x = layout.x - (screenWidth - beside) / 3;
    const scroll = () => line.current?.scrollTo({ x, animated: false });
    scroll();
    // An arrow beside the line narrows it a frame later, which would cut off the last chip.
    afterFrame(scroll);
  }
  return { line, showChosen };
}
