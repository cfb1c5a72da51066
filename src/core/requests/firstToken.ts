import { createRetries } from '../offline/retries';
import { heldToken, heldUserId } from '../session/session';
import { describeRequest, isConnectivityError } from './describeRequest';
import type { ApiError, ApiRequest } from './types';

/** These are answered without a token. All else, a deck too, would then come as for a guest, or be refused. */
const PUBLIC_PATHS = ['/auth/', '/profile/exams', '/quiz/question-counts', '/quotes', '/updates'];
/** These don't depend on the user's exam, or say which it is. */
const EXAMLESS_PATHS = ['/auth/', '/profile/exams'];

type Answer = Promise<{ error?: unknown }>;
let arrival: Answer | null = null;
/** Asks which exam the user has, while the service may have another one than the phone. */
let askForExam: (() => Answer) | null = null;

const retries = createRetries(() => void firstToken());

/** No token is kept on the phone: a start that knows its user names the answer that brings one. */
export function expectToken(answer: Answer): void {
  arrival = answer;
  void answer.finally(() => {
    if (arrival === answer) arrival = null;
  });
}

/**
 * `answer` will say which exam the user has, who may have changed it on another phone. Until then all requests
 * wait that would bring the old exam's content, or count answers for it. If it doesn't come, `askAgain` brings
 * another one.
 */
export function expectExam(answer: Answer, askAgain: () => Answer): Answer {
  askForExam = askAgain;
  const known = answer.then((result) => {
    if (isConnectivityError(result.error as ApiError)) {
      retries.later();
    } else {
      askForExam = null;
      retries.beginAnew();
    }
    return result;
  });
  expectToken(known);
  return known;
}

/** True for a request that the service would now refuse, or answer as a guest's or for another exam. */
export function lacksToken(request: ApiRequest): boolean {
  if (!arrival && (heldToken() ? !askForExam : !heldUserId())) return false;
  const { url } = describeRequest(request);
  return !(askForExam ? EXAMLESS_PATHS : PUBLIC_PATHS).some((path) => url.startsWith(path));
}

/** Waits for the start's token or the user's exam, if it is on its way. Gives an error when it can't be had. */
export async function firstToken(): Promise<ApiError | null> {
  if (!arrival && askForExam) void expectExam(askForExam(), askForExam);
  const error = (await arrival)?.error as ApiError | undefined;
  return error && (askForExam || error.status === 'TIMEOUT_ERROR') ? error : null;
}
