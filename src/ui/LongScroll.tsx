import { startTransition, useEffect, useRef, useState, type ReactNode } from 'react';
import { ScrollView, useWindowDimensions, type ScrollViewProps } from 'react-native';
import { afterFrame } from '../core/afterFrame';
import { useScreenFocused } from '../core/navigation/useScreenFocused';
import { useResultsInSight } from './useResultsInSight';

type Draw = () => ReactNode;

/** Memoized: a part is rendered again only if its function changes. */
function Part({ draw }: { draw: Draw }) {
  'use memo';
  return draw();
}

interface LongScrollProps extends Omit<ScrollViewProps, 'children'> {
  children: readonly Draw[];
}

/**
 * A page of many parts, mounted from top to bottom, one per frame, so that none delays the first paint or a
 * tap. Mounting stops after two screenfuls until the user scrolls, and while another screen covers this one. The
 * parts are functions because a component's module runs when the component is first named.
 */
export function LongScroll({ children, ...props }: LongScrollProps) {
  const { height: screenHeight } = useWindowDimensions();
  const [shown, setShown] = useState(1);
  const [height, setHeight] = useState(0);
  const [isScrolled, setScrolled] = useState(false);
  const hasMore = shown < children.length && (isScrolled || height < 2 * screenHeight);
  const isDue = useScreenFocused(hasMore) && hasMore;
  const page = useRef<ScrollView>(null);
  const resultsInSight = useResultsInSight((y) => page.current?.scrollTo({ y }));

  useEffect(() => {
    if (!isDue) return;
    const next = () => setShown(shown + 1);
    // People wait for the second part. The later ones are transitions, which a tap can interrupt.
    return afterFrame(shown === 1 ? next : () => startTransition(next));
  }, [isDue, shown]);

  return (
    <ScrollView
      ref={page}
      {...resultsInSight}
      // A browser reports a height of 0 while another screen hides the page.
      onContentSizeChange={(_, newHeight) => setHeight(newHeight || height)}
      // Also called when a keyboard or a screen reader moves on to content below the screen.
      onScroll={() => setScrolled(true)}
      {...props}
    >
      {children.slice(0, shown).map((draw, index) => (
        <Part key={index} draw={draw} />
      ))}
    </ScrollView>
  );
}
