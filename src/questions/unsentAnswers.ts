import type { AttemptsBatch } from '../api/shapes/quiz';
import { listOf } from '../core/fields';
import { kv } from '../core/kv';
import { setFirst } from '../core/offline/expendable';
import { enqueueMutation } from '../core/offline/writeQueue';

const UNSENT_KEY = 'pl-unsent-answers-v1';
const unsent = new Map<object, AttemptsBatch>();

/** Keeps a copy on the phone of what a deck's queue holds: the system may end the app at any time. */
export function keepUnsent(owner: object, batch: Required<AttemptsBatch>): void {
  if (batch.attempts.length + batch.bookmarkOps.length) unsent.set(owner, batch);
  else unsent.delete(owner);
  if (unsent.size) setFirst(UNSENT_KEY, JSON.stringify([...unsent.values()]));
  else kv.delete(UNSENT_KEY);
}

/** At the start: hands over what the last run of the app took and didn't get to send. */
export function queueUnsent(userId: string): void {
  for (const body of listOf(kv.getJSON<AttemptsBatch[]>(UNSENT_KEY))) {
    const [first] = [...listOf(body.attempts), ...listOf(body.bookmarkOps)];
    if (first?.userId !== userId) continue;
    enqueueMutation({ url: '/quiz/save-attempts-batch', method: 'POST', body });
  }
  kv.delete(UNSENT_KEY);
}
