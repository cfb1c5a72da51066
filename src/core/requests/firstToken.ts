import { currentOwner, isCurrent } from '../offline/writeQueue';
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

/** True for a request that the service would refuse without the token that is on its way. */
export function needsFirstToken(request: ApiRequest): boolean {
  if (!arrival) return false;
  const { url } = describeRequest(request);
  return !PUBLIC_PATHS.some((path) => url.startsWith(path));
}

/** Gives an error when what has waited for the token must not be sent any more, or need not. */
export async function firstToken(): Promise<ApiError | null> {
  const owner = currentOwner();
  const error = (await arrival)?.error as ApiError | undefined;
  // This one has then waited long enough itself. After any other failure it may still get through.
  if (error?.status === 'TIMEOUT_ERROR') return error;
  // To be taken for lost on its way: a write then waits for its own user and exam.
  return isCurrent(owner) ? null : { status: 'FETCH_ERROR', error: 'Not sent' };
}
