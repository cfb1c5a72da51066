/*
 * Plays the end of one run and the start of the next: batches are kept under their owners, then
 * handed to the write queue.
 */
import type { Attempt, BookmarkOp } from '../api/shapes/quiz';
import { storage } from '../core/kv';
import { clearQueue, waitingFor } from '../core/offline/writeQueue';
import { keepUnsent, queueUnsent } from './unsentAnswers';

const batch = (userId: string, ...ids: string[]) => ({
  attempts: ids.map((questionId) => ({ userId, questionId }) as Attempt),
  bookmarkOps: [] as BookmarkOp[],
});
const waiting = () => waitingFor('/quiz/save-attempts-batch');

// The module's own map isn't emptied by this and carries over into the next test.
beforeEach(() => storage.clearAll());
afterEach(clearQueue);

it('sends at the next start what the last run still held', () => {
  // Owners are told apart by identity, so three empty objects are three owners.
  const [practice, test, done] = [{}, {}, {}];
  keepUnsent(practice, batch('a', 'q1', 'q2'));
  keepUnsent(test, batch('a', 'q3'));
  keepUnsent(done, batch('a', 'q4'));
  // An empty batch removes its owner's entry.
  keepUnsent(done, batch('a'));

  queueUnsent('a');
  expect(waiting()).toEqual([batch('a', 'q1', 'q2'), batch('a', 'q3')]);
  queueUnsent('a');
  expect(waiting()).toHaveLength(2);
});

it('gives one user’s answers to nobody else', () => {
  keepUnsent({}, batch('a', 'q1'));
  queueUnsent('b');
  // The call for b has already deleted the stored copy.
  queueUnsent('a');
  expect(waiting()).toEqual([]);
});
