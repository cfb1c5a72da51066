import { useLayoutEffect, useRef, useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { useKeyboardTop } from './useKeyboardTop';

interface AboveKeyboardProps {
  /**
   * Background and clipping. In a modal, don't clip: a browser would scroll a clipped view to the focused field while
   * its sheet is still below the screen.
   */
  className?: string;
  children: ReactNode;
}

/**
 * Fills the screen down to the keyboard, so that a scroll view inside it can show the focused field.
 * React Native's `KeyboardAvoidingView` leaves a gap after the keyboard has closed.
 */
export function AboveKeyboard({
  className = 'overflow-hidden bg-bg',
  children,
}: AboveKeyboardProps) {
  const view = useRef<View>(null);
  /** The view's lower edge on the screen. */
  const [bottom, setBottom] = useState(0);
  const keyboardTop = useKeyboardTop();

  // Not `measureInWindow`: it leaves out the status bar, which the keyboard's position includes.
  const findBottom = () =>
    view.current?.measure((_x, _y, _width, height, _pageX, pageY) => setBottom(pageY + height));

  // The view may have moved since its layout.
  useLayoutEffect(() => {
    if (keyboardTop !== null) findBottom();
  }, [keyboardTop]);

  return (
    <View
      ref={view}
      className={`flex-1 ${className}`}
      // No padding where the system has made the window smaller: the keyboard covers nothing then.
      style={{ paddingBottom: keyboardTop === null ? 0 : Math.max(0, bottom - keyboardTop) }}
      onLayout={keyboardTop === null ? undefined : findBottom}
    >
      {children}
    </View>
  );
}
