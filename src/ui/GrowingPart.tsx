import { useEffect, useEffectEvent, useRef, type ReactNode } from 'react';
import { heightOf } from '../core/partHeights';
import { LazyFrame } from './lazySections';
import { useHeightRecorder } from './useHeightRecorder';

interface KeptRoomProps {
  /** A unique key under which the phone stores the height: screen and part, such as "today.hero". */
  name: string;
  /** Every answer that it shows has arrived. One that failed is retried, and still reserves its height. */
  isKnown: boolean;
  /** An estimate of the height, for the first opening. */
  firstHeight?: number;
  className?: string;
  children: ReactNode;
}

/**
 * Avoids a layout shift below a part that is shown at once and grows with each answer, such as a row of chips. Until
 * all answers have arrived, it reserves its final height of last time. It may directly contain lazy sections.
 */
export function GrowingPart({ name, isKnown, firstHeight, className, children }: KeptRoomProps) {
  const height = useRef(0);
  const recordHeight = useHeightRecorder(name);
  function recordIfKnown() {
    if (isKnown) recordHeight(height.current);
  }
  // The last answer may not change the height: `onLayout` isn't called again then.
  const onKnown = useEffectEvent(recordIfKnown);
  useEffect(() => onKnown(), [isKnown]);

  return (
    <LazyFrame
      className={className}
      style={isKnown ? undefined : { minHeight: heightOf(name) ?? firstHeight }}
      onLayout={({ nativeEvent: { layout } }) => {
        height.current = layout.height;
        recordIfKnown();
      }}
    >
      {children}
    </LazyFrame>
  );
}
