import type { SerializedError } from '@reduxjs/toolkit';
import { wasAborted } from './failureMessage';
import type { ApiError } from './types';

/** What comes of a change. */
export interface Outcome {
  error?: ApiError | SerializedError;
}

let onTracked = (_answer: Promise<Outcome>) => {};

/** To be told of each change as it begins, also of one that waits for its turn. */
export function trackRequest<Answer>(answer: Promise<Answer>): Promise<Answer> {
  onTracked(answer as Promise<Outcome>);
  return answer;
}

/**
 * Sends a change, and tells what comes of it, whatever happens meanwhile: a reset of the cache, at a change of
 * user or exam, drops whoever waits for the answer, but not the change.
 */
export async function outcomeOf(send: () => PromiseLike<Outcome>): Promise<Outcome> {
  let request: PromiseLike<Outcome> | undefined;
  onTracked = (answer) => (request = answer);
  const answer = send();
  onTracked = () => {};
  const { error } = await answer;
  return wasAborted(error) && request ? request : { error };
}
