import { useState, useSyncExternalStore } from 'react';
import { SAVE_ATTEMPTS } from '../api/quizApi';
import type { AttemptsBatch } from '../api/shapes/quiz';
import { recordsOf } from '../core/fields';
import { subscribeQueue, waitingFor } from '../core/offline/writeQueue';

/** How many answers the phone keeps until there is a connection. They count for the day they arrive. */
const countWaitingAnswers = (): number =>
  waitingFor<AttemptsBatch>(SAVE_ATTEMPTS).flatMap(({ attempts }) => recordsOf(attempts)).length;

/** How many questions are left is not known while answers, which may be to these, wait on the phone. */
export const unlessAnswersWait = <Count>(count: Count): Count | undefined =>
  countWaitingAnswers() > 0 ? undefined : count;

/**
 * How many answers a figure of the service lacks: those that wait, and those sent since it came.
 * Without them it would fall back for as long as the next one takes.
 */
export function useMissingAnswers(cameAt: number | undefined): number {
  const waiting = useSyncExternalStore(subscribeQueue, countWaitingAnswers);
  const [held, setHeld] = useState({ cameAt, count: waiting });
  const count = held.cameAt === cameAt ? Math.max(held.count, waiting) : waiting;
  if (held.cameAt !== cameAt || held.count !== count) setHeld({ cameAt, count });
  return count;
}
