import { useLayoutEffect, useRef, useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { useKeyboardTop } from './useKeyboardTop';

interface AboveKeyboardProps {
  /**
   * The ground; a modal layer has its own. It clips nothing, or a browser would scroll it to the field
   * that gets the focus while its sheet is still below the screen.
   */
  className?: string;
  children: ReactNode;
}

/**
 * Fills a screen down to the keyboard, so that a scrolling list inside brings the field being typed
 * into above it. React Native's own view for this leaves a gap when the keyboard has closed.
 */
export function AboveKeyboard({
  className = 'overflow-hidden bg-bg',
  children,
}: AboveKeyboardProps) {
  const view = useRef<View>(null);
  /** Its lower edge on the screen: headers may stand above it. */
  const [bottom, setBottom] = useState(0);
  const keyboardTop = useKeyboardTop();

  // `measureInWindow` would leave out the status bar, from whose upper edge the keyboard's place counts.
  const findBottom = () =>
    view.current?.measure((_x, _y, _width, height, _pageX, pageY) => setBottom(pageY + height));

  // It may have moved since it was laid out.
  useLayoutEffect(() => {
    if (keyboardTop !== null) findBottom();
  }, [keyboardTop]);

  return (
    <View
      ref={view}
      className={`flex-1 ${className}`}
      // Nothing is covered where the system itself has made the window smaller.
      style={{ paddingBottom: keyboardTop === null ? 0 : Math.max(0, bottom - keyboardTop) }}
      onLayout={keyboardTop === null ? undefined : findBottom}
    >
      {children}
    </View>
  );
}
