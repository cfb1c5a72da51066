import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { DAY_MS } from '../core/dates';
import { kv, tryStore } from '../core/kv';
import { baseApi } from '../core/requests/baseApi';
import type { AppThunk } from '../core/requests/useThunkDispatch';

const BOOKMARK_MARKS_KEY = 'pl-bookmark-marks-v1';
/** As long as decks are cached for offline use: a cached deck still has the bookmarks from before the flips. */
const LIFETIME_MS = 30 * DAY_MS;

interface Mark {
  isBookmarked: boolean;
  markedAt: number;
  /** No list had told the state before the flip, so the service is asked before a flip is sent. */
  isUnsure?: boolean;
}

/**
 * The state of each bookmark that was flipped on this phone, by question or flash card. A deck that was loaded
 * before still shows the old state, and the service only flips: without these marks, saving a saved question would
 * remove it. Later answers of the service correct the marks (followBookmarks.ts).
 */
export type BookmarkMarks = Record<string, Mark>;
export type WithMarks = { bookmarkMarks: BookmarkMarks };

/** Whether an item's bookmark was removed on this phone: the service may still list it. */
export const isUnsaved = ({ bookmarkMarks }: WithMarks, itemId: string): boolean =>
  bookmarkMarks[itemId]?.isBookmarked === false;

function storedMarks(): BookmarkMarks {
  const marks = tryStore(() => kv.getRecordMap<Mark>(BOOKMARK_MARKS_KEY)) ?? {};
  const isRecent = ({ markedAt }: Mark) => Date.now() - markedAt < LIFETIME_MS;
  return Object.fromEntries(Object.entries(marks).filter(([, mark]) => isRecent(mark)));
}

const slice = createSlice({
  name: 'bookmarkMarks',
  initialState: storedMarks,
  reducers: {
    marked: (marks, { payload }: PayloadAction<BookmarkMarks>) => ({ ...marks, ...payload }),
  },
  // After a change of user or exam, all decks are reloaded.
  extraReducers: (build) => build.addCase(baseApi.util.resetApiState, () => ({})),
});

export const bookmarkMarksReducer = slice.reducer;

export const setMarks =
  (marks: BookmarkMarks): AppThunk<void, WithMarks> =>
  (dispatch, getState) => {
    dispatch(slice.actions.marked(marks));
    kv.setJSON(BOOKMARK_MARKS_KEY, getState().bookmarkMarks);
  };

/** Notes a flip. Without an earlier mark, the bookmark was as its item had been loaded: `asLoaded`. */
export const flipMark =
  (itemId: string, asLoaded?: boolean): AppThunk<Mark, WithMarks> =>
  (dispatch, getState) => {
    const { isBookmarked, isUnsure } = getState().bookmarkMarks[itemId] ?? {
      isBookmarked: asLoaded ?? false,
      isUnsure: asLoaded === undefined,
    };
    const mark = { isBookmarked: !isBookmarked, isUnsure, markedAt: Date.now() };
    dispatch(setMarks({ [itemId]: mark }));
    return mark;
  };
