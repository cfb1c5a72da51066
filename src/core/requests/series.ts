import { currentOwner, isCurrent } from '../offline/queueStore';
import { isUnanswered } from './failureMessage';
import { outcomeOf, type Outcome } from './outcome';

/** More at once would only wait in the phone, until their time runs out. */
const AT_ONCE = 6;

const running = new Set<Promise<unknown>>();

interface SeriesOutcome<Entry> extends Outcome {
  done: Entry[];
}

/**
 * Sends one change for each entry, a few at a time. The rest isn't sent once another user or exam is in use,
 * for which it would count, or once the service can't be reached. `error` is set unless all are done.
 */
export function sendSeries<Entry>(
  entries: readonly Entry[],
  send: (entry: Entry) => PromiseLike<Outcome>,
): Promise<SeriesOutcome<Entry>> {
  const owner = currentOwner();
  const waiting = [...entries];
  const done: Entry[] = [];
  let error: Outcome['error'];

  async function sendWaiting() {
    while (waiting.length && !(error && isUnanswered(error))) {
      if (!isCurrent(owner)) {
        error ??= { message: 'Another user or exam is in use.' };
        return;
      }
      const entry = waiting.shift()!;
      const outcome = await outcomeOf(() => send(entry));
      if (outcome.error) error = outcome.error;
      else done.push(entry);
    }
  }

  const series = Promise.all(Array.from({ length: AT_ONCE }, sendWaiting)).then(() => ({
    done,
    error,
  }));
  running.add(series);
  return series.finally(() => running.delete(series));
}

/** Resolves once no series is under way. */
export const seriesSent = (): Promise<unknown> => Promise.all(running);
