import { useEffect, useRef, useState, useSyncExternalStore, type RefObject } from 'react';
import type { ReaderHandle } from '../../../components/study/reader/ReaderWebView';
import { createListeners } from '../../../core/listeners';
import type { OpenMaterial } from './openMaterial';
import { clearReadingPosition, readReadingPosition, saveReadingPosition } from './readingPositions';

/** A new page may still grow for this long. */
const RETURN_AFTER_MS = 350;
/** A page that fits on the screen counts as read after this long: nobody can scroll to its end. */
const READ_AFTER_MS = 5_000;
/** In percent: positions up to this one count as the start. */
const WORTH_RETURNING = 2;

interface Progress {
  /** How much has been read. */
  percent: number;
  canGoUp: boolean;
  canGoDown: boolean;
}

function createProgress(percent: number) {
  let progress: Progress = { percent, canGoUp: false, canGoDown: false };
  const listeners = createListeners();
  return {
    subscribe: listeners.add,
    get: () => progress,
    show(next: Progress) {
      progress = next;
      listeners.call();
    },
  };
}

export type ProgressStore = Pick<ReturnType<typeof createProgress>, 'subscribe' | 'get'>;

/** Re-renders only if this part of the progress changes: the whole progress does at each scrolled percent. */
export const useProgress = <Part extends number | boolean>(
  { subscribe, get }: ProgressStore,
  partOf: (progress: Progress) => Part,
): Part => useSyncExternalStore(subscribe, () => partOf(get()));

export const percentOf = ({ percent }: Progress): number => percent;

/** The reading position. A new page returns to it, and so does the next visit. */
export function useReadingPosition(
  { params, subTopicId }: OpenMaterial,
  reader: RefObject<ReaderHandle | null>,
  onReachEnd: () => void,
) {
  const key = subTopicId && `study-scroll-${subTopicId}`;
  // A screen that opens for a highlight scrolls to the highlight instead.
  const [firstPosition] = useState(() => (params.highlightId ? 0 : readReadingPosition(key)));
  const [progress] = useState(() => createProgress(firstPosition));
  /** The page's position in percent, whether the text before it was read or not. */
  const position = useRef(firstPosition);
  const stage = useRef<'loading' | 'returning' | 'there' | 'left'>('loading');
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const reading = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(
    () => () => {
      clearTimeout(timer.current);
      clearTimeout(reading.current);
    },
    [],
  );

  function onReadWhole() {
    progress.show({ ...progress.get(), percent: 100 });
    onReachEnd();
  }

  return {
    progress,

    onNewPage() {
      clearTimeout(timer.current);
      stage.current = 'loading';
    },

    /** A new page starts at the top. `shouldReturn` is false if something else scrolls it. */
    onReady(shouldReturn: boolean) {
      stage.current = 'there';
      if (!shouldReturn || position.current <= WORTH_RETURNING) return;
      stage.current = 'returning';
      timer.current = setTimeout(
        () => reader.current?.scrollToPercent(position.current),
        RETURN_AFTER_MS,
      );
    },

    /**
     * `isLed`: the app or the focus has scrolled the page, so the text before this position may be unread.
     * `isLoading`: pictures may still make a short page longer.
     */
    onScroll(percent: number, atTop: boolean, atEnd: boolean, isLed: boolean, isLoading: boolean) {
      clearTimeout(reading.current);
      if (stage.current === 'left') return;
      if (atTop && atEnd && !isLoading) reading.current = setTimeout(onReadWhole, READ_AFTER_MS);
      // On a slow phone, a report from the top may still arrive after the command to return.
      const isBeforeReturn = stage.current !== 'there' && position.current > WORTH_RETURNING;
      if (isBeforeReturn && atTop) return;
      progress.show({
        percent: isLed ? progress.get().percent : percent,
        canGoUp: !atTop && percent > WORTH_RETURNING,
        canGoDown: !atEnd,
      });
      if (stage.current === 'loading') return;

      // A reader who scrolls before the return isn't moved any more.
      clearTimeout(timer.current);
      stage.current = 'there';
      // Counts only on the way down: some lines above the end, a long text is still at 100 %.
      const hasReachedEnd = percent === 100 && position.current < 100;
      position.current = percent;
      if (isLed) return;
      saveReadingPosition(key, percent);
      if (hasReachedEnd) onReachEnd();
    },

    /** Makes the next visit start at the top. */
    forget() {
      stage.current = 'left';
      clearReadingPosition(key);
    },
  };
}
