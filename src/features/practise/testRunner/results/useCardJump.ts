import { useRef } from 'react';
import type { FlatList, View } from 'react-native';
import { topWithin } from '../../../../ui/topWithin';

const MARGIN = 12;
/** How long the list is kept at a card if nobody touches it: screen readers scroll without a touch. */
const HOLD_MS = 3000;

/** Scrolls a list to one of its cards. Most of the list isn't drawn: how far down the card lies is a guess at first. */
export function useCardJump() {
  const list = useRef<FlatList>(null);
  const drawn = useRef(new Map<number, View>());
  /** The list is kept at this card until the user scrolls: others that are drawn above it would push it away. */
  const target = useRef<{ card: number; index: number; at: number }>(null);

  function scrollToTarget() {
    if (!target.current || Date.now() - target.current.at > HOLD_MS) return;
    const { card, index } = target.current;
    const cell = (drawn.current.get(card) as unknown as HTMLElement | undefined)?.parentElement;
    const top = cell ? topWithin(cell as unknown as View) : null;
    if (top === null) list.current?.scrollToIndex({ index, animated: false });
    else list.current?.scrollToOffset({ offset: top - MARGIN, animated: false });
  }
  const releaseTarget = () => {
    target.current = null;
  };

  return {
    /** `index` is the card's position in the list. */
    jump(card: number, index: number) {
      target.current = { card, index, at: Date.now() };
      scrollToTarget();
    },
    listProps: {
      ref: list,
      onScrollToIndexFailed: (guess: { index: number; averageItemLength: number }) =>
        list.current?.scrollToOffset({
          offset: guess.index * guess.averageItemLength,
          animated: false,
        }),
      onContentSizeChange: scrollToTarget,
      onTouchStart: releaseTarget,
      // Scrolling with a mouse, in browsers.
      onWheel: releaseTarget,
    },
    cardProps: (card: number) => ({
      ref(view: View | null) {
        if (view) drawn.current.set(card, view);
        else drawn.current.delete(card);
      },
      onLayout() {
        if (target.current?.card === card) scrollToTarget();
      },
    }),
  };
}
