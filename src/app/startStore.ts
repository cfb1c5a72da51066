import type { BaseQueryApi } from '@reduxjs/toolkit/query';
import { authApi } from '../api/authApi';
import { isResultPath, sendWaitingResult } from '../api/challengeResults';
import { noteRefused } from '../api/gameResults';
import { startNoteSending } from '../api/noteSending';
import { sendNoteTexts } from '../api/noteTexts';
import { SAVE_TEST } from '../api/profileApi';
import { SAVE_ATTEMPTS } from '../api/questionsApi';
import { SAVE_GAME_PROGRESS } from '../api/arenaApi';
import type { ArenaProgressUpdate, ArenaResult } from '../api/shapes/arena';
import { COMPLETE_REVISION, sendWaitingRevision } from '../api/revisionScheduleApi';
import { sayRefused } from '../api/sayIfRefused';
import type { AttemptsBatch } from '../api/shapes/quiz';
import type { RevisionDone, StudyMark } from '../api/shapes/study';
import { sendWaitingTick, studyProgressApi, TOGGLE_TICK } from '../api/studyProgressApi';
import { afterPaint } from '../core/afterPaint';
import { examDataName } from '../core/examScope';
import { tryStore } from '../core/kv';
import { onForeground } from '../core/onForeground';
import { initConnectivity } from '../core/offline/connectivity';
import { queueOnReturn, queueUnsent } from '../core/offline/unsentWrites';
import {
  isCurrent,
  registerOnReplaySettled,
  registerReplayExecutor,
  replayQueue,
  type OfflineQueueEntry,
} from '../core/offline/writeQueue';
import { ASK_ANEW, type TagType } from '../core/requests/baseApi';
import { baseQuery } from '../core/requests/baseQuery';
import { isFinalRefusal, isRetryableTransportError } from '../core/requests/describeRequest';
import { errorBody, isSessionReplaced } from '../core/requests/errorSentence';
import { setEtagOwner } from '../core/requests/etagCache';
import { expectToken } from '../core/requests/firstToken';
import { setSnapshotOwner } from '../core/requests/querySnapshots';
import { ABORTED, baseQueryWithReauth } from '../core/requests/reauth';
import type { ApiError, ApiRequest } from '../core/requests/types';
import { userId } from '../core/session/authSlice';
import { heldUserId } from '../core/session/session';
import { sendWaitingProgress } from '../features/play/arena/waitingProgress';
import { waitingAnswersSaved } from '../api/savedAnswers';
import { forgetSaved, sendWaitingBatch } from '../questions/waitingBatch';
import { hydrateQuerySnapshots, refreshTags } from './restoredAnswers';
import type { AppStore } from './store';

/** What waiting writes change once the service has them. */
const PROGRESS_TAGS: TagType[] = [
  'StudyProgress',
  'Bookmarks',
  'RevisionSchedule',
  'DueReview',
  'PowerCheck',
  'QuestionCounts',
  'Stats',
  'UserStats',
  'DailyProgress',
  'Categories',
  'DailyUpdates',
  'TestHistory',
  'WeeklyTest',
  'WeeklyTestProgress',
  'GameProgress',
  'ArenaChallenge',
  'DailyQuizPeriods',
  'BrainProgress',
];

const FOREGROUND_TAGS: TagType[] = ['Categories', 'DailyUpdates', 'QuestionCounts'];
const FOREGROUND_PAUSE_MS = 300_000;

function restoreAnswers(store: AppStore) {
  const { user } = store.getState().auth;
  setSnapshotOwner(userId(user));
  setEtagOwner(userId(user));
  if (!user || !hydrateQuerySnapshots(store)) return;
  afterPaint(() => {
    const dataName = examDataName(store.getState().auth.user);
    void store.dispatch(authApi.endpoints.getCategories.initiate(dataName, ASK_ANEW));
  });
}

/** A replayed write gets headers and token refresh, but is neither queued again nor reported. */
function replayContext({ getState, dispatch }: AppStore): BaseQueryApi {
  return {
    signal: new AbortController().signal,
    abort: () => {},
    getState,
    dispatch,
    extra: undefined,
    endpoint: 'offlineReplay',
    type: 'mutation',
  };
}

