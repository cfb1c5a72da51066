import type { BaseQueryApi } from '@reduxjs/toolkit/query';
import { AppState, Platform } from 'react-native';
import { authApi } from '../api/authApi';
import { hasBrainResultArrived, hasGameArrived } from '../api/arrivedGames';
import { noteDailyAnswers } from '../api/dailyWindows';
import { hasPaperArrived, hasTestArrived } from '../api/arrivedTests';
import { sendWaitingResult } from '../api/challengeResults';
import { countReviews, noteReviewed } from '../api/reviewsOfDay';
import { sendWaitingRevision } from '../api/revisionScheduleApi';
import type { ArenaProgressUpdate, ArenaResult } from '../api/shapes/arena';
import type { AttemptsBatch } from '../api/shapes/quiz';
import type { RevisionDone, StudyMark } from '../api/shapes/study';
import { sendWaitingTick } from '../api/studyProgressApi';
import { recordsOf } from '../core/fields';
import { isCurrent, type OfflineQueueEntry } from '../core/offline/queueStore';
import { noteSent } from '../core/offline/writeQueue';
import { kindOf, type WriteKind } from '../core/offline/writeRules';
import { FORCE_REFETCH } from '../core/requests/baseApi';
import { describeRequest, isRetryableTransportError } from '../core/requests/describeRequest';
import { isSessionReplaced } from '../core/requests/errorSentence';
import { waitForExam } from '../core/requests/waitForExam';
import { baseQueryWithReauth } from '../core/requests/reauth';
import { CANCELLED } from '../core/requests/transport';
import type { ApiResult, Ask } from '../core/requests/types';
import { currentUserId } from '../core/session/session';
import { sendQueuedProgress } from '../features/play/arena/queuedProgress';
import { answersToResend } from '../questions/answersToResend';
import { sendQueuedBatch } from '../questions/queuedBatch';
import type { AppStore } from './store';

type Send = (entry: OfflineQueueEntry, ask: Ask) => PromiseLike<ApiResult>;

const resend = ({ url, method, body }: OfflineQueueEntry, ask: Ask) => ask({ url, method, body });

/** Resends a write unless it has arrived: it would count twice. */
const unlessArrived =
  <Body>(hasArrived: (body: Body, ask: Ask, sentAt: number) => Promise<boolean>): Send =>
  async (entry, ask) => {
    const { body, sentAt } = entry;
    const isThere = sentAt !== undefined && (await hasArrived(body as Body, ask, sentAt));
    return isThere ? { data: { success: true } } : resend(entry, ask);
  };

async function sendAnswers({ body, sentAt }: OfflineQueueEntry, ask: Ask): Promise<ApiResult> {
  const batch = body as AttemptsBatch;
  const given = recordsOf(batch.attempts);
  const attempts = sentAt === undefined ? given : await answersToResend(given, ask, sentAt);
  noteDailyAnswers(attempts);
  return sendQueuedBatch({ ...batch, attempts }, ask);
}

/** How each kind of write is resent: it may have arrived already, or, as a flip, do the opposite by now. */
const SEND: Record<WriteKind, Send> = {
  answers: sendAnswers,
  test: unlessArrived(hasTestArrived),
  weeklyPaper: unlessArrived(hasPaperArrived),
  gameSession: unlessArrived(hasGameArrived),
  gameProgress: ({ body }, ask) => sendQueuedProgress(body as ArenaProgressUpdate, ask),
  challengeResult: ({ url, body }, ask) => sendWaitingResult(url, body as ArenaResult, ask),
  brainResult: unlessArrived(hasBrainResultArrived),
  studied: resend,
  revision: ({ body, sentAt }, ask) =>
    sendWaitingRevision(body as RevisionDone, ask, sentAt !== undefined),
  tick: ({ body }, ask) => sendWaitingTick(body as StudyMark, ask),
};

/** For requests that don't belong to the request cache: a reset of the cache doesn't abort them. */
export const replayContext = ({ getState, dispatch }: AppStore): BaseQueryApi => ({
  signal: new AbortController().signal,
  abort: () => {},
  getState,
  dispatch,
  extra: undefined,
  endpoint: 'offlineReplay',
  type: 'mutation',
});

const HIDDEN_LIMIT_MS = 60_000;

/**
 * In a hidden tab of a browser, timers run once a minute. The usual time-out, which counts seconds, would then take 20
 * minutes, and all other tabs wait until this one has sent its writes.
 */
async function endIfHidden<Answer>(send: (signal: AbortSignal) => Promise<Answer>) {
  const stopper = new AbortController();
  const timer = setTimeout(() => {
    if (Platform.OS === 'web' && AppState.currentState !== 'active') stopper.abort();
  }, HIDDEN_LIMIT_MS);
  return send(stopper.signal).finally(() => clearTimeout(timer));
}

/**
 * Sends a queued write. Bypasses `baseQuery`, which would queue the write again. A 401 counts as a refusal of the write
 * if the session turns out to be valid.
 */
export async function sendQueuedWrite(
  store: AppStore,
  entry: OfflineQueueEntry,
): Promise<ApiResult> {
  let lost: ApiResult | undefined;
  const ask: Ask = async (request) => {
    // A lost answer ends the attempt: a write mustn't be resent before it is known whether it has arrived.
    if (lost) return lost;
    // Somebody else may have signed in between two requests of one write.
    if (!isCurrent(entry)) return { error: CANCELLED };
    if (describeRequest(request).method !== 'GET') noteSent(entry);
    const answer = await endIfHidden((signal) =>
      baseQueryWithReauth(request, { ...replayContext(store), signal }, {}),
    );
    if (isRetryableTransportError(answer.error)) lost = answer;
    return answer;
  };
  // The lists that are searched for the write must belong to its own exam.
  const unsent = await waitForExam();
  if (unsent) return { error: unsent };
  const kind = kindOf(entry);
  const isReview = kind === 'answers' || kind === 'revision';
  if (isReview) countReviews(store.dispatch, kind);
  async function send(): Promise<ApiResult> {
    const result = await (kind ? SEND[kind](entry, ask) : resend(entry, ask));
    if (isReview && !result.error) noteReviewed(Object(entry.body) as AttemptsBatch);
    return result;
  }

  const result = await send();
  if (result.error?.status !== 401) return result;
  const { getCurrentUser } = authApi.endpoints;
  const { isSuccess } = await store.dispatch(getCurrentUser.initiate(undefined, FORCE_REFETCH));
  if (!isSuccess || currentUserId() !== entry.userId) return result;
  // That answer may have brought the missing access token.
  const again = await send();
  const isRefused = again.error?.status === 401 && !isSessionReplaced(again.error);
  return isRefused ? { error: { status: 403 } } : again;
}
