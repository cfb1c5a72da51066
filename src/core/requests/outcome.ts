import type { SerializedError } from '@reduxjs/toolkit';
import { wasAborted } from './failureMessage';
import type { ApiError } from './types';

export interface Outcome {
  error?: ApiError | SerializedError;
}

let onTracked = (_answer: Promise<Outcome>) => {};

/** Every change goes through here as it is made, so that `outcomeOf` gets its answer from the source. */
export function trackRequest<Answer>(answer: Promise<Answer>): Promise<Answer> {
  onTracked(answer as Promise<Outcome>);
  return answer;
}

/** Gives a change's real outcome, even after a reset of the request cache, which aborts only the caller. */
export async function outcomeOf(send: () => PromiseLike<Outcome>): Promise<Outcome> {
  let request: PromiseLike<Outcome> | undefined;
  onTracked = (answer) => (request = answer);
  const answer = send();
  onTracked = () => {};
  const { error } = await answer;
  return wasAborted(error) && request ? request : { error };
}
