/*
 * Connects a test run, which lives outside React, to the screen that shows it. `openRun` creates
 * the run once, `useSyncExternalStore` draws the screen again when its state changes, and an
 * effect tells it whether the screen is in front. From the run's own offer, or else an earlier
 * test, the hook builds one offer with the same shape for both.
 */
import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';
import type { Question } from '../../../api/shapes/questions';
import { watchAppInUse } from '../../../core/watchAppInUse';
import { useScreenFocused } from '../../../core/navigation/useScreenFocused';
import { currentUserId } from '../../../core/session/session';
import {
  dropTest,
  earlierTest,
  isDealtEachTime,
  resumeKey,
  type TestDeck,
} from '../../../questions/unfinishedTests';
import type { ResumeOfferProps } from './ResumeOffer';
import { createTestRun } from './testRun';

interface Opening {
  part?: string;
  isResumed?: boolean;
  onResumeEarlier?: (deck: TestDeck) => void;
  isBookmarked: (question: Question) => boolean;
}

/**
 * With `isResumed` the run goes on at once, and no earlier test is looked up. Otherwise the deck's
 * own unfinished run comes before an earlier one.
 */
function openRun(deck: TestDeck, { part, isResumed }: Opening) {
  const { questions, meta, title } = deck;
  const user = currentUserId();
  const key = resumeKey(meta, title, user, questions, part);
  const isDealt = isDealtEachTime(meta);
  const run = createTestRun(questions, key, isDealt ? deck : undefined);
  if (isResumed) run.resume();
  return { run, earlier: run.getState().offer || isResumed ? undefined : earlierTest(meta) };
}

/** The run of this deck. Its clock runs while the screen is in front. */
export function useTestRun(deck: TestDeck, opening: Opening) {
  // The initialiser runs on the first render alone, so a later change of `deck` or `opening`
  // doesn't start another run.
  const [{ run, earlier }, setOpened] = useState(() => openRun(deck, opening));
  const progress = useSyncExternalStore(run.subscribe, run.getState);

  // As an effect event it reads the latest `isBookmarked` without being a dependency, so a new
  // function on each render doesn't restart the watcher below.
  const setInFront = useEffectEvent((isInFront: boolean) => {
    run.setInFront(isInFront);
    if (!isInFront) run.keepBookmarks(opening.isBookmarked);
  });
  const isFocused = useScreenFocused();
  useEffect(() => {
    if (isFocused) return watchAppInUse((isActive) => setInFront(isActive));
  }, [isFocused]);

  /** The unfinished run of this deck, else the last one of its kind. */
  let offer: ResumeOfferProps | undefined;
  if (progress.offer) {
    offer = {
      answered: Object.keys(progress.offer.answers).length,
      total: deck.questions.length,
      onResume: run.resume,
      onStartFresh: run.startFresh,
    };
  } else if (earlier) {
    const { title, questions } = earlier.deck;
    offer = {
      title: title === deck.title ? undefined : title,
      answered: earlier.answered,
      total: questions.length,
      // An earlier test has its own questions, so the caller must open that deck; this run can't
      // take over its answers.
      onResume: () => opening.onResumeEarlier?.(earlier.deck),
      onStartFresh() {
        dropTest(earlier.key);
        // `earlier` was looked up once, so it has to be cleared here, or the offer would stay
        // after the stored test is dropped. The run itself is kept.
        setOpened({ run, earlier: undefined });
        run.startFresh();
      },
    };
  }
  return { run, progress, offer };
}
