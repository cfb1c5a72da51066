import type { SerializedError } from '@reduxjs/toolkit';
import { wasLetGo } from './failureMessage';
import type { ApiError, ApiResult } from './types';

/** What comes of a change. */
export interface Outcome {
  error?: ApiError | SerializedError;
}

interface Begun {
  answer: Promise<ApiResult>;
  /** Reads again whatever it may have changed. */
  readAnew: () => void;
}

const nobody = (_change: Begun): void => {};
let follower = nobody;

/** To be told of each change as it begins. */
export const noteBegun = (change: Begun): void => follower(change);

/**
 * Sends a change, and tells what comes of it, whatever happens meanwhile: a reset of the cache, at a change of
 * user or exam, drops whoever waits for the answer, but not the change.
 */
export async function outcomeOf(send: () => PromiseLike<Outcome>): Promise<Outcome> {
  const begun: Begun[] = [];
  follower = (change) => begun.push(change);
  const sending = send();
  follower = nobody;
  const { error } = await sending;
  const [change] = begun;
  if (!change || !wasLetGo(error)) return { error };
  const outcome = await change.answer;
  // The lists have been read without it.
  if (!outcome.error) change.readAnew();
  return outcome;
}
