import { useState, useSyncExternalStore } from 'react';
import { SAVE_ATTEMPTS } from '../api/questionsApi';
import type { Attempt, AttemptsBatch } from '../api/shapes/quiz';
import { recordsOf } from '../core/fields';
import { subscribeQueue, queuedFor } from '../core/offline/queueStore';

/** The answers in the phone's queue. The service will count them for the day on which they arrive. */
const queuedAnswers = (): Attempt[] =>
  queuedFor<AttemptsBatch>(SAVE_ATTEMPTS).flatMap(({ attempts }) => recordsOf(attempts));

const countQueuedAnswers = (): number => queuedAnswers().length;
const countQueuedRight = (): number => queuedAnswers().filter(({ isCorrect }) => isCorrect).length;

/** A count of unanswered questions, or undefined while answers are queued, which may be to these questions. */
export const unlessAnswersQueued = <Count>(count: Count): Count | undefined =>
  countQueuedAnswers() > 0 ? undefined : count;

/**
 * How many answers a figure of the service lacks: the queued ones, and those that have left the queue since the
 * figure came. Without the latter, the sum on the screen would drop until the next figure arrives.
 */
export function useMissingAnswers(cameAt: number | undefined, count = countQueuedAnswers): number {
  const queued = useSyncExternalStore(subscribeQueue, count);
  const [last, setLast] = useState({ cameAt, count: queued });
  const missing = last.cameAt === cameAt ? Math.max(last.count, queued) : queued;
  if (last.cameAt !== cameAt || last.count !== missing) setLast({ cameAt, count: missing });
  return missing;
}

/** The right ones among `useMissingAnswers`. */
export const useMissingRight = (cameAt: number | undefined): number =>
  useMissingAnswers(cameAt, countQueuedRight);
