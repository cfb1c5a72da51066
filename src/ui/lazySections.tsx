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

interface Place {
  /** How far the page is scrolled. */
  offset: number;
  /** Of what is seen of it. */
  height: number;
}

/** Tells the sections of a page how far it is scrolled. */
interface ScrollTracker {
  get: () => Place;
  /** Returns the function that unsubscribes. */
  subscribe: (listener: () => void) => () => void;
  scrollTo: (offset: number) => void;
}

const LazyScroll = createContext<ScrollTracker | null>(null);
export const LazyScrollProvider = LazyScroll;

function createTracker(windowHeight: number) {
  let place: Place = { offset: 0, height: windowHeight };
  let page: ScrollView | null = null;
  const listeners = createListeners();
  return {
    ref(view: ScrollView | null) {
      page = view;
    },
    lazyCtx: {
      get: () => place,
      subscribe: listeners.add,
      scrollTo: (offset) => page?.scrollTo({ y: Math.max(0, offset), animated: false }),
    } satisfies ScrollTracker,
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      const { contentOffset, layoutMeasurement } = nativeEvent;
      // In a browser it has neither height nor offset while another screen hides it.
      if (!layoutMeasurement.height) return;
      place = { offset: contentOffset.y, height: layoutMeasurement.height };
      listeners.call();
    },
  };
}

/**
 * For a page with lazy sections: `onScroll` goes to its scroll view, `lazyCtx` to the provider. With
 * `ref` on the scroll view, too, its frames can be scrolled to.
 */
export function useLazyScroll() {
  const { height } = useWindowDimensions();
  return useState(() => createTracker(height))[0];
}

/** A page, or a box that scrolls, whose lazy sections and near rows need nothing else of it. */
export function LazyScrollView(props: ScrollViewProps) {
  const { onScroll, lazyCtx } = useLazyScroll();
  return (
    <LazyScroll value={lazyCtx}>
      <ScrollView {...props} onScroll={onScroll} scrollEventThrottle={64} />
    </LazyScroll>
  );
}

/** A frame's own place on the page, for the sections in it. */
function createFrame(page: ScrollTracker | null) {
  let frame: View | null = null;
  const moved = createListeners();
  return {
    tracker: page && {
      get() {
        const { offset, height } = page.get();
        const top = frame && topWithin(frame);
        // Until it is laid out, nothing in it is near.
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
  /** Scrolls the page to so far below the frame's top. */
  scrollTo: (offset: number) => void;
}

/** A view in the page's column with lazy sections of its own, each right below it. */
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
 * For a view in the page's column: tells how far below the page's top it lies, and what is seen of the
 * page, whenever either may have changed; but not while another screen is shown, which would be held up.
 */
export function useOnPage(isFollowed: boolean, look: (top: number, seen: Place) => void) {
  const page = use(LazyScroll);
  const screen = use(NavigationContext);
  const view = useRef<View>(null);

  function tell() {
    if (screen?.isFocused() === false) return;
    const top = view.current && topWithin(view.current);
    if (page && top !== null) look(top, page.get());
  }
  const onChange = useEffectEvent(tell);
  useEffect(() => {
    if (!isFollowed) return;
    const stops = [
      page?.subscribe(() => onChange()),
      screen?.addListener('focus', () => onChange()),
      view.current && onMoved(view.current, () => onChange()),
    ];
    return () => stops.forEach((stop) => stop?.());
  }, [isFollowed, page, screen]);

  return { ref: view, onLayout: tell };
}

/** So many heights of the screen ahead, a section is drawn. */
const REACH = 1.3;

interface LazySectionProps {
  /** A function, because the modules of what it draws run when that is first named. */
  children: () => ReactNode;
  /** About as high as the content will be, or the page would jump. */
  minHeight?: number;
  /** Draws it at once, wherever it lies. */
  eager?: boolean;
}

/**
 * Part of a long page, drawn when the page is scrolled near it. It must stand in the page's one column
 * itself, or right in a `LazyFrame`: elsewhere it would take its place there for that on the page.
 */
export function LazySection({ children, minHeight = 140, eager = false }: LazySectionProps) {
  const hasPage = use(LazyScroll) !== null;
  const [isNear, setNear] = useState(!hasPage);
  const isShown = isNear || eager;
  // What was drawn for a jump stays.
  if (isShown && !isNear) setNear(true);
  const place = useOnPage(!isShown, (top, { offset, height }) => {
    // Drawn bit by bit: a finger is scrolling.
    if (top < offset + REACH * height) startTransition(() => setNear(true));
  });

  if (!isShown) return <View {...place} style={{ height: minHeight }} />;
  return (
    <PartBoundary>
      <Drawn draw={children} />
    </PartBoundary>
  );
}

/** Draws again only what has changed. */
function Drawn({ draw }: { draw: () => ReactNode }) {
  'use memo';
  return draw();
}
