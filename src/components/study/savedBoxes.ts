import { createSlice } from '@reduxjs/toolkit';
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { blockBookmarkApi, blockBookmarkKey } from '../../api/blockBookmarkApi';
import { sayRefused } from '../../api/sayIfRefused';
import type { BlockBookmarkToggle } from '../../api/shapes/feed';
import { listOf } from '../../core/fields';
import { baseApi } from '../../core/requests/baseApi';
import { asChangeFailure } from '../../core/requests/asChangeFailure';
import { isInDoubt, wasAborted } from '../../core/requests/failureMessage';
import type { Outcome } from '../../core/requests/outcome';
import { useRetry } from '../../core/requests/useRetry';
import { useThunkDispatch, type AppThunk } from '../../core/requests/useThunkDispatch';
import { useCurrentUserId } from '../../core/session/useCurrentUser';
import { useStableCallbacks } from '../../core/useStableCallbacks';

const { getBlockBookmarkStatus, toggleBlockBookmark } = blockBookmarkApi.endpoints;

/** The user can save boxes on another device, too. */
const FRESH_MS = 10 * 60 * 1000;

interface SubTopic {
  /** The ids of the subtopic's saved boxes; null until they are loaded. */
  saved: string[] | null;
  /** 0 if they were never loaded, or if a failed flip may have changed them all the same. */
  loadedAt: number;
  /** The id of the request in flight that loads them. */
  request?: string;
}

interface Boxes {
  subTopics: Record<string, SubTopic>;
  /** By box, the state that the last tap wanted, until the service has it. */
  wanted: Record<string, boolean>;
}
type WithBoxes = { savedBoxes: Boxes };
type Thunk<Result> = AppThunk<Result, WithBoxes>;

const idOf = ({ kind, subTopicId, blockIndex }: BlockBookmarkToggle) =>
  blockBookmarkKey(kind, subTopicId, blockIndex);

const slice = createSlice({
  name: 'savedBoxes',
  initialState: (): Boxes => ({ subTopics: {}, wanted: {} }),
  reducers: {
    tapped: ({ wanted }, { payload }: { payload: { id: string; isSaved: boolean } }) => {
      wanted[payload.id] = payload.isSaved;
    },
    settled: ({ wanted }, { payload: id }: { payload: string }) => {
      delete wanted[id];
    },
  },
  extraReducers: (build) =>
    build
      .addCase(baseApi.util.resetApiState, () => slice.getInitialState())
      .addMatcher(getBlockBookmarkStatus.matchPending, ({ subTopics }, { meta }) => {
        for (const { subTopicId } of meta.arg.originalArgs) {
          subTopics[subTopicId] ??= { saved: null, loadedAt: 0 };
          subTopics[subTopicId].request = meta.requestId;
        }
      })
      .addMatcher(getBlockBookmarkStatus.matchFulfilled, ({ subTopics }, { payload, meta }) => {
        for (const { subTopicId } of meta.arg.originalArgs) {
          if (subTopics[subTopicId]?.request !== meta.requestId) continue;
          subTopics[subTopicId] = {
            saved: listOf(payload.saved).filter((id) => id.includes(`:${subTopicId}:`)),
            loadedAt: meta.fulfilledTimeStamp,
          };
        }
      })
      .addMatcher(getBlockBookmarkStatus.matchRejected, ({ subTopics }, { meta }) => {
        for (const { subTopicId } of meta.arg.originalArgs) {
          const subTopic = subTopics[subTopicId];
          if (subTopic?.request === meta.requestId) delete subTopic.request;
        }
      })
      // Any screen may have flipped the box.
      .addMatcher(toggleBlockBookmark.matchFulfilled, ({ subTopics }, { meta }) => {
        const box = meta.arg.originalArgs;
        const subTopic = subTopics[box.subTopicId];
        if (!subTopic) return;
        // A status in flight may be from before the flip.
        delete subTopic.request;
        const { saved } = subTopic;
        const id = idOf(box);
        const others = saved?.filter((one) => one !== id);
        if (!others) delete subTopics[box.subTopicId];
        else subTopic.saved = box.isSaved ? [...others, id] : others;
      })
      .addMatcher(toggleBlockBookmark.matchRejected, ({ subTopics }, { meta }) => {
        // The flip may have arrived although no answer came.
        const subTopic = subTopics[meta.arg.originalArgs.subTopicId];
        if (subTopic) subTopic.loadedAt = 0;
      }),
});

export const savedBoxesReducer = slice.reducer;

const isFresh = (subTopic: SubTopic | undefined) =>
  subTopic !== undefined && Date.now() - subTopic.loadedAt < FRESH_MS;

