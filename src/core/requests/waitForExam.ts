import { kv, tryStore } from '../kv';
import { confirmOnline, isOnline } from '../offline/connectivity';
import { storeMakingRoom } from '../offline/storeMakingRoom';
import { createRetries } from '../offline/retries';
import { replayIfDue } from '../offline/writeQueue';
import { recordKey } from '../session/ownRecords';
import { currentToken, currentUserId } from '../session/session';
import { describeRequest, isConnectivityError } from './describeRequest';
import type { ApiError, ApiRequest, EndpointOptions } from './types';

/** Answered without a token. Any other path would be refused, or answered as for a guest. */
const PUBLIC_PATHS = ['/auth/', '/profile/exams', '/quiz/question-counts', '/quotes', '/updates'];
/** These don't depend on the exam that the service has for the user, or they tell which one it is. */
const EXAMLESS_PATHS = ['/auth/', '/profile/exams', '/notifications/push-token', '/feedback'];

/** For a request that never left: counts as if the service couldn't be reached. */
export const NOT_SENT: ApiError = { status: 503 };

/** Resolves without an error once the service has said which exam the user has. */
export type ExamAnswer = Promise<{ error?: ApiError }>;

/**
 * Finds out which exam the service has for the user. Needed after each start, since another phone may have
 * changed the exam, and after each choice, since its answer may be lost.
 */
interface ExamCheck {
  userId: string;
  ask: () => ExamAnswer;
  /** Set while the service is being asked, or told of a choice: resolves with the error if that fails. */
  answer?: Promise<ApiError | undefined>;
  /** The service can be reached but doesn't name the exam: reads no longer wait, changes do. */
  letsReadsThrough?: boolean;
}

/** Each new choice of exam makes waiting requests wait once more: this ends an endless loop. */
const MAX_ROUNDS = 10;

let lastCheck: ExamCheck | null = null;
const retries = createRetries(() => void waitForExam());

const currentCheck = () => (lastCheck?.userId === currentUserId() ? lastCheck : null);
/** The service may have another exam for the user than the phone. */
export const isExamInDoubt = (): boolean => currentCheck() !== null;

/** Stored from each choice of exam until the service has confirmed an exam, if need be in a later run. */
const choiceKey = () => recordKey('exam-choice');
/** The service may or may not have got the exam that was chosen on this phone. */
export const isChoiceInDoubt = (): boolean =>
  isExamInDoubt() && Boolean(tryStore(() => kv.getString(choiceKey())));

const isDisconnected = (error: ApiError | undefined) =>
  isConnectivityError(error) && error?.status !== 'TIMEOUT_ERROR';

async function finish(check: ExamCheck, answer: ExamAnswer): Promise<ApiError | undefined> {
  const { error } = await answer;
  check.answer = undefined;
  // Stale: another exam was chosen meanwhile, or somebody else has signed in.
  if (check !== currentCheck()) return error;
  if (error) {
    retries.later();
  } else {
    lastCheck = null;
    tryStore(() => kv.delete(choiceKey()));
    retries.cancel();
    retries.resetPause();
    void replayIfDue();
  }
  return error;
}

async function askForExam(check: ExamCheck): ExamAnswer {
  const first = await check.ask();
  // The first request after a start often loses its connection.
  const shouldRetry = isDisconnected(first.error) && isOnline() && check === currentCheck();
  const { error } = shouldRetry ? await check.ask() : first;
  // The service may fail to answer only this request.
  const isReachable = !isDisconnected(error) || (isOnline() && (await confirmOnline()));
  check.letsReadsThrough = error !== undefined && isReachable;
  return { error };
}

/**
 * Holds back requests that depend on the exam until the service has said which one the user has: in `answer`,
 * if a choice is in flight, else in answer to `ask`.
 */
export async function startExamCheck(ask: () => ExamAnswer, answer?: ExamAnswer): Promise<void> {
  const check: ExamCheck = { userId: currentUserId(), ask };
  lastCheck = check;
  if (answer) storeMakingRoom(choiceKey(), '1');
  check.answer = finish(check, answer ?? askForExam(check));
  await check.answer;
}

/**
 * True if the request must wait: sent now, it would be refused, or answered as a guest's or for another exam. If
 * false, send it without an `await`: its user may sign out meanwhile, and it would leave without the token.
 */
export function isTooEarly(request: ApiRequest): boolean {
  if (currentToken() ? !isExamInDoubt() : !currentUserId()) return false;
  const { url } = describeRequest(request);
  return !(currentToken() ? EXAMLESS_PATHS : PUBLIC_PATHS).some((path) => url.startsWith(path));
}

/** A POST that must bring data, such as a deck, only reads. */
export const isChange = (request: ApiRequest, { needsData }: EndpointOptions = {}): boolean =>
  describeRequest(request).method !== 'GET' && !needsData;

/**
 * Waits until the service has said which exam the user has; after a start, that answer brings the access token.
 * Gives an error if the request must not be sent. Reads go ahead without that answer if the service can be reached.
 */
export async function waitForExam(isForChange = true): Promise<ApiError | undefined> {
  for (let round = 0; round < MAX_ROUNDS; round++) {
    const check = currentCheck();
    if (!check || (check.letsReadsThrough && !isForChange)) return undefined;
    check.answer ??= finish(check, askForExam(check));
    const error = await check.answer;
    // Confirmed, or another choice is in flight.
    if (!error || check !== lastCheck) continue;
    // A read that timed out here fails; later reads skip the check.
    const canProceed = !isForChange && error.status !== 'TIMEOUT_ERROR';
    if (check.letsReadsThrough ? canProceed : !isConnectivityError(error)) continue;
    // A 401 reaches the screen, which then offers the sign-in.
    return check.letsReadsThrough && error.status !== 401 ? NOT_SENT : { status: error.status };
  }
  return NOT_SENT;
}
