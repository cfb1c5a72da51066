import { startTransition, useRef, useState } from 'react';
import type { ScrollView, View } from 'react-native';
import { topWithin } from '../../../ui/topWithin';

export type JumpKey = 'plan' | 'practice' | 'track' | 'progress' | 'tools';

/** The cards above are drawn meanwhile. */
const FIRST_DELAY_MS = 120;
const MARGIN = 8;
/** So long the page may be on its way. */
const SCROLL_MS = 800;
/** So long it stays at the place: screen readers scroll without a touch. */
const HOLD_MS = 20_000;

/** Scrolls the page to one of its places. */
export function useJumps() {
  'use memo';
  const page = useRef<ScrollView>(null);
  const places = useRef<Partial<Record<JumpKey, View | null>>>({});
  /** Cards that fill above it would push the place away, until the user scrolls. */
  const held = useRef<{ key: JumpKey; at: number }>(null);
  const [isEager, setEager] = useState(false);

  function follow() {
    if (!held.current) return;
    const { key, at } = held.current;
    const place = places.current[key];
    const top = place ? topWithin(place) : null;
    const age = Date.now() - at;
    if (top === null || age > HOLD_MS) return;
    page.current?.scrollTo({ y: Math.max(0, top - MARGIN), animated: age < SCROLL_MS });
  }
  const letGo = () => {
    held.current = null;
  };

  return {
    /** Every card is drawn, wherever it lies. */
    isEager,
    jump(key: JumpKey) {
      held.current = { key, at: Date.now() };
      if (isEager) return follow();
      startTransition(() => setEager(true));
      setTimeout(follow, FIRST_DELAY_MS);
    },
    /** For the page's scroll view. */
    following: {
      ref: page,
      onContentSizeChange: follow,
      onTouchStart: letGo,
      // Of a mouse, in browsers.
      onWheel: letGo,
    },
    /** For the view at a place. */
    placeOf: (key: JumpKey) => (view: View | null) => {
      places.current[key] = view;
    },
  };
}
