import { kv, tryStore } from '../kv';
import { confirmOnline, isOnline } from '../offline/connectivity';
import { storeMakingRoom } from '../offline/expendable';
import { createRetries } from '../offline/retries';
import { sendDue } from '../offline/writeQueue';
import { recordKey } from '../session/ownRecords';
import { currentToken, currentUserId } from '../session/session';
import { describeRequest, isConnectivityError } from './describeRequest';
import type { ApiError, ApiRequest, EndpointOptions } from './types';

/** These are answered without a token. All else, a deck too, would then come as for a guest, or be refused. */
const PUBLIC_PATHS = ['/auth/', '/profile/exams', '/quiz/question-counts', '/quotes', '/updates'];
/** With a token, only these don't depend on the exam that the service has for the user, or say which it is. */
const EXAMLESS_PATHS = ['/auth/', '/profile/exams', '/notifications/push-token', '/feedback'];

/** Reads as if the service couldn't be reached. */
export const NOT_SENT: ApiError = { status: 503 };

/** Resolves with an error unless the service has said which exam the user has. */
export type ExamAnswer = Promise<{ error?: ApiError }>;

/**
 * Which exam has the service for the user? Open from each start on, since another phone may have changed it,
 * and from each choice on, since its answer may be lost.
 */
interface Question {
  userId: string;
  ask: () => ExamAnswer;
  /** While something is on its way that may settle it: why it didn't. */
  answer?: Promise<ApiError | undefined>;
  /** The service was asked and doesn't say it, or not in time, though it may answer all else. */
  isLeftOpen?: boolean;
}

/** Nobody chooses exams faster than the service answers. */
const MOST_ANSWERS = 10;

let question: Question | null = null;
const retries = createRetries(() => void waitForExam());

const openQuestion = () => (question?.userId === currentUserId() ? question : null);
/** The service may have another exam for the user than the phone. */
export const isExamInDoubt = (): boolean => openQuestion() !== null;

/** Stands on the phone from each choice on, if need be into the next run, until the service has said what it has. */
const choiceKey = () => recordKey('exam-choice');
/** It may have an exam that was chosen on this phone. */
export const isChoiceInDoubt = (): boolean =>
  isExamInDoubt() && Boolean(tryStore(() => kv.getString(choiceKey())));

const isBrokenOff = (error: ApiError | undefined) =>
  isConnectivityError(error) && error?.status !== 'TIMEOUT_ERROR';

async function settle(asked: Question, answer: ExamAnswer): Promise<ApiError | undefined> {
  const { error } = await answer;
  asked.answer = undefined;
  // An exam was chosen meanwhile, or somebody else has signed in: only what is said after that counts.
  if (asked !== openQuestion()) return error;
  if (error) {
    retries.later();
  } else {
    question = null;
    tryStore(() => kv.delete(choiceKey()));
    retries.cancel();
    retries.beginAnew();
    void sendDue();
  }
  return error;
}

async function putQuestion(asked: Question): ExamAnswer {
  const first = await asked.ask();
  // The first request of a start often breaks off.
  const isWorthATry = isBrokenOff(first.error) && isOnline() && asked === openQuestion();
  const { error } = isWorthATry ? await asked.ask() : first;
  // Only this may be out of order.
  const isReached = !isBrokenOff(error) || (isOnline() && (await confirmOnline()));
  asked.isLeftOpen = error !== undefined && isReached;
  return { error };
}

/**
 * From now on requests wait that would bring the other exam's content, or count for it, until the service has
 * said which one the user has: by `answer`, if a choice is on its way, else when it is asked.
 */
export async function expectExam(ask: () => ExamAnswer, answer?: ExamAnswer): Promise<void> {
  const asked: Question = { userId: currentUserId(), ask };
  question = asked;
  if (answer) storeMakingRoom(choiceKey(), '1');
  asked.answer = settle(asked, answer ?? putQuestion(asked));
  await asked.answer;
}

/** True for a request that the service would now refuse, or answer as a guest's or for another exam. */
export function lacksToken(request: ApiRequest): boolean {
  if (currentToken() ? !isExamInDoubt() : !currentUserId()) return false;
  const { url } = describeRequest(request);
  return !(currentToken() ? EXAMLESS_PATHS : PUBLIC_PATHS).some((path) => url.startsWith(path));
}

/** What is dealt by a POST is only read. */
export const isChange = (request: ApiRequest, { needsData }: EndpointOptions = {}): boolean =>
  describeRequest(request).method !== 'GET' && !needsData;

/**
 * Waits until the service has said which exam the user has, with which the start's token comes. Gives an error
 * if that can't be had, and the request must not be sent. Where the service answers all else, what only reads
 * goes on.
 */
export async function waitForExam(isForChange = true): Promise<ApiError | undefined> {
  for (let answers = 0; answers < MOST_ANSWERS; answers++) {
    const open = openQuestion();
    if (!open || (open.isLeftOpen && !isForChange)) return undefined;
    open.answer ??= settle(open, putQuestion(open));
    const error = await open.answer;
    // It is answered, or another choice is on its way.
    if (!error || open !== question) continue;
    // What has waited so long that it is over goes without, and the next goes on.
    const goesOn = !isForChange && error.status !== 'TIMEOUT_ERROR';
    if (open.isLeftOpen ? goesOn : !isConnectivityError(error)) continue;
    // Where the session has ended, only a sign-in helps.
    return open.isLeftOpen && error.status !== 401 ? NOT_SENT : { status: error.status };
  }
  return NOT_SENT;
}
