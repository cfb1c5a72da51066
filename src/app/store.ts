import { combineReducers, configureStore, type Middleware } from '@reduxjs/toolkit';
import { keepOptimisticUpdates } from '../api/optimistic';
import { noteReviews } from '../api/reviewsOfDay';
import { savedBoxesReducer } from '../components/study/savedBoxes';
import { tryStore } from '../core/kv';
import { onOnlineChange } from '../core/offline/connectivity';
import { onBackground, onForeground } from '../core/onForeground';
import { baseApi, isQueryAnswer } from '../core/requests/baseApi';
import { sendWaitingChanges } from '../core/requests/changeQueue';
import { isSnapshotEndpoint, saveQuerySnapshot } from '../core/requests/querySnapshots';
import { retryFailed } from '../core/requests/retryFailed';
import { authReducer, userId } from '../core/session/authSlice';
import { attachSession } from '../core/session/session';
import { audioReducer } from '../overlays/narration/audioSlice';
import { bookmarkMarksReducer } from '../questions/bookmarkMarks';
import { followBookmarks } from '../questions/followBookmarks';
import { savedAnswersReducer } from '../api/savedAnswers';
import { followCurrentUser } from './currentUser';
import { sessionEffects } from './sessionEffects';

const reducer = combineReducers({
  [baseApi.reducerPath]: baseApi.reducer,
  auth: authReducer,
  audio: audioReducer,
  bookmarkMarks: bookmarkMarksReducer,
  savedBoxes: savedBoxesReducer,
  savedAnswers: savedAnswersReducer,
});

export type AppState = ReturnType<typeof reducer>;

/** Keeps the answers that the first screens show, for the next start. */
const snapshotWriter: Middleware<object, AppState> =
  ({ getState }) =>
  (next) =>
  (action) => {
    const result = next(action);
    if (!isQueryAnswer(action) || !isSnapshotEndpoint(action.meta.arg.endpointName)) return result;
    const { requestId, arg, baseQueryMeta } = action.meta;
    // Saved again, an old answer would look fresh.
    if (baseQueryMeta?.fromOfflineCache) return result;
    const { auth, baseApi: cache } = getState();
    const entry = cache.queries[arg.queryCacheKey];
    // An answer that arrives after a change of user or exam is no longer in the cache, and must not be saved.
    if (entry?.requestId === requestId && baseQueryMeta?.sentUnder === userId(auth.user)) {
      const { endpointName, originalArgs, queryCacheKey } = arg;
      tryStore(() => saveQuerySnapshot(endpointName, originalArgs, entry.data, queryCacheKey));
    }
    return result;
  };

export function createStore() {
  const store = configureStore({
    reducer,
    middleware: (defaults) =>
      // Switched off, as these checks would go through whole decks of questions at every tap.
      defaults({ serializableCheck: false, immutableCheck: false }).concat(
        sessionEffects,
        followCurrentUser,
        noteReviews,
        keepOptimisticUpdates,
        baseApi.middleware,
        followBookmarks,
        retryFailed,
        snapshotWriter,
      ),
  });
  attachSession(() => store.getState().auth);
  // The request cache can only listen to window events, which a phone doesn't have.
  const { onFocus, onOnline } = baseApi.internalActions;
  onForeground(() => void store.dispatch(onFocus()));
  onBackground(sendWaitingChanges);
  onOnlineChange((online) => {
    // Deferred until the write queue has started: its run refetches most of the same data, which then isn't
    // requested twice.
    if (online) queueMicrotask(() => store.dispatch(onOnline()));
  });
  return store;
}

export type AppStore = ReturnType<typeof createStore>;

export const store = createStore();
