import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { navigateTo } from '../core/navigation/navigationRef';
import { clearQuizSession, deckKey } from './quizSessions';

/**
 * Runs one request at a time and hands its result on, unless the user has meanwhile opened another
 * screen or switched the exam: a deck must not open over what they are doing now.
 */
export function useDeck<Result>(request: () => Promise<Result>, open: (result: Result) => void) {
  const navigation = useNavigation();
  const isMounted = useRef(false);
  const isRunning = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);

  return async () => {
    if (isRunning.current) return;
    isRunning.current = true;
    const result = await request();
    isRunning.current = false;
    if (isMounted.current && navigation.isFocused()) open(result);
  };
}

type DealtDeck = NonNullable<ReactNavigation.RootParamList['QuizRunner']>;

/** Practises questions that have just been dealt: an earlier deck may have begun with the same one. */
export function practiseDealt(deck: DealtDeck): void {
  clearQuizSession(deckKey(deck.questions));
  navigateTo('QuizRunner', deck);
}
