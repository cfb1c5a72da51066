import { useRef } from 'react';
import { navigateTo } from '../core/navigation/navigationRef';
import { hasOpenLayer } from '../core/navigation/openLayers';
import { useIsInFront } from '../core/navigation/useIsInFront';
import { sessionPrefix } from './deckOrigin';
import { clearQuizSession, deckKey } from './quizSessions';

/**
 * Runs one request at a time and hands its result on, unless the user has meanwhile opened another
 * screen or a sheet, or switched the exam: a deck must not open over what they are doing now.
 */
export function useDeck<Result, Asked extends unknown[] = []>(
  request: (...asked: Asked) => Promise<Result>,
  open: (result: Result, ...asked: Asked) => void,
) {
  const isInFront = useIsInFront();
  const isRunning = useRef(false);

  return async (...asked: Asked) => {
    if (isRunning.current) return;
    isRunning.current = true;
    const result = await request(...asked);
    isRunning.current = false;
    if (isInFront() && !hasOpenLayer()) open(result, ...asked);
  };
}

type DealtDeck = NonNullable<ReactNavigation.RootParamList['QuizRunner']>;

/** Practises questions that have just been dealt: an earlier deck may have begun with the same one. */
export function practiseDealt(deck: DealtDeck): void {
  clearQuizSession(deckKey(deck.questions, sessionPrefix(deck)));
  navigateTo('QuizRunner', deck);
}
