import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { navigateTo } from '../core/navigation/navigationRef';
import { hasOpenLayer } from '../core/navigation/openLayers';
import { useWaiting } from '../core/useWaiting';
import { sessionPrefix } from './deckOrigin';
import { adoptQuizSession, clearQuizSession, deckKey, isDeckFinished } from './quizSessions';

/** The latest request of all buttons that open a deck. */
let latestRequest: unknown[] | null = null;

/**
 * Fetches a deck, then opens it. It doesn't open if another deck was requested later, or if the user has
 * meanwhile left the screen, opened a sheet or switched the exam: a deck must not open over what they are
 * doing now. The same request twice, as by a double tap, is sent once.
 */
export function useDeck<Result, Asked extends unknown[] = []>(
  request: (...asked: Asked) => Promise<Result>,
  open: (result: Result, ...asked: Asked) => void,
) {
  const navigation = useNavigation();
  const ownRequest = useRef<Asked>(null);
  const [running, setRunning] = useState<Asked | null>(null);
  useWaiting(running !== null);

  function cancel() {
    ownRequest.current = null;
    setRunning(null);
  }
  const leave = useEffectEvent(cancel);
  useEffect(() => {
    const stop = navigation.addListener('blur', () => leave());
    return () => {
      stop();
      leave();
    };
  }, [navigation]);

  async function start(...asked: Asked): Promise<void> {
    if (ownRequest.current && asked.every((value, at) => value === ownRequest.current?.[at])) {
      latestRequest = ownRequest.current;
      return;
    }
    ownRequest.current = asked;
    latestRequest = asked;
    setRunning(asked);
    const result = await request(...asked);
    if (ownRequest.current !== asked) return;
    cancel();
    if (latestRequest === asked && !hasOpenLayer()) open(result, ...asked);
  }

  return {
    start,
    /** A deck that is still loading won't open. */
    cancel,
    /** The arguments of the request in flight, or null. */
    running,
  };
}

export type DealtDeck = NonNullable<ReactNavigation.RootParamList['QuizRunner']>;

/** Practises dealt questions, without the saved session of an earlier deck with the same first question. */
export function startPractice(deck: DealtDeck): void {
  clearQuizSession(deckKey(deck.questions, sessionPrefix(deck)));
  navigateTo('QuizRunner', deck);
}

/** Practises a named deck from where it was left, or from its beginning if all of it was answered. */
export function continuePractice(deck: DealtDeck): void {
  const { questions = [] } = deck;
  const prefix = sessionPrefix(deck);
  const key = deckKey(questions, prefix);
  adoptQuizSession(prefix, key);
  if (isDeckFinished(questions, key)) startPractice(deck);
  else navigateTo('QuizRunner', deck);
}

export type DeckMode = 'practice' | 'test';

/** Opens questions that have just been dealt. */
export function openDealt(mode: DeckMode, deck: DealtDeck): void {
  if (mode === 'test') navigateTo('TestRunner', deck);
  else startPractice(deck);
}
