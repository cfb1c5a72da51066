import { useEffect, type ReactNode } from 'react';
import { View } from 'react-native';
import { heightOf, noteHeight } from '../core/partHeights';
import { CardPlace } from './CardPlace';
import { useSettledHeight } from './useSettledHeight';

interface LatePartProps {
  /** Its own on this phone: the screen and the part, as "mistakes.chapters". */
  name: string;
  /** What it shows has come, or has failed. */
  isKnown: boolean;
  /** What is there instead, if anything, has the same place, for now and the next opening. */
  hasFailed?: boolean;
  /** Its place as long as none is known: about as high as it will be. */
  firstHeight?: number;
  /** Nothing at all when it is empty: a view without content would still take the gap beside it. */
  children: ReactNode;
}

/**
 * Part of a page that comes after what is below it. Until then it keeps the place that it had last time,
 * so that it pushes nothing away from under a finger.
 */
export function LatePart({
  name,
  isKnown,
  hasFailed = false,
  firstHeight = 0,
  children,
}: LatePartProps) {
  const tell = useSettledHeight(name);
  const isEmpty = isKnown && !children;
  useEffect(() => {
    if (isEmpty && !hasFailed) noteHeight(name, 0);
  }, [isEmpty, hasFailed, name]);

  const place = heightOf(name) ?? firstHeight;
  if (!isKnown) return place ? <CardPlace minHeight={place} /> : null;
  if (isEmpty && !(hasFailed && place)) return null;
  return (
    <View
      style={hasFailed && { minHeight: place }}
      onLayout={({ nativeEvent: { layout } }) => {
        if (!hasFailed) tell(layout.height);
      }}
    >
      {children}
    </View>
  );
}
