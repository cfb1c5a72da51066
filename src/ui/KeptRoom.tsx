import { useEffect, useEffectEvent, useRef, type ReactNode } from 'react';
import { heightOf } from '../core/partHeights';
import { LazyFrame } from './lazySections';
import { useSettledHeight } from './useSettledHeight';

interface KeptRoomProps {
  /** Its own on this phone: the screen and the part, as "today.hero". */
  name: string;
  /** All that it shows has come. What has failed is asked for again, and keeps its room. */
  isKnown: boolean;
  /** As long as no other is known: about as high as it will be. */
  firstHeight?: number;
  className?: string;
  children: ReactNode;
}

/**
 * For what is shown at once and grows with each answer, as a row of chips does. Until all have come it
 * is as high as it was in the end last time, so that it pushes nothing down. Lazy sections may stand right in it.
 */
export function KeptRoom({ name, isKnown, firstHeight, className, children }: KeptRoomProps) {
  const height = useRef(0);
  const tell = useSettledHeight(name);
  function note() {
    if (isKnown) tell(height.current);
  }
  // The last answer may change nothing of the layout, which then isn't told again.
  const onKnown = useEffectEvent(note);
  useEffect(() => onKnown(), [isKnown]);

  return (
    <LazyFrame
      className={className}
      style={isKnown ? undefined : { minHeight: heightOf(name) ?? firstHeight }}
      onLayout={({ nativeEvent: { layout } }) => {
        height.current = layout.height;
        note();
      }}
    >
      {children}
    </LazyFrame>
  );
}
