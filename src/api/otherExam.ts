import type { ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';
import { askAnew } from '../core/requests/baseApi';
import { expectExam } from '../core/requests/firstToken';
import type { ApiError } from '../core/requests/types';
import { heldUserId } from '../core/session/session';

type Dispatch = ThunkDispatch<unknown, unknown, UnknownAction>;

/**
 * Asks who the user is, unless another answer says it: when a new exam comes with it, the whole app
 * follows. Until then, nothing counts for the wrong one.
 */
export function learnExam(dispatch: Dispatch, answer?: Promise<{ error?: unknown }>) {
  const ask = () => dispatch(askAnew({ endpointName: 'getCurrentUser' }));
  return expectExam(answer ?? ask(), ask);
}

/**
 * The failure of a read whose answer belongs to another exam's content than the session's. The exam may
 * have been changed on another phone.
 */
export async function otherExamError(
  { dispatch }: { dispatch: Dispatch },
  what: string,
  answered: string | undefined,
  dataName: string,
): Promise<ApiError | undefined> {
  if (!dataName || !answered || answered === dataName) return undefined;
  // A guest's exam is the phone's own choice.
  if (heldUserId()) await learnExam(dispatch);
  const message = `${what} came back for "${answered}" but this session studies "${dataName}"`;
  return { status: 'CUSTOM_ERROR', error: message, data: { message } };
}
