import type { SerializedError } from '@reduxjs/toolkit';
import { reportRollback } from '../core/failureDialogs';
import { currentOwner, isCurrent } from '../core/offline/queueStore';
import { failureMessage, isInDoubt, wasAborted } from '../core/requests/failureMessage';
import type { ApiError } from '../core/requests/types';
import { withoutLoneSurrogates } from '../core/withoutLoneSurrogates';

const LONGEST_NAME = 60;

export function sayRefused(name: string | undefined, error: ApiError | SerializedError): void {
  const short =
    name && name.length > LONGEST_NAME
      ? `${withoutLoneSurrogates(name.slice(0, LONGEST_NAME)).trim()}…`
      : name;
  const owner = currentOwner();
  reportRollback({
    what: short && !isInDoubt(error) ? `“${short}” stays as it was.` : '',
    why: failureMessage(error),
    isFor: () => isCurrent(owner),
    isInDoubt: isInDoubt(error),
  });
}

/**
 * For changes without a form, such as ticks: a refused one is rolled back, and the user is told which one and why.
 * A queued write counts as saved.
 */
export async function sayIfRefused(
  { queryFulfilled }: { queryFulfilled: Promise<unknown> },
  name: string | undefined,
): Promise<void> {
  const owner = currentOwner();
  try {
    await queryFulfilled;
  } catch (reason) {
    const { error } = reason as { error: ApiError | SerializedError };
    // After a change of user or exam, the change was aborted, or is no longer on the screen.
    if (isCurrent(owner) && !wasAborted(error)) sayRefused(name, error);
  }
}
