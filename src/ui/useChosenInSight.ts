import { useRef, type ComponentRef } from 'react';
import { useWindowDimensions, type LayoutChangeEvent, type ScrollView } from 'react-native';

/** For a line of chips: what was chosen the last time may stand far at the right. */
export function useChosenInSight(
  /** What of the screen's width the line doesn't have. */
  beside = 32,
) {
  'use memo'; // Another `showChosen` would draw every chip again.
  const { width: screenWidth } = useWindowDimensions();
  const line = useRef<ComponentRef<typeof ScrollView>>(null);
  const isPlaced = useRef(false);

  /** The layout of the chosen chip. Later choices are made in sight. */
  function showChosen({ nativeEvent: { layout } }: LayoutChangeEvent) {
    if (isPlaced.current) return;
    isPlaced.current = true;
    const isHidden = layout.x + layout.width > screenWidth - beside;
    if (isHidden) {
      line.current?.scrollTo({ x: layout.x - (screenWidth - beside) / 3, animated: false });
    }
  }
  return { line, showChosen };
}
