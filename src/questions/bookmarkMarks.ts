import {
  createSlice,
  type PayloadAction,
  type ThunkAction,
  type UnknownAction,
} from '@reduxjs/toolkit';
import { kv, tryStore } from '../core/kv';
import { baseApi } from '../core/requests/baseApi';

const BOOKMARK_MARKS_KEY = 'pl-bookmark-marks-v1';
/** For as long does a restart bring an open deck back as it was loaded. */
const LIFETIME_MS = 7 * 24 * 60 * 60 * 1000;

interface Mark {
  isBookmarked: boolean;
  markedAt: number;
}

/**
 * How this phone last left the bookmarks of questions, by question. A deck that was loaded before,
 * or is open beneath, doesn't know of them, and the service only flips: without these marks, saving
 * a saved question would remove it.
 */
export type BookmarkMarks = Record<string, Mark>;

function keptMarks(): BookmarkMarks {
  const marks = tryStore(() => kv.getJSON<BookmarkMarks>(BOOKMARK_MARKS_KEY)) ?? {};
  const isRecent = ({ markedAt }: Mark) => Date.now() - markedAt < LIFETIME_MS;
  return Object.fromEntries(Object.entries(marks).filter(([, mark]) => isRecent(mark)));
}

const slice = createSlice({
  name: 'bookmarkMarks',
  initialState: keptMarks,
  reducers: {
    marked(marks, { payload }: PayloadAction<Mark & { questionId: string }>) {
      const { questionId, ...mark } = payload;
      marks[questionId] = mark;
    },
  },
  // With another user or exam, all decks are loaded anew.
  extraReducers: (build) => build.addCase(baseApi.util.resetApiState, () => ({})),
});

export const bookmarkMarksReducer = slice.reducer;

export const markBookmark =
  (
    questionId: string,
    isBookmarked: boolean,
  ): ThunkAction<void, { bookmarkMarks: BookmarkMarks }, unknown, UnknownAction> =>
  (dispatch, getState) => {
    dispatch(slice.actions.marked({ questionId, isBookmarked, markedAt: Date.now() }));
    kv.setJSON(BOOKMARK_MARKS_KEY, getState().bookmarkMarks);
  };
