/*
 * Drives the queue with a fake clock and a `send` whose promises the test settles by hand. Each
 * batch lands in `sent` in order, and a test accepts or refuses it to see what is sent next, which
 * makes the overlap of new answers with a batch in flight exact.
 */
import type { Attempt, AttemptsBatch, BookmarkOp } from '../api/shapes/quiz';
import { createAttemptQueue, type AttemptQueue } from './attemptQueue';

let sent: { ids: string[]; flips: string[]; answer: (ok: boolean) => Promise<void> }[];
let queue: AttemptQueue;

beforeEach(() => {
  jest.useFakeTimers();
  sent = [];
  queue = createAttemptQueue(
    ({ attempts = [], bookmarkOps = [] }: AttemptsBatch) =>
      new Promise((resolve, reject) => {
        sent.push({
          ids: attempts.map(({ questionId }) => questionId),
          flips: bookmarkOps.map(({ questionId }) => questionId),
          // Settling alone isn't enough: the queue's clean-up and the next pass of a drain run in
          // later microtasks. Advancing by 0 ms lets them finish, so the following batch is
          // already in `sent` when this returns.
          async answer(ok) {
            if (ok) resolve(undefined);
            else reject(new Error('refused'));
            await jest.advanceTimersByTimeAsync(0);
          },
        });
      }),
  );
});

/**
 * Schedules after every single answer, so the fifth one triggers the batch and later ones find it
 * in flight.
 */
const pick = (...ids: string[]) => {
  for (const questionId of ids) {
    queue.addAttempt({ questionId } as Attempt);
    queue.scheduleFlush();
  }
};
const flip = (questionId: string) => queue.flipBookmark({ questionId } as BookmarkOp);
const idsSent = () => sent.map(({ ids }) => ids.join(''));

it('sends five answers at once, fewer 12 seconds after the first', async () => {
  pick('a', 'b', 'c', 'd');
  await jest.advanceTimersByTimeAsync(11_999);
  expect(sent).toEqual([]);
  // `e` fills the batch, which cancels the first timer. `f` finds that batch in flight and starts
  // a new wait of 12 seconds.
  pick('e', 'f');
  expect(idsSent()).toEqual(['abcde']);
  await sent[0]!.answer(true);
  await jest.advanceTimersByTimeAsync(12_000);
  expect(idsSent()).toEqual(['abcde', 'f']);
});

it('puts a refused batch back in front, and sends one batch at a time', async () => {
  // `j` makes five pending again, but nothing goes out while the first batch is unanswered.
  pick('a', 'b', 'c', 'd', 'e', 'f', 'g', 'h', 'i', 'j');
  expect(idsSent()).toEqual(['abcde']);
  await sent[0]!.answer(false);
  await jest.advanceTimersByTimeAsync(12_000);
  // A refusal causes no immediate retry; the timer that `f` started does it. Five is a trigger and
  // no maximum, so all ten go together.
  expect(idsSent()).toEqual(['abcde', 'abcdefghij']);
});

it('waits for all answers in a drain, and reports a refusal', async () => {
  pick('a');
  const first = queue.drain();
  // Added while `a` is in flight, so the drain needs a second pass for it.
  pick('b');
  await sent[0]!.answer(true);
  await sent[1]!.answer(true);
  await first;
  expect(queue.hasUnsaved()).toBe(false);

  pick('c');
  // The expectation is attached before the refusal, or the rejection would go unhandled for a
  // moment.
  const refused = expect(queue.drain()).rejects.toThrow('refused');
  await sent[2]!.answer(false);
  await refused;
  expect(queue.hasUnsaved()).toBe(true);
});

it('sends at the close what was still on its way there', async () => {
  pick('a', 'b', 'c', 'd', 'e', 'f');
  // Not awaited, since the batch with `f` is never answered and the close can't end. `f` goes out
  // without the 12 seconds because the close drains at once.
  void queue.close(() => {});
  await sent[0]!.answer(true);
  expect(idsSent()).toEqual(['abcde', 'f']);
});

it('cancels two flips of a bookmark only while the first is pending', async () => {
  flip('a');
  flip('a');
  await queue.drain();
  expect(sent).toEqual([]);

  flip('a');
  queue.drainQuietly();
  // The first flip has left `pending`, so there is nothing to cancel and this one is queued.
  flip('a');
  await sent[0]!.answer(false);
  // Both flips are pending again; the third cancels one of them.
  flip('a');
  queue.drainQuietly();
  // The service only flips, so three flips must amount to one. Removing both pending ones would
  // have sent nothing the second time.
  expect(sent.map(({ flips }) => flips.join(''))).toEqual(['a', 'a']);
});
