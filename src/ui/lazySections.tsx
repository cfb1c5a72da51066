import { NavigationContext } from '@react-navigation/native';
import {
  createContext,
  startTransition,
  use,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
  type ReactNode,
  type Ref,
} from 'react';
import {
  ScrollView,
  useWindowDimensions,
  View,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollViewProps,
  type ViewProps,
} from 'react-native';
import { createListeners } from '../core/listeners';
import { PartBoundary } from './PartBoundary';
import { onMoved, topWithin } from './topWithin';

interface Viewport {
  /** How far the page is scrolled. */
  offset: number;
  /** The height of the page's visible part. */
  height: number;
}

/** Tells the sections of a page how far it is scrolled. */
interface ScrollTracker {
  get: () => Viewport;
  /** Returns the function that unsubscribes. */
  subscribe: (listener: () => void) => () => void;
  scrollTo: (offset: number) => void;
}

const LazyScroll = createContext<ScrollTracker | null>(null);
export const LazyScrollProvider = LazyScroll;

function createTracker(windowHeight: number) {
  let viewport: Viewport = { offset: 0, height: windowHeight };
  let page: ScrollView | null = null;
  const listeners = createListeners();
  return {
    ref(view: ScrollView | null) {
      page = view;
    },
    lazyCtx: {
      get: () => viewport,
      subscribe: listeners.add,
      scrollTo: (offset) => page?.scrollTo({ y: Math.max(0, offset), animated: false }),
    } satisfies ScrollTracker,
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      const { contentOffset, layoutMeasurement } = nativeEvent;
      // A browser reports neither height nor offset while another screen hides the page.
      if (!layoutMeasurement.height) return;
      viewport = { offset: contentOffset.y, height: layoutMeasurement.height };
      listeners.call();
    },
  };
}

/**
 * For a page with lazy sections: pass `onScroll` to its scroll view and `lazyCtx` to the provider. To scroll to a
 * `LazyFrame`, also pass `ref` to the scroll view.
 */
export function useLazyScroll() {
  const { height } = useWindowDimensions();
  return useState(() => createTracker(height))[0];
}

/** A scroll view whose content may use lazy sections and `useVirtualRows`. */
export function LazyScrollView(props: ScrollViewProps) {
  const { onScroll, lazyCtx } = useLazyScroll();
  return (
    <LazyScroll value={lazyCtx}>
      <ScrollView {...props} onScroll={onScroll} scrollEventThrottle={64} />
    </LazyScroll>
  );
}

/** A scroll tracker for the sections inside a frame: it converts the page's offset to the frame's. */
function createFrame(page: ScrollTracker | null) {
  let frame: View | null = null;
  const moved = createListeners();
  return {
    tracker: page && {
      get() {
        const { offset, height } = page.get();
        const top = frame && topWithin(frame);
        // Before the frame is laid out, none of its sections counts as near.
        return { offset: top === null ? -Infinity : offset - top, height };
      },
      subscribe(listener: () => void) {
        const stops = [page.subscribe(listener), moved.add(listener)];
        return () => stops.forEach((stop) => stop());
      },
      scrollTo(offset: number) {
        const top = frame && topWithin(frame);
        if (top !== null) page.scrollTo(top + offset);
      },
    },
    noteMoved: moved.call,
    attach(view: View | null) {
      frame = view;
      const stop = view && onMoved(view, moved.call);
      return () => {
        frame = null;
        stop?.();
      };
    },
  };
}

export interface LazyFrameHandle {
  /** Scrolls the page to an offset below the frame's top. */
  scrollTo: (offset: number) => void;
}

/** A view in the page's column whose direct children may be lazy sections. */
export function LazyFrame({ ref, onLayout, ...props }: ViewProps & { ref?: Ref<LazyFrameHandle> }) {
  const page = use(LazyScroll);
  const [{ tracker, noteMoved, attach }] = useState(() => createFrame(page));
  useImperativeHandle(ref, () => ({ scrollTo: (offset) => tracker?.scrollTo(offset) }), [tracker]);
  return (
    <LazyScroll value={tracker}>
      <View
        ref={attach}
        onLayout={(event) => {
          noteMoved();
          onLayout?.(event);
        }}
        {...props}
      />
    </LazyScroll>
  );
}

/**
 * Reports how far a view lies below the page's top, and the page's viewport, whenever either may have
 * changed. Pauses while another screen is shown: the reports would slow that one down. The view must be a
 * direct child of the page's column.
 */
export function useOnPage(isActive: boolean, onMeasure: (top: number, visible: Viewport) => void) {
  const page = use(LazyScroll);
  const screen = use(NavigationContext);
  const view = useRef<View>(null);

  function report() {
    if (screen?.isFocused() === false) return;
    const top = view.current && topWithin(view.current);
    if (page && top !== null) onMeasure(top, page.get());
  }
  const onChange = useEffectEvent(report);
  useEffect(() => {
    if (!isActive) return;
    const stops = [
      page?.subscribe(() => onChange()),
      screen?.addListener('focus', () => onChange()),
      view.current && onMoved(view.current, () => onChange()),
    ];
    return () => stops.forEach((stop) => stop?.());
  }, [isActive, page, screen]);

  return { ref: view, onLayout: report };
}

/** A section is drawn once it lies less than this many viewport heights below the top of the viewport. */
const REACH = 1.3;

interface LazySectionProps {
  /** A function, because a component's module runs when the component is first named. */
  children: () => ReactNode;
  /** An estimate of the content's height: a wrong one makes the page jump. */
  minHeight?: number;
  /** Draws the section at once, wherever it lies. */
  eager?: boolean;
}

/**
 * A part of a long page that is drawn once the page is scrolled near it. It must be a direct child of the page's
 * column or of a `LazyFrame`: its offset is measured within its parent.
 */
export function LazySection({ children, minHeight = 140, eager = false }: LazySectionProps) {
  const hasPage = use(LazyScroll) !== null;
  const [isNear, setNear] = useState(!hasPage);
  const isShown = isNear || eager;
  // A section that was drawn for a jump to it stays.
  if (isShown && !isNear) setNear(true);
  const measured = useOnPage(!isShown, (top, { offset, height }) => {
    // As a transition, which doesn't hold up the scrolling.
    if (top < offset + REACH * height) startTransition(() => setNear(true));
  });

  if (!isShown) return <View {...measured} style={{ height: minHeight }} />;
  return (
    <PartBoundary>
      <Drawn draw={children} />
    </PartBoundary>
  );
}

/** Memoized: the content is rendered again only if its function changes. */
function Drawn({ draw }: { draw: () => ReactNode }) {
  'use memo';
  return draw();
}
