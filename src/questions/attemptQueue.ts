import type { Attempt, AttemptsBatch, BookmarkOp } from '../api/shapes/quiz';
import { createListeners } from '../core/listeners';

const FULL_BATCH = 5;
const FLUSH_MS = 12_000;

type Batch = Required<AttemptsBatch>;
const emptyBatch = (): Batch => ({ attempts: [], bookmarkOps: [] });

export type AttemptQueue = ReturnType<typeof createAttemptQueue>;

/**
 * The answers and bookmark flips of one open deck on their way to the service. At most one batch is
 * under way; what a refused one held goes back in front. `send` rejects when the service refuses.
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

  /** Sends what is pending, or joins the batch under way; rejects when the service refuses it. */
  function flush(): Promise<void> {
    if (inFlight) return inFlight;
    if (!hasPending()) return Promise.resolve();
    inFlight = sendPending();
    listeners.call();
    return inFlight;
  }

  /** Three passes: the batch under way, what was added meanwhile, and once more. */
  async function drain(): Promise<void> {
    for (let pass = 0; pass < 3 && (inFlight || hasPending()); pass++) await flush();
  }

  /** For moments at which nobody waits: what is refused goes with the next batch. */
  const quietly = (sent: Promise<void>) => void sent.catch(() => {});

  const disarm = () => {
    clearTimeout(timer);
    timer = undefined;
  };

  return {
    addAttempt(...attempts: Attempt[]): void {
      pending.attempts.push(...attempts);
      listeners.call();
    },

    /** The service flips a bookmark without asking how it stands: two pending flips cancel out. */
    flipBookmark(op: BookmarkOp): void {
      const { bookmarkOps } = pending;
      // A refused batch may have brought back one flip more: only one of them is taken back.
      const at = bookmarkOps.findLastIndex(({ questionId }) => questionId === op.questionId);
      if (at < 0) bookmarkOps.push(op);
      else bookmarkOps.splice(at, 1);
      listeners.call();
    },

    /** Sends five answers at once, fewer within 12 seconds. */
    scheduleFlush(): void {
      if (pending.attempts.length >= FULL_BATCH && !inFlight) {
        disarm();
        quietly(flush());
      } else {
        timer ??= setTimeout(() => {
          timer = undefined;
          quietly(drain());
        }, FLUSH_MS);
      }
    },

    drain,
    drainQuietly: () => quietly(drain()),

    /** The screen is gone: sends the rest, and gives what could not be sent to `takeOver`. */
    async close(takeOver: (batch: AttemptsBatch) => void): Promise<void> {
      disarm();
      await drain().catch(() => {});
      if (!hasPending()) return;
      takeOver(pending);
      pending = emptyBatch();
      listeners.call();
    },

    isSending: () => inFlight !== undefined,
    /** Not on its way yet. */
    pending: (): Batch => pending,
    hasUnsaved: () => inFlight !== undefined || hasPending(),
    /** Called whenever one of these may have changed. */
    subscribe: listeners.add,
  };
}
