import { useState, useSyncExternalStore } from 'react';
import { SAVE_ATTEMPTS } from '../api/questionsApi';
import type { Attempt, AttemptsBatch } from '../api/shapes/quiz';
import { recordsOf } from '../core/fields';
import { subscribeQueue, waitingFor } from '../core/offline/queueStore';

/** The answers that the phone keeps until there is a connection. They count for the day they arrive. */
const waitingAnswers = (): Attempt[] =>
  waitingFor<AttemptsBatch>(SAVE_ATTEMPTS).flatMap(({ attempts }) => recordsOf(attempts));

const countWaitingAnswers = (): number => waitingAnswers().length;
const countWaitingRight = (): number =>
  waitingAnswers().filter(({ isCorrect }) => isCorrect).length;

/** How many questions are left is not known while answers, which may be to these, wait on the phone. */
export const unlessAnswersWait = <Count>(count: Count): Count | undefined =>
  countWaitingAnswers() > 0 ? undefined : count;

/**
 * How many answers a figure of the service lacks: those that wait, and those sent since it came.
 * Without them it would fall back for as long as the next one takes.
 */
export function useMissingAnswers(cameAt: number | undefined, count = countWaitingAnswers): number {
  const waiting = useSyncExternalStore(subscribeQueue, count);
  const [held, setHeld] = useState({ cameAt, count: waiting });
  const missing = held.cameAt === cameAt ? Math.max(held.count, waiting) : waiting;
  if (held.cameAt !== cameAt || held.count !== missing) setHeld({ cameAt, count: missing });
  return missing;
}

/** Of these, the right ones. */
export const useMissingRight = (cameAt: number | undefined): number =>
  useMissingAnswers(cameAt, countWaitingRight);
