import { createSlice, type ThunkAction, type UnknownAction } from '@reduxjs/toolkit';
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { blockBookmarkApi, blockBookmarkKey } from '../../api/blockBookmarkApi';
import type { BlockBookmarkToggle } from '../../api/shapes/feed';
import { listOf } from '../../core/fields';
import { baseApi } from '../../core/requests/baseApi';
import { useRetry } from '../../core/requests/useRetry';
import { useThunkDispatch } from '../../core/requests/useThunkDispatch';
import { userId } from '../../core/session/authSlice';
import { useCurrentUser } from '../../core/session/useCurrentUser';
import { useStable } from '../../core/useStable';

const { getBlockBookmarkStatus, toggleBlockBookmark } = blockBookmarkApi.endpoints;

/** The user can save boxes on another device, too. */
const FRESH_MS = 10 * 60 * 1000;

interface SubTopic {
  /** The ids of its saved boxes; null until they have been loaded once. */
  saved: string[] | null;
  /** 0 when the service may know better. */
  loadedAt: number;
  /** The request that is asking for them. */
  request?: string;
}

interface Boxes {
  subTopics: Record<string, SubTopic>;
  /** What taps have asked for and the service hasn't done yet, by box. */
  wishes: Record<string, boolean>;
}
type WithBoxes = { savedBoxes: Boxes };
type Thunk<Result> = ThunkAction<Result, WithBoxes, unknown, UnknownAction>;

const idOf = ({ kind, subTopicId, blockIndex }: BlockBookmarkToggle) =>
  blockBookmarkKey(kind, subTopicId, blockIndex);

const slice = createSlice({
  name: 'savedBoxes',
  initialState: (): Boxes => ({ subTopics: {}, wishes: {} }),
  reducers: {
    wished: ({ wishes }, { payload }: { payload: { id: string; isSaved: boolean } }) => {
      wishes[payload.id] = payload.isSaved;
    },
    settled: ({ wishes }, { payload: id }: { payload: string }) => {
      delete wishes[id];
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
      // Whichever screen has flipped it.
      .addMatcher(toggleBlockBookmark.matchFulfilled, ({ subTopics }, { meta }) => {
        const box = meta.arg.originalArgs;
        const subTopic = subTopics[box.subTopicId];
        if (!subTopic) return;
        // An answer on its way may not know of it.
        delete subTopic.request;
        const { saved } = subTopic;
        const id = idOf(box);
        if (!saved) delete subTopics[box.subTopicId];
        else
          subTopic.saved = saved.includes(id) ? saved.filter((one) => one !== id) : [...saved, id];
      })
      .addMatcher(toggleBlockBookmark.matchRejected, ({ subTopics }, { meta }) => {
        // The service may have done it before the connection broke.
        const subTopic = subTopics[meta.arg.originalArgs.subTopicId];
        if (subTopic) subTopic.loadedAt = 0;
      }),
});

export const savedBoxesReducer = slice.reducer;

const isFresh = (subTopic: SubTopic | undefined) =>
  subTopic !== undefined && Date.now() - subTopic.loadedAt < FRESH_MS;

/** Asks in one request for all that isn't known or on its way. */
const load =
  (subTopicIds: string[]): Thunk<Promise<unknown>> =>
  async (dispatch, getState) => {
    const { subTopics } = getState().savedBoxes;
    const due = [...new Set(subTopicIds)].filter(
      (id) => !subTopics[id]?.request && !isFresh(subTopics[id]),
    );
    if (!due.length) return;
    const items = due.map((subTopicId) => ({ subTopicId }));
    await dispatch(getBlockBookmarkStatus.initiate(items, { track: false }));
  };

/** Flips a box until it stands as the last tap wished. */
const settle =
  (box: BlockBookmarkToggle): Thunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const id = idOf(box);
    const { subTopicId } = box;
    const request = getState().savedBoxes.subTopics[subTopicId]?.request;
    await (request
      ? dispatch(
          baseApi.util.getRunningMutationThunk(getBlockBookmarkStatus.name as never, request),
        )
      : dispatch(load([subTopicId])));
    if (!isFresh(getState().savedBoxes.subTopics[subTopicId])) return false;

    for (;;) {
      const { subTopics, wishes } = getState().savedBoxes;
      const saved = subTopics[subTopicId]?.saved;
      const isSaved = wishes[id];
      // Another user or exam has begun.
      if (!saved || isSaved === undefined) return false;
      if (saved.includes(id) === isSaved) return true;
      const flip = { ...box, isSaved };
      const { error } = await dispatch(toggleBlockBookmark.initiate(flip, { track: false }));
      if (error) return false;
    }
  };

const isSavedIn = ({ subTopics, wishes }: Boxes, id: string): boolean | undefined =>
  wishes[id] ?? subTopics[id.split(':')[1] ?? '']?.saved?.includes(id);

const underWay = new Map<string, Promise<boolean>>();

const wish =
  (box: BlockBookmarkToggle, isSaved: boolean): Thunk<Promise<boolean>> =>
  (dispatch) => {
    const id = idOf(box);
    dispatch(slice.actions.wished({ id, isSaved }));
    let settling = underWay.get(id);
    if (!settling) {
      settling = dispatch(settle(box)).finally(() => {
        underWay.delete(id);
        dispatch(slice.actions.settled(id));
      });
      underWay.set(id, settling);
    }
    return settling;
  };

const toggle =
  (box: BlockBookmarkToggle): Thunk<Promise<boolean>> =>
  (dispatch, getState) =>
    dispatch(wish(box, !isSavedIn(getState().savedBoxes, idOf(box))));

export interface SavedBoxes {
  /** By kind, subtopic and index, joined by ":". Undefined while it isn't known. */
  isSaved: (id: string) => boolean | undefined;
  /** Shows at once; false when the service has refused and the box stands as before. */
  toggle: (box: BlockBookmarkToggle) => Promise<boolean>;
  /** The same for a box that is shown as saved, whatever is known of it here. */
  remove: (box: BlockBookmarkToggle) => Promise<boolean>;
}

/** Which boxes of these subtopics the user has saved. */
export function useSavedBoxes(subTopicIds: string[]): SavedBoxes {
  const dispatch = useThunkDispatch<WithBoxes>();
  const user = userId(useCurrentUser());
  const boxes = useSelector((state: WithBoxes) => state.savedBoxes);

  const wanted = subTopicIds.join();
  const isForgotten = subTopicIds.some((id) => !boxes.subTopics[id]);
  // What has failed is asked for again with the next subtopic, screen or tap, never by itself.
  useEffect(() => {
    if (user && wanted) void dispatch(load(wanted.split(',')));
  }, [user, wanted, isForgotten, dispatch]);
  // Unless a box that was shown may have been flipped since.
  const isInDoubt = subTopicIds.some((id) => {
    const { saved, loadedAt, request } = boxes.subTopics[id] ?? {};
    return saved && !loadedAt && !request;
  });
  const { refetch } = useStable({ refetch: () => dispatch(load(subTopicIds)) });
  useRetry({ isError: isInDoubt, refetch });

  return {
    isSaved: (id) => isSavedIn(boxes, id),
    toggle: (box) => (user ? dispatch(toggle(box)) : Promise.resolve(false)),
    remove: (box) => (user ? dispatch(wish(box, false)) : Promise.resolve(false)),
  };
}
