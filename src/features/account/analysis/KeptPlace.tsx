import type { ReactNode } from 'react';
import { heightOf, noteHeight } from '../../../core/partHeights';
import { LazyFrame } from '../../../ui/lazySections';

interface KeptPlaceProps {
  /** Its own on this phone, as "analysis.memory". */
  name: string;
  /** All that it shows has come. */
  isWhole: boolean;
  /** As long as no other is known: about as high as it will be. */
  firstHeight?: number;
  children: ReactNode;
}

/**
 * Until its content is whole, it is at least as high as last time, so that nothing below it moves. Lazy
 * sections may stand right in it.
 */
export const KeptPlace = ({ name, isWhole, firstHeight, children }: KeptPlaceProps) => (
  <LazyFrame
    style={!isWhole && { minHeight: heightOf(name) ?? firstHeight }}
    onLayout={({ nativeEvent: { layout } }) => {
      // A browser gives a hidden screen no size at all.
      if (isWhole && layout.height) noteHeight(name, layout.height);
    }}
  >
    {children}
  </LazyFrame>
);
