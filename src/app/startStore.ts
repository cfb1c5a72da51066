import { authApi } from '../api/authApi';
import { startNoteSending } from '../api/noteSending';
import { sendNoteTexts } from '../api/noteTexts';
import { learnExam } from '../api/otherExam';
import { SAVE_ATTEMPTS } from '../api/questionsApi';
import { COMPLETE_REVISION, showRevisionAgain } from '../api/revisionScheduleApi';
import { waitingAnswersSaved } from '../api/savedAnswers';
import type { AttemptsBatch } from '../api/shapes/quiz';
import type { RevisionDone } from '../api/shapes/study';
import { studyProgressApi } from '../api/studyProgressApi';
import { afterPaint } from '../core/afterPaint';
import { examDataName } from '../core/examScope';
import { recordsOf } from '../core/fields';
import { tryStore } from '../core/kv';
import { initConnectivity } from '../core/offline/connectivity';
import type { OfflineQueueEntry } from '../core/offline/queueStore';
import { askAboutRefused, tellTakenBack } from '../core/offline/refusedWrites';
import { queueUnsent } from '../core/offline/unsentWrites';
import {
  registerOnRefused,
  registerOnReplaySettled,
  registerReplayExecutor,
  replayQueue,
} from '../core/offline/writeQueue';
import { ASK_ANEW, type TagType } from '../core/requests/baseApi';
import { baseQuery } from '../core/requests/baseQuery';
import { setEtagOwner } from '../core/requests/etagCache';
import { setSnapshotOwner } from '../core/requests/querySnapshots';
import { userId } from '../core/session/authSlice';
import { currentUserId } from '../core/session/session';
import { flipMark } from '../questions/bookmarkMarks';
import { forgetSaved } from '../questions/waitingBatch';
import { hydrateQuerySnapshots, refreshTags } from './restoredAnswers';
import { replayContext, sendWaiting } from './sendWaiting';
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

/** What the phone has shown as done is shown as it is again. */
function showTakenBack(store: AppStore, { url, body }: OfflineQueueEntry) {
  if (url === COMPLETE_REVISION) showRevisionAgain(body as RevisionDone);
  if (url !== SAVE_ATTEMPTS) return;
  for (const { questionId } of recordsOf((body as AttemptsBatch).bookmarkOps)) {
    store.dispatch(flipMark(questionId));
  }
}

/** After a run of the queue, and when its owner has let go of what was in it. */
function noteSettled(store: AppStore, handled: number, takenBack: OfflineQueueEntry[] = []) {
  forgetSaved();
  for (const one of takenBack) showTakenBack(store, one);
  tellTakenBack(takenBack);
  // First: what was asked for before that is stale.
  if (handled) store.dispatch(waitingAnswersSaved());
  refreshTags(store, PROGRESS_TAGS);
  if (!handled) return;
  // The phone's own copy, used offline, must learn of the ticks even when no screen shows them.
  const { getStudyProgress } = studyProgressApi.endpoints;
  void store.dispatch(getStudyProgress.initiate(undefined, ASK_ANEW));
}

/** What the store does for the whole run, begun before the first screen is drawn. */
export function startStore(store: AppStore): void {
  // Long before the first screen needs a token: the answer brings one.
  if (currentUserId()) void learnExam(store.dispatch);
  tryStore(() => restoreAnswers(store));
  registerReplayExecutor((entry) => sendWaiting(store, entry));
  registerOnReplaySettled((handled, takenBack) => noteSettled(store, handled, takenBack));
  registerOnRefused((refusesAll) => askAboutRefused(refusesAll, () => noteSettled(store, 0)));
  startNoteSending(
    (request) => baseQuery(request, replayContext(store), {}),
    () => refreshTags(store, ['Notes']),
  );
  afterPaint(sendNoteTexts);
  initConnectivity();
  tryStore(queueUnsent);
  void replayQueue();
}
