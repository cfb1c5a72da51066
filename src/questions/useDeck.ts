import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { navigateTo } from '../core/navigation/navigationRef';
import { hasOpenLayer } from '../core/navigation/openLayers';
import { sessionPrefix } from './deckOrigin';
import { clearQuizSession, deckKey } from './quizSessions';

/** By whichever button. */
let askedLast: unknown[] | null = null;

/**
 * Fetches what is to be opened next. Only what was asked for last opens, and not when the user has
 * meanwhile left the screen, opened a sheet or switched the exam: a deck must not open over what
 * they are doing now. The same once more, as by a second tap, asks once.
 */
export function useDeck<Result, Asked extends unknown[] = []>(
  request: (...asked: Asked) => Promise<Result>,
  open: (result: Result, ...asked: Asked) => void,
) {
  const navigation = useNavigation();
  const last = useRef<Asked>(null);
  const [running, setRunning] = useState<Asked | null>(null);

  useEffect(() => {
    const forget = () => {
      last.current = null;
      setRunning(null);
    };
    const stop = navigation.addListener('blur', forget);
    return () => {
      stop();
      forget();
    };
  }, [navigation]);

  async function start(...asked: Asked): Promise<void> {
    if (last.current && asked.every((value, at) => value === last.current?.[at])) {
      askedLast = last.current;
      return;
    }
    last.current = asked;
    askedLast = asked;
    setRunning(asked);
    const result = await request(...asked);
    if (last.current !== asked) return;
    last.current = null;
    setRunning(null);
    if (askedLast === asked && !hasOpenLayer()) open(result, ...asked);
  }

  return {
    start,
    /** What is being fetched. */
    running,
  };
}

export type DealtDeck = NonNullable<ReactNavigation.RootParamList['QuizRunner']>;

/** Practises questions that have just been dealt: an earlier deck may have begun with the same one. */
export function practiseDealt(deck: DealtDeck): void {
  clearQuizSession(deckKey(deck.questions, sessionPrefix(deck)));
  navigateTo('QuizRunner', deck);
}

export type DeckMode = 'practice' | 'test';

/** Opens questions that have just been dealt. */
export function openDealt(mode: DeckMode, deck: DealtDeck): void {
  if (mode === 'test') navigateTo('TestRunner', deck);
  else practiseDealt(deck);
}
