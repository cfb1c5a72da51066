import { useRef } from 'react';
import { navigateTo } from '../core/navigation/navigationRef';
import { hasOpenLayer } from '../core/navigation/openLayers';
import { useIsInFront } from '../core/navigation/useIsInFront';
import { clearQuizSession, deckKey, filterPrefix } from './quizSessions';

/**
 * Runs one request at a time and hands its result on, unless the user has meanwhile opened another
 * screen or a sheet, or switched the exam: a deck must not open over what they are doing now.
 */
export function useDeck<Result>(request: () => Promise<Result>, open: (result: Result) => void) {
  const isInFront = useIsInFront();
  const isRunning = useRef(false);

  return async () => {
    if (isRunning.current) return;
    isRunning.current = true;
    const result = await request();
    isRunning.current = false;
    if (isInFront() && !hasOpenLayer()) open(result);
  };
}

type DealtDeck = NonNullable<ReactNavigation.RootParamList['QuizRunner']>;

/** Practises questions that have just been dealt: an earlier deck may have begun with the same one. */
export function practiseDealt(deck: DealtDeck): void {
  clearQuizSession(deckKey(deck.questions, filterPrefix(deck.filter)));
  navigateTo('QuizRunner', deck);
}
