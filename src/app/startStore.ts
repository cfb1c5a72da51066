import { authApi } from '../api/authApi';
import { startNoteSending } from '../api/noteSending';
import { sendNoteTexts } from '../api/noteTexts';
import { learnExam } from '../api/otherExam';
import { SAVE_ATTEMPTS } from '../api/questionsApi';
import { COMPLETE_REVISION, readForReminders, showRevisionAgain } from '../api/revisionScheduleApi';
import { flipsSaved, queuedAnswersSaved } from '../api/savedAnswers';
import type { AttemptsBatch } from '../api/shapes/quiz';
import type { RevisionDone } from '../api/shapes/study';
import { studyProgressApi } from '../api/studyProgressApi';
import { afterPaint } from '../core/afterPaint';
import { examDataName } from '../core/examScope';
import { recordsOf } from '../core/fields';
import { tryStore } from '../core/kv';
import { initConnectivity } from '../core/offline/connectivity';
import type { OfflineQueueEntry } from '../core/offline/queueStore';
import { askAboutRefused, reportRolledBack } from '../core/offline/refusedWrites';
import { queueUnsent } from '../core/offline/unsentWrites';
import {
  registerOnRefused,
  registerOnReplaySettled,
  registerReplayExecutor,
  replayQueue,
} from '../core/offline/writeQueue';
import { FORCE_REFETCH, type TagType } from '../core/requests/baseApi';
import { baseQuery } from '../core/requests/baseQuery';
import { setEtagOwner } from '../core/requests/etagCache';
import { setSnapshotOwner } from '../core/requests/querySnapshots';
import { userId } from '../core/session/authSlice';
import { currentUserId } from '../core/session/session';
import { setMarks } from '../questions/bookmarkMarks';
import { clearSavedCache } from '../questions/queuedBatch';
import { followOtherTabs } from './followOtherTabs';
import { hydrateQuerySnapshots, refreshTags } from './restoredAnswers';
import { replayContext, sendQueuedWrite } from './sendQueuedWrite';
import type { AppStore } from './store';

/** The cached data that queued writes change once the service has them. */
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
    void store.dispatch(authApi.endpoints.getCategories.initiate(dataName, FORCE_REFETCH));
  });
}

/** Rolls back what the phone has already shown as done, for a queued write that the service refuses. */
function rollBack(store: AppStore, { url, body }: OfflineQueueEntry) {
  if (url === COMPLETE_REVISION) showRevisionAgain(body as RevisionDone);
  if (url !== SAVE_ATTEMPTS) return;
  for (const { questionId, isSaved, isUnsure } of recordsOf((body as AttemptsBatch).bookmarkOps)) {
    const mark = { isBookmarked: !isSaved, isUnsure, markedAt: Date.now() };
    store.dispatch(setMarks({ [questionId]: mark }));
  }
  // The lists of saved items have already dropped what was unsaved.
  store.dispatch(flipsSaved());
}

/** Runs after each run of the write queue, and after the user has discarded refused writes. */
function refreshAfterReplay(
  store: AppStore,
  handled: number,
  rolledBack: OfflineQueueEntry[] = [],
) {
  clearSavedCache();
  for (const one of rolledBack) rollBack(store, one);
  reportRolledBack(rolledBack);
  // Must come before the refetches: answers requested earlier than this count as stale.
  if (handled) store.dispatch(queuedAnswersSaved());
  refreshTags(store, PROGRESS_TAGS);
  if (!handled) return;
  // The copy of the ticks that is used offline must be updated even when no screen shows them.
  const { getStudyProgress } = studyProgressApi.endpoints;
  void store.dispatch(getStudyProgress.initiate(undefined, FORCE_REFETCH));
  readForReminders(store.dispatch);
}

/** Starts everything that runs as long as the app does, before the first screen renders. */
export function startStore(store: AppStore): void {
  // Started first because its answer brings the token, which the first screen will need.
  if (currentUserId()) void learnExam(store.dispatch);
  // Restored lists show what is queued: a chapter that seems open would be ticked again, and so unticked.
  tryStore(queueUnsent);
  tryStore(() => restoreAnswers(store));
  registerReplayExecutor((entry) => sendQueuedWrite(store, entry));
  registerOnReplaySettled((handled, rolledBack) => refreshAfterReplay(store, handled, rolledBack));
  registerOnRefused((refusesAll) =>
    askAboutRefused(refusesAll, () => refreshAfterReplay(store, 0)),
  );
  startNoteSending(
    (request) => baseQuery(request, replayContext(store), {}),
    () => refreshTags(store, ['Notes']),
  );
  afterPaint(sendNoteTexts);
  initConnectivity();
  followOtherTabs(store);
  void replayQueue();
}
