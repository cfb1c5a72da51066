import { heldToken, heldUserId } from '../session/session';
import { describeRequest } from './describeRequest';
import type { ApiError, ApiRequest } from './types';

/** What everybody gets alike. All else, a deck too, would come as for a guest, or be refused. */
const PUBLIC_PATHS = ['/auth/', '/profile/exams', '/quiz/question-counts', '/quotes', '/updates'];

type Answer = Promise<{ error?: unknown }>;
let arrival: Answer | null = null;

/** No token is kept on the phone: a start that knows its user names the answer that brings one. */
export function expectToken(answer: Answer): void {
  arrival = answer;
  void answer.finally(() => {
    if (arrival === answer) arrival = null;
  });
}

/** True for a request that the service would now refuse, or answer as a guest's. */
export function lacksToken(request: ApiRequest): boolean {
  if (!arrival && (heldToken() || !heldUserId())) return false;
  const { url } = describeRequest(request);
  return !PUBLIC_PATHS.some((path) => url.startsWith(path));
}

/** Waits for the start's token, if it is on its way. Gives an error when that has taken too long. */
export async function firstToken(): Promise<ApiError | null> {
  const error = (await arrival)?.error as ApiError | undefined;
  return error?.status === 'TIMEOUT_ERROR' ? error : null;
}