/** Sends a waiting write. Only an ended session lets it wait on after a 401: it holds up all others. */
async function sendWaiting(store: AppStore, entry: OfflineQueueEntry) {
  const { url, method, body, userId } = entry;
  // Somebody else may have signed in between two requests of one write.
  const ask = async (request: ApiRequest) =>
    isCurrent(entry) ? baseQueryWithReauth(request, replayContext(store), {}) : { error: ABORTED };
  function send() {
    if (url === TOGGLE_TICK) return sendWaitingTick(body as StudyMark, ask);
    if (url === COMPLETE_REVISION) return sendWaitingRevision(body as RevisionDone, ask);
    if (url === SAVE_GAME_PROGRESS) return sendWaitingProgress(body as ArenaProgressUpdate, ask);
    if (isResultPath(url)) return sendWaitingResult(url, body as ArenaResult, ask);
    return url === SAVE_ATTEMPTS
      ? sendWaitingBatch(body as AttemptsBatch, store.getState().bookmarkMarks, ask)
      : ask({ url, method, body });
  }
  const result = await send();
  if (result.error?.status !== 401) return result;
  const { getCurrentUser } = authApi.endpoints;
  const { isSuccess } = await store.dispatch(getCurrentUser.initiate(undefined, ASK_ANEW));
  if (!isSuccess || heldUserId() !== userId) return result;
  // That answer may have brought the token that was missing.
  const again = await send();
  const isRefused = again.error?.status === 401 && !isSessionReplaced(again.error);
  return isRefused ? { error: { status: 403 } } : again;
}

/** What was answered or played can't be done again; unlike a flip it may come late. */
function partToKeep({ url, body }: OfflineQueueEntry): unknown {
  if (url === SAVE_ATTEMPTS) {
    const { attempts } = body as AttemptsBatch;
    return attempts?.length ? { attempts, bookmarkOps: [] } : null;
  }
  return url.startsWith('/quiz/') || url === SAVE_TEST ? body : null;
}

/** What the phone has shown as done, although it now won't be. */
function sayTakenBack({ url, body }: OfflineQueueEntry, error: ApiError) {
  if (url !== TOGGLE_TICK && url !== COMPLETE_REVISION) return noteRefused(url, error);
  const { subTopic, topic, mainTopic } = body as Partial<StudyMark>;
  const data = errorBody(error, { url, isRead: false }, 'online');
  sayRefused(subTopic || topic || mainTopic, { ...error, data });
}

async function replay(store: AppStore, entry: OfflineQueueEntry) {
  const result = await sendWaiting(store, entry);
  const { error } = result;
  // The queue keeps these itself.
  if (!error || error.status === 401 || isRetryableTransportError(error)) return result;
  const { userId, dataName, url } = entry;
  // One that has stumbled or is busy has not refused.
  const body = isFinalRefusal(error) ? null : partToKeep(entry);
  if (body) queueOnReturn({ userId, dataName, url, body });
  else sayTakenBack(entry, error);
  return result;
}

function refreshOnReturn(store: AppStore) {
  let refreshedAt = Date.now();
  onForeground(() => {
    const now = Date.now();
    if (Math.abs(now - refreshedAt) < FOREGROUND_PAUSE_MS) return;
    refreshedAt = now;
    refreshTags(store, FOREGROUND_TAGS);
  });
}

/** Long before the first screen needs a token: the answer about a known user brings one. */
function askForToken(store: AppStore) {
  if (!heldUserId()) return;
  expectToken(store.dispatch(authApi.endpoints.getCurrentUser.initiate(undefined, ASK_ANEW)));
}

/** What the store does for the whole run, begun before the first screen is drawn. */
export function startStore(store: AppStore): void {
  askForToken(store);
  tryStore(() => restoreAnswers(store));
  registerReplayExecutor((entry) => replay(store, entry));
  registerOnReplaySettled((handled) => {
    forgetSaved();
    refreshTags(store, PROGRESS_TAGS);
    if (!handled) return;
    // The phone's own copy, used offline, must learn of the ticks even when no screen shows them.
    const { getStudyProgress } = studyProgressApi.endpoints;
    void store.dispatch(getStudyProgress.initiate(undefined, ASK_ANEW));
    store.dispatch(waitingAnswersSaved());
  });
  refreshOnReturn(store);
  startNoteSending(
    (request) => baseQuery(request, replayContext(store), {}),
    () => refreshTags(store, ['Notes']),
  );
  afterPaint(sendNoteTexts);
  initConnectivity();
  tryStore(queueUnsent);
  void replayQueue();
}
