import { useEffect, useRef, useState, useSyncExternalStore, type RefObject } from 'react';
import type { ReaderHandle } from '../../../components/study/reader/ReaderWebView';
import { createListeners } from '../../../core/listeners';
import type { OpenMaterial } from './openMaterial';
import { clearReadingPosition, readReadingPosition, saveReadingPosition } from './readingPositions';

/** Until then a new page may still grow. */
const RETURN_AFTER_MS = 350;
/** In percent: less than this is the beginning. */
const WORTH_RETURNING = 2;

interface View {
  /** Read. */
  percent: number;
  canGoUp: boolean;
  canGoDown: boolean;
}

function createView(percent: number) {
  let view: View = { percent, canGoUp: false, canGoDown: false };
  const listeners = createListeners();
  return {
    subscribe: listeners.add,
    getView: () => view,
    show(next: View) {
      view = next;
      listeners.call();
    },
  };
}

export type PlaceView = Pick<ReturnType<typeof createView>, 'subscribe' | 'getView'>;

/** It changes with each percent scrolled: only what asks for it is drawn anew. */
export const usePlaceView = <Part extends number | boolean>(
  { subscribe, getView }: PlaceView,
  partOf: (view: View) => Part,
): Part => useSyncExternalStore(subscribe, () => partOf(getView()));

export const percentOf = ({ percent }: View): number => percent;

/** Where the user is in the material. It outlives the page and, on the phone, the visit. */
export function usePlace(
  { params, subTopicId }: OpenMaterial,
  reader: RefObject<ReaderHandle | null>,
  onReachEnd: () => void,
) {
  const key = subTopicId && `study-scroll-${subTopicId}`;
  // A highlight that was asked for has a place of its own.
  const [firstPlace] = useState(() => (params.highlightId ? 0 : readReadingPosition(key)));
  const [view] = useState(() => createView(firstPlace));
  /** In percent: where the page is, read or not. */
  const place = useRef(firstPlace);
  const stage = useRef<'loading' | 'returning' | 'there' | 'left'>('loading');
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  return {
    view,

    onNewPage() {
      clearTimeout(timer.current);
      stage.current = 'loading';
    },

    /** Every page begins at the top: `shouldReturn` unless something else leads it. */
    onReady(shouldReturn: boolean) {
      stage.current = 'there';
      if (!shouldReturn || place.current <= WORTH_RETURNING) return;
      stage.current = 'returning';
      timer.current = setTimeout(
        () => reader.current?.scrollToPercent(place.current),
        RETURN_AFTER_MS,
      );
    },

    onScroll(percent: number, atTop: boolean, atEnd: boolean, isLed: boolean) {
      if (stage.current === 'left') return;
      // On a slow phone, the page can still say that it is at its top after it was told to return.
      const isBeforeReturn = stage.current !== 'there' && place.current > WORTH_RETURNING;
      if (isBeforeReturn && atTop) return;
      view.show({
        percent: isLed ? view.getView().percent : percent,
        canGoUp: !atTop && percent > WORTH_RETURNING,
        canGoDown: !atEnd,
      });
      if (stage.current === 'loading') return;

      // Whoever scrolls before the return stays where they want to be.
      clearTimeout(timer.current);
      stage.current = 'there';
      // Whoever goes back up from where they were led is still at 100 % for some lines.
      const hasReachedEnd = percent === 100 && place.current < 100;
      place.current = percent;
      if (isLed) return;
      saveReadingPosition(key, percent);
      if (hasReachedEnd) onReachEnd();
    },

    /** The next visit begins at the top. */
    forget() {
      stage.current = 'left';
      clearReadingPosition(key);
    },
  };
}
