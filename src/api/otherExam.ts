import { refetchEntry } from '../core/requests/baseApi';
import { startExamCheck, NOT_SENT, type ExamAnswer } from '../core/requests/waitForExam';
import type { ApiError } from '../core/requests/types';
import type { AppDispatch } from '../core/requests/useThunkDispatch';
import { currentUserId } from '../core/session/session';

/**
 * Finds out which exam the service has for the user, from the answer to a `choice` or by asking. Content and
 * changes wait until then. If it is another exam, the whole app switches to it.
 */
export function learnExam(dispatch: AppDispatch, choice?: ExamAnswer): Promise<void> {
  const ask = async () => {
    const { isSuccess, error } = await dispatch(refetchEntry({ endpointName: 'getCurrentUser' }));
    // Without a status, the request was aborted by a reset of the cache.
    const failure = error && 'status' in error ? error : NOT_SENT;
    return { error: isSuccess ? undefined : failure };
  };
  return startExamCheck(ask, choice);
}

/** The error for an answer with another exam's content: the exam may have been changed on another phone. */
export async function otherExamError(
  { dispatch }: { dispatch: AppDispatch },
  what: string,
  answered: string | undefined,
  dataName: string,
): Promise<ApiError | undefined> {
  if (!dataName || !answered || answered === dataName) return undefined;
  // A guest's exam is only known to the phone.
  if (currentUserId()) await learnExam(dispatch);
  const message = `${what} came back for "${answered}" but this session studies "${dataName}"`;
  return { status: 'CUSTOM_ERROR', error: message, data: { message } };
}
