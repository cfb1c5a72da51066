import { useLayoutEffect, useRef } from 'react';
import { Text } from 'react-native';
import type { FitText as FitTextType } from './types';

const STEP = 0.02;

/** Measures fractions of a pixel: half a pixel too much already brings the ellipsis. */
function isTooWide(element: HTMLElement) {
  const letters = document.createRange();
  letters.selectNodeContents(element);
  return letters.getBoundingClientRect().width > element.getBoundingClientRect().width;
}

const overflows = (element: HTMLElement) =>
  isTooWide(element) ||
  // Tolerates half a letter: tall letters reach a little below the last line.
  element.scrollHeight - element.clientHeight > parseFloat(element.style.fontSize) / 2;

/** A word that is too long sticks out of its line, so that it can be measured. */
const unbroken = { alignSelf: 'stretch', overflowWrap: 'normal' } as const;

export const FitText: FitTextType = ({ children, lines, minScale, style }) => {
  const text = useRef<Text>(null);
  const { fontSize } = style;

  useLayoutEffect(() => {
    const element = text.current as unknown as HTMLElement;
    let scale = 1;
    element.style.overflowWrap = 'normal';
    element.style.fontSize = `${fontSize}px`;
    while (scale > minScale && overflows(element)) {
      scale = Math.max(scale - STEP, minScale);
      element.style.fontSize = `${fontSize * scale}px`;
    }
    // Only at the smallest size may a word be broken.
    if (scale === minScale) element.style.overflowWrap = '';
  });

  return (
    <Text ref={text} numberOfLines={lines} style={[style, unbroken]}>
      {children}
    </Text>
  );
};
