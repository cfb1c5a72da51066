import { useEffect, useEffectEvent, useRef, type ReactNode } from 'react';
import { heightOf } from '../core/partHeights';
import { LazyFrame } from './lazySections';
import { useHeightRecorder } from './useHeightRecorder';

interface GrowingPartProps {
  /** A unique key under which the phone stores the height: screen and part, such as "today.hero". */
  name: string;
  /**
   * All answers that the part shows have arrived. A failed one is retried, and counts as missing until then.
   */
  isKnown: boolean;
  /** An estimate of the height, for the first opening. */
  firstHeight?: number;
  className?: string;
  children: ReactNode;
}

/**
 * Avoids a layout shift below a part that is shown at once and grows with each answer, such as a row of
 * chips. Until all answers have arrived, the part reserves the final height that it had last time. It may
 * directly contain lazy sections.
 */
export function GrowingPart({ name, isKnown, firstHeight, className, children }: GrowingPartProps) {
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
