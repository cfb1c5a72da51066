import { isOnline } from '../offline/connectivity';
import { createRetries } from '../offline/retries';
import { kindOf } from '../offline/writeRules';
import { heldToken, heldUserId } from '../session/session';
import { describeRequest, isConnectivityError } from './describeRequest';
import type { ApiError, ApiRequest } from './types';

/** These are answered without a token. All else, a deck too, would then come as for a guest, or be refused. */
const PUBLIC_PATHS = ['/auth/', '/profile/exams', '/quiz/question-counts', '/quotes', '/updates'];
/** With a token, only these don't depend on the exam that the service has for the user, or say which it is. */
const EXAMLESS_PATHS = ['/auth/', '/profile/exams'];

export const NOT_SENT: ApiError = { status: 'FETCH_ERROR', error: 'Not sent' };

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

let question: Question | null = null;
const retries = createRetries(() => void firstToken());

const openQuestion = () => (question?.userId === heldUserId() ? question : null);
/** The service may have another exam for the user than the phone. */
export const isExamInDoubt = (): boolean => openQuestion() !== null;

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
    retries.cancel();
    retries.beginAnew();
  }
  return error;
}

async function putQuestion(asked: Question): ExamAnswer {
  const first = await asked.ask();
  // The first request of a start often breaks off.
  const isWorthATry = isBrokenOff(first.error) && isOnline() && asked === openQuestion();
  const { error } = isWorthATry ? await asked.ask() : first;
  asked.isLeftOpen = error !== undefined && !isBrokenOff(error);
  return { error };
}

/**
 * From now on requests wait that would bring the other exam's content, or count for it, until the service has
 * said which one the user has: by `answer`, if a choice is on its way, else when it is asked.
 */
export async function expectExam(ask: () => ExamAnswer, answer?: ExamAnswer): Promise<void> {
  const asked: Question = { userId: heldUserId(), ask };
  question = asked;
  asked.answer = settle(asked, answer ?? putQuestion(asked));
  await asked.answer;
}

/** True for a request that the service would now refuse, or answer as a guest's or for another exam. */
export function lacksToken(request: ApiRequest): boolean {
  if (heldToken() ? !isExamInDoubt() : !heldUserId()) return false;
  const { url } = describeRequest(request);
  return !(heldToken() ? EXAMLESS_PATHS : PUBLIC_PATHS).some((path) => url.startsWith(path));
}

/**
 * Waits until the service has said which exam the user has, with which the start's token comes. Gives an error
 * if that can't be had, and the request, or all that asks without one, must not be sent. Where the service
 * doesn't say it, only what the phone can keep waits on.
 */
export async function firstToken(request?: ApiRequest): Promise<ApiError | undefined> {
  const canWait = !request || kindOf(describeRequest(request)) !== undefined;
  for (let open; (open = openQuestion());) {
    if (open.isLeftOpen && !canWait) return undefined;
    open.answer ??= settle(open, putQuestion(open));
    const error = await open.answer;
    // It is answered, or another choice is on its way.
    if (open !== question) continue;
    if (error && isConnectivityError(error)) return { status: error.status };
    if (open.isLeftOpen && canWait) return NOT_SENT;
  }
  return undefined;
}
