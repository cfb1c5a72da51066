import { useEffect, useState, useSyncExternalStore } from 'react';
import { AppState } from 'react-native';
import { useScreenFocused } from '../../../core/navigation/useScreenFocused';
import { heldUserId } from '../../../core/session/session';
import {
  dropTest,
  earlierTest,
  isDealtAnew,
  resumeKey,
  takeFromSharedPlace,
  type TestDeck,
} from '../../../questions/testPlaces';
import { createTestRun } from './testRun';

interface Opening {
  part?: string;
  isResumed?: boolean;
  onResumeEarlier?: (deck: TestDeck) => void;
}

function openRun(deck: TestDeck, { part, isResumed }: Opening) {
  const { questions, meta, title } = deck;
  const user = heldUserId();
  const key = resumeKey(meta, title, user, questions, part);
  const isDealt = isDealtAnew(meta);
  if (isDealt) takeFromSharedPlace(key, deck, user);
  const run = createTestRun(questions, key, isDealt ? deck : undefined);
  if (isResumed) run.resume();
  return { run, earlier: run.getState().offer || isResumed ? undefined : earlierTest(meta) };
}

/** The test of this deck, whose time counts while it is in front. */
export function useTestRun(deck: TestDeck, opening: Opening) {
  const [{ run, earlier }, setOpened] = useState(() => openRun(deck, opening));
  const progress = useSyncExternalStore(run.subscribe, run.getState);

  const isFocused = useScreenFocused();
  useEffect(() => {
    if (!isFocused) return;
    const follow = (state: string) => run.setInFront(state === 'active');
    follow(AppState.currentState);
    const appState = AppState.addEventListener('change', follow);
    return () => {
      appState.remove();
      run.setInFront(false);
    };
  }, [run, isFocused]);

  /** An unfinished test that can be gone on with: of this deck, else the last one of its kind. */
  const own = progress.offer && {
    answered: Object.keys(progress.offer.answers).length,
    total: deck.questions.length,
    resume: run.resume,
    startFresh: run.startFresh,
  };
  const other = earlier && {
    answered: earlier.answered,
    total: earlier.deck.questions.length,
    resume: () => opening.onResumeEarlier?.(earlier.deck),
    startFresh() {
      dropTest(earlier.key);
      setOpened({ run, earlier: undefined });
      run.startFresh();
    },
  };
  return { run, progress, offer: own ?? other };
}
