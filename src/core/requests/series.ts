import { currentOwner, isCurrent } from '../offline/queueStore';
import { isOfflineError } from './failureMessage';
import { outcomeOf, type Outcome } from './outcome';

/** The phone sends only a few requests at once: more would wait there until they time out. */
const AT_ONCE = 6;

const running = new Set<Promise<unknown>>();

interface SeriesOutcome<Entry> extends Outcome {
  done: Entry[];
}

/**
 * Sends one change for each entry, a few at a time. Stops when the service can't be reached, or when the user or
 * exam changes, since the rest would count for the new one. `error` is set unless all are done.
 */
export function sendSeries<Entry>(
  entries: readonly Entry[],
  send: (entry: Entry) => PromiseLike<Outcome>,
): Promise<SeriesOutcome<Entry>> {
  const owner = currentOwner();
  const waiting = [...entries];
  const done: Entry[] = [];
  let error: Outcome['error'];
  const isOffline = () => error !== undefined && isOfflineError(error);

  async function sendWaiting() {
    while (waiting.length && !isOffline()) {
      if (!isCurrent(owner)) {
        error ??= { message: 'Another user or exam is in use.' };
        return;
      }
      const entry = waiting.shift()!;
      const outcome = await outcomeOf(() => send(entry));
      if (!outcome.error) done.push(entry);
      else if (!isOffline()) error = outcome.error;
    }
  }

  const series = Promise.all(Array.from({ length: AT_ONCE }, sendWaiting)).then(() => ({
    done,
    error,
  }));
  running.add(series);
  return series.finally(() => running.delete(series));
}

/** Resolves once every running series has ended. */
export const seriesSent = (): Promise<unknown> => Promise.all(running);
