import { startTransition, useEffect, useState, type ReactNode } from 'react';
import { ScrollView, useWindowDimensions, type ScrollViewProps } from 'react-native';
import { afterFrame } from '../core/afterFrame';
import { useScreenFocused } from '../core/navigation/useScreenFocused';

type Draw = () => ReactNode;

/** Draws again only what has changed. */
function Part({ draw }: { draw: Draw }) {
  'use memo';
  return draw();
}

interface LongScrollProps extends Omit<ScrollViewProps, 'children'> {
  children: readonly Draw[];
}

/**
 * A page of many parts. It mounts them from top to bottom, one a frame, so that none holds up the
 * first paint or a tap: as many as fill two screens, and all others as soon as it is scrolled, but none
 * while another screen is shown. The parts are functions because a part's modules run when it is first
 * named.
 */
export function LongScroll({ children, ...props }: LongScrollProps) {
  const { height: screenHeight } = useWindowDimensions();
  const [shown, setShown] = useState(1);
  const [height, setHeight] = useState(0);
  const [isScrolled, setScrolled] = useState(false);
  const hasMore = shown < children.length && (isScrolled || height < 2 * screenHeight);
  const isDue = useScreenFocused(hasMore) && hasMore;

  useEffect(() => {
    if (!isDue) return;
    const next = () => setShown(shown + 1);
    // The second part is what people wait for. The others give way to a tap, also half drawn.
    return afterFrame(shown === 1 ? next : () => startTransition(next));
  }, [isDue, shown]);

  return (
    <ScrollView
      // In a browser it has no height while another screen hides it.
      onContentSizeChange={(_, newHeight) => setHeight(newHeight || height)}
      // A key or a screen reader that goes to what lies below scrolls too.
      onScroll={() => setScrolled(true)}
      {...props}
    >
      {children.slice(0, shown).map((draw, index) => (
        <Part key={index} draw={draw} />
      ))}
    </ScrollView>
  );
}
