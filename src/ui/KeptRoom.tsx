import { useEffect, useRef, useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { heightOf, noteHeight } from '../core/partHeights';

interface KeptRoomProps {
  /** Its own on this phone: the screen and the part, as "today.hero". */
  name: string;
  /** All that it shows has come. What has failed is asked for again, and keeps its room. */
  isKnown: boolean;
  className?: string;
  children: ReactNode;
}

/**
 * For what is shown at once and grows with each answer, as a row of chips does. Until all have come it
 * is as high as it was in the end last time, so that it pushes nothing down.
 */
export function KeptRoom({ name, isKnown, className, children }: KeptRoomProps) {
  const height = useRef(0);
  // The last answer may change nothing of the layout, which then isn't told again.
  useEffect(() => {
    if (isKnown && height.current) noteHeight(name, height.current);
  }, [isKnown, name]);

  return (
    <View
      className={className}
      style={isKnown ? undefined : { minHeight: heightOf(name) }}
      onLayout={({ nativeEvent: { layout } }) => {
        // A browser gives a hidden screen no size at all.
        if (!layout.height) return;
        height.current = layout.height;
        if (isKnown) noteHeight(name, layout.height);
      }}
    >
      {children}
    </View>
  );
}

/** From a page's opening on. */
const PATIENCE_MS = 1_500;

/**
 * Whether what lies below such a part can be drawn. On its first opening a page waits a little until the
 * part's answers have come or failed, for nobody knows yet how high it will be.
 */
export function useRoomKnown(name: string, isAnswered: boolean): boolean {
  const [isSettled, setSettled] = useState(() => heightOf(name) !== undefined);
  if (isAnswered && !isSettled) setSettled(true);
  useEffect(() => {
    if (isSettled) return;
    const timer = setTimeout(() => setSettled(true), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, [isSettled]);
  return isSettled;
}
