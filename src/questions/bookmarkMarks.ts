import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { baseApi } from '../core/requests/baseApi';

/**
 * How this phone last left the bookmarks of questions, by question. A deck that was loaded before,
 * or is open beneath, doesn't know of them, and the service only flips: without these marks, saving
 * a saved question would remove it.
 */
export type BookmarkMarks = Record<string, boolean>;

const slice = createSlice({
  name: 'bookmarkMarks',
  initialState: {} as BookmarkMarks,
  reducers: {
    markBookmark(marks, { payload }: PayloadAction<{ questionId: string; isBookmarked: boolean }>) {
      marks[payload.questionId] = payload.isBookmarked;
    },
  },
  // With another user or exam, all decks are loaded anew.
  extraReducers: (build) => build.addCase(baseApi.util.resetApiState, () => ({})),
});

export const bookmarkMarksReducer = slice.reducer;
export const { markBookmark } = slice.actions;
