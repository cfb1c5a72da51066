import type { SerializedError } from '@reduxjs/toolkit';
import { wasLetGo } from './failureMessage';
import type { ApiError } from './types';

/** What comes of a change. */
export interface Outcome {
  error?: ApiError | SerializedError;
}

let noteBegun = (_answer: Promise<Outcome>) => {};

/** To be told of each change as it begins, also of one that waits for its turn. */
export function begun<Answer>(answer: Promise<Answer>): Promise<Answer> {
  noteBegun(answer as Promise<Outcome>);
  return answer;
}

/**
 * Sends a change, and tells what comes of it, whatever happens meanwhile: a reset of the cache, at a change of
 * user or exam, drops whoever waits for the answer, but not the change.
 */
export async function outcomeOf(send: () => PromiseLike<Outcome>): Promise<Outcome> {
  let request: PromiseLike<Outcome> | undefined;
  noteBegun = (answer) => (request = answer);
  const answer = send();
  noteBegun = () => {};
  const { error } = await answer;
  return wasLetGo(error) && request ? request : { error };
}
