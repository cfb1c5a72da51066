import { startTransition, useRef, useState } from 'react';
import type { ScrollView, View } from 'react-native';
import { topWithin } from '../../../ui/topWithin';

export type JumpKey = 'plan' | 'practice' | 'track' | 'progress' | 'tools';

/** Leaves time for the cards above to render. */
const FIRST_DELAY_MS = 120;
const MARGIN = 8;
/** The time that the animated scroll may take. */
const SCROLL_MS = 800;
/** How long the page is kept at a section if nobody touches it: screen readers scroll without a touch. */
const HOLD_MS = 20_000;

/** Scrolls the page to one of its sections. */
export function useJumps() {
  'use memo';
  const page = useRef<ScrollView>(null);
  const sections = useRef<Partial<Record<JumpKey, View | null>>>({});
  /** The section that the page is kept at until the user scrolls: cards that load above would push it away. */
  const target = useRef<{ key: JumpKey; at: number }>(null);
  const [isEager, setEager] = useState(false);

  function scrollToTarget() {
    if (!target.current) return;
    const { key, at } = target.current;
    const section = sections.current[key];
    const top = section ? topWithin(section) : null;
    const age = Date.now() - at;
    if (top === null || age > HOLD_MS) return;
    page.current?.scrollTo({ y: Math.max(0, top - MARGIN), animated: age < SCROLL_MS });
  }
  const releaseTarget = () => {
    target.current = null;
  };

  return {
    /** All cards render, however far away: the position of a section depends on those above. */
    isEager,
    jump(key: JumpKey) {
      target.current = { key, at: Date.now() };
      if (isEager) return scrollToTarget();
      startTransition(() => setEager(true));
      setTimeout(scrollToTarget, FIRST_DELAY_MS);
    },
    /** For the page's scroll view. */
    scrollProps: {
      ref: page,
      onContentSizeChange: scrollToTarget,
      onTouchStart: releaseTarget,
      // Scrolling with a mouse, in browsers.
      onWheel: releaseTarget,
    },
    /** The `ref` of a section's view. */
    sectionRef: (key: JumpKey) => (view: View | null) => {
      sections.current[key] = view;
    },
  };
}
