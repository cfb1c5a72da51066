import { useEffect, type ReactNode } from 'react';
import { View } from 'react-native';
import { heightOf, noteHeight } from '../core/partHeights';
import { CardPlaceholder } from './CardPlaceholder';
import { useHeightRecorder } from './useHeightRecorder';

interface LatePartProps {
  /** A unique key under which the phone stores the height: screen and part, such as "mistakes.chapters". */
  name: string;
  /** The part's answer has arrived or failed. */
  isKnown: boolean;
  /** The answer has failed: the part keeps its reserved height, now and at the next opening, whatever it shows. */
  hasFailed?: boolean;
  /** An estimate of the height, for the first opening. */
  firstHeight?: number;
  /** Pass `null` or `false` if there is nothing to show: an empty view would still get the page's gap. */
  children: ReactNode;
}

/**
 * Avoids a layout shift when a part of a page loads later than the parts below it. Until it is there, a placeholder
 * reserves the height that it had last time.
 */
export function LatePart({
  name,
  isKnown,
  hasFailed = false,
  firstHeight = 0,
  children,
}: LatePartProps) {
  const recordHeight = useHeightRecorder(name);
  const isEmpty = isKnown && !children;
  useEffect(() => {
    if (isEmpty && !hasFailed) noteHeight(name, 0);
  }, [isEmpty, hasFailed, name]);

  const reserved = heightOf(name) ?? firstHeight;
  if (!isKnown) return reserved ? <CardPlaceholder minHeight={reserved} /> : null;
  if (isEmpty && !(hasFailed && reserved)) return null;
  return (
    <View
      style={hasFailed && { minHeight: reserved }}
      onLayout={({ nativeEvent: { layout } }) => {
        if (!hasFailed) recordHeight(layout.height);
      }}
    >
      {children}
    </View>
  );
}
