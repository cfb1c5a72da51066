import type { Attempt, AttemptsBatch, WaitingFlip } from '../api/shapes/quiz';
import { createListeners } from '../core/listeners';

const FULL_BATCH = 5;
const FLUSH_MS = 12_000;

type Batch = Required<AttemptsBatch>;
const emptyBatch = (): Batch => ({ attempts: [], bookmarkOps: [] });

export type AttemptQueue = ReturnType<typeof createAttemptQueue>;

/**
 * Sends the answers and bookmark flips of one open deck in batches, one at a time. If `send` rejects, what
 * the batch held goes back to the front.
 */
export function createAttemptQueue(send: (batch: AttemptsBatch) => Promise<unknown>) {
  let pending = emptyBatch();
  let inFlight: Promise<void> | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const listeners = createListeners();

  const hasPending = () => pending.attempts.length + pending.bookmarkOps.length > 0;

  async function sendPending(): Promise<void> {
    const sending = pending;
    pending = emptyBatch();
    try {
      await send(sending);
    } catch (error) {
      pending = {
        attempts: [...sending.attempts, ...pending.attempts],
        bookmarkOps: [...sending.bookmarkOps, ...pending.bookmarkOps],
      };
      throw error;
    } finally {
      inFlight = undefined;
      listeners.call();
    }
  }

  /** Sends what is pending, or joins the batch in flight; rejects when `send` does. */
  function flush(): Promise<void> {
    if (inFlight) return inFlight;
    if (!hasPending()) return Promise.resolve();
    inFlight = sendPending();
    listeners.call();
    return inFlight;
  }

  /** Sends everything, also what is added while a batch is in flight: in up to three batches. */
  async function drain(): Promise<void> {
    for (let pass = 0; pass < 3 && (inFlight || hasPending()); pass++) await flush();
  }

  /** Nobody waits for the outcome: what failed goes with the next batch. */
  const ignoreFailure = (sent: Promise<void>) => void sent.catch(() => {});

  const disarm = () => {
    clearTimeout(timer);
    timer = undefined;
  };

  return {
    addAttempt(...attempts: Attempt[]): void {
      pending.attempts.push(...attempts);
      listeners.call();
    },

    /** The service can only flip a bookmark: two pending flips of one question cancel out. */
    flipBookmark(op: WaitingFlip): void {
      const { bookmarkOps } = pending;
      // A failed batch may have put back a second flip of this question: only one is cancelled.
      const at = bookmarkOps.findLastIndex(({ questionId }) => questionId === op.questionId);
      if (at < 0) bookmarkOps.push(op);
      else bookmarkOps.splice(at, 1);
      listeners.call();
    },

    /** Sends at once if five answers are pending, else within 12 seconds. */
    scheduleFlush(): void {
      if (pending.attempts.length >= FULL_BATCH && !inFlight) {
        disarm();
        ignoreFailure(flush());
      } else {
        timer ??= setTimeout(() => {
          timer = undefined;
          ignoreFailure(drain());
        }, FLUSH_MS);
      }
    },

    drain,
    drainQuietly: () => ignoreFailure(drain()),

    /** For a screen that has closed: sends the rest. `keepRest` gets what couldn't be sent. */
    async close(keepRest: (batch: AttemptsBatch) => void): Promise<void> {
      disarm();
      await drain().catch(() => {});
      if (!hasPending()) return;
      keepRest(pending);
      pending = emptyBatch();
      listeners.call();
    },

    isSending: () => inFlight !== undefined,
    /** What still has to be sent, without the batch in flight. */
    pending: (): Batch => pending,
    hasUnsaved: () => inFlight !== undefined || hasPending(),
    /** For changes of `isSending`, `pending` and `hasUnsaved`. */
    subscribe: listeners.add,
  };
}