/** Loads all subtopics that are neither fresh nor in flight, in one request. */
const load =
  (subTopicIds: string[]): Thunk<Promise<Outcome>> =>
  async (dispatch, getState) => {
    const { subTopics } = getState().savedBoxes;
    const due = [...new Set(subTopicIds)].filter(
      (id) => !subTopics[id]?.request && !isFresh(subTopics[id]),
    );
    if (!due.length) return {};
    const items = due.map((subTopicId) => ({ subTopicId }));
    return dispatch(getBlockBookmarkStatus.initiate(items, { track: false }));
  };

/** Says why a tap is taken back. */
function sayFailed(error: Outcome['error']) {
  if (error && !wasAborted(error)) sayRefused(undefined, error);
}

/** Flips a box until it is as the last tap wanted. Further taps may come during each flip. */
const settle =
  (box: BlockBookmarkToggle): Thunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const id = idOf(box);
    const { subTopicId } = box;
    const request = getState().savedBoxes.subTopics[subTopicId]?.request;
    const status = await (request
      ? dispatch(
          baseApi.util.getRunningMutationThunk(getBlockBookmarkStatus.name as never, request),
        )
      : dispatch(load([subTopicId])));
    if (!isFresh(getState().savedBoxes.subTopics[subTopicId])) {
      sayFailed(status?.error && asChangeFailure(status.error));
      return false;
    }

    for (;;) {
      const { subTopics, wanted } = getState().savedBoxes;
      const saved = subTopics[subTopicId]?.saved;
      const isSaved = wanted[id];
      // A change of user or exam has emptied the store.
      if (!saved || isSaved === undefined) return false;
      if (saved.includes(id) === isSaved) return true;
      const flip = { ...box, isSaved };
      const { error } = await dispatch(toggleBlockBookmark.initiate(flip, { track: false }));
      if (error) {
        // A refused flip leaves the box as it was: that is no failure if a later tap wants it so.
        if (isInDoubt(error) || getState().savedBoxes.wanted[id] === isSaved) sayFailed(error);
        return false;
      }
    }
  };

const isSavedIn = ({ subTopics, wanted }: Boxes, id: string): boolean | undefined =>
  wanted[id] ?? subTopics[id.split(':')[1] ?? '']?.saved?.includes(id);

const settlingByBox = new Map<string, Promise<boolean>>();

const setSaved =
  (box: BlockBookmarkToggle, isSaved: boolean): Thunk<Promise<boolean>> =>
  (dispatch) => {
    const id = idOf(box);
    dispatch(slice.actions.tapped({ id, isSaved }));
    let settling = settlingByBox.get(id);
    if (!settling) {
      settling = dispatch(settle(box)).finally(() => {
        settlingByBox.delete(id);
        dispatch(slice.actions.settled(id));
      });
      settlingByBox.set(id, settling);
    }
    return settling;
  };

const toggle =
  (box: BlockBookmarkToggle): Thunk<Promise<boolean>> =>
  (dispatch, getState) =>
    dispatch(setSaved(box, !isSavedIn(getState().savedBoxes, idOf(box))));

interface SavedBoxes {
  /** For an id from `blockBookmarkKey`. Undefined while unknown. */
  isSaved: (id: string) => boolean | undefined;
  /** Shows the new state at once. Gives false if the flip failed and the box is as before. */
  toggle: (box: BlockBookmarkToggle) => Promise<boolean>;
  /** Removes a box that a list shows as saved, even if its state isn't loaded. */
  remove: (box: BlockBookmarkToggle) => Promise<boolean>;
}

/** Which boxes of these subtopics the user has saved. */
export function useSavedBoxes(subTopicIds: string[]): SavedBoxes {
  const dispatch = useThunkDispatch<WithBoxes>();
  const user = useCurrentUserId();
  const boxes = useSelector((state: WithBoxes) => state.savedBoxes);

  const joinedIds = subTopicIds.join();
  const isUnknown = subTopicIds.some((id) => !boxes.subTopics[id]);
  // A failed load isn't retried by itself, only with the next subtopic, screen or tap.
  useEffect(() => {
    if (user && joinedIds) void dispatch(load(joinedIds.split(',')));
  }, [user, joinedIds, isUnknown, dispatch]);
  // After a failed flip, a box on the screen may be shown wrongly: its subtopic is reloaded until that succeeds.
  const isInDoubt = subTopicIds.some((id) => {
    const { saved, loadedAt, request } = boxes.subTopics[id] ?? {};
    return saved && !loadedAt && !request;
  });
  const { refetch } = useStableCallbacks({ refetch: () => dispatch(load(subTopicIds)) });
  useRetry({ isError: isInDoubt, refetch });

  return {
    isSaved: (id) => isSavedIn(boxes, id),
    toggle: (box) => (user ? dispatch(toggle(box)) : Promise.resolve(false)),
    remove: (box) => (user ? dispatch(setSaved(box, false)) : Promise.resolve(false)),
  };
}
