import { createSlice, isAnyOf } from '@reduxjs/toolkit';
import { useSelector } from 'react-redux';
import { profileApi } from '../api/profileApi';
import { quizApi } from '../api/quizApi';

const { saveAttemptsBatch, submitWeeklyTest } = quizApi.endpoints;
const savesTest = isAnyOf(
  profileApi.endpoints.saveTestHistory.matchFulfilled,
  submitWeeklyTest.matchFulfilled,
);

const savedAnswers = createSlice({
  name: 'savedAnswers',
  initialState: 0,
  reducers: {
    /** What had waited for a connection has arrived. */
    waitingAnswersSaved: (count) => count + 1,
  },
  extraReducers: (builder) =>
    builder
      .addMatcher(savesTest, (count) => count + 1)
      .addMatcher(saveAttemptsBatch.matchFulfilled, (count, { meta }) =>
        // A batch can hold nothing but bookmarks.
        meta.arg.originalArgs.attempts?.length ? count + 1 : count,
      ),
});

export const savedAnswersReducer = savedAnswers.reducer;
export const { waitingAnswersSaved } = savedAnswers.actions;

/** Another number whenever answers or a test were saved: the service's figures then say more. */
export const useSavedAnswers = (): number =>
  useSelector((state: { savedAnswers: number }) => state.savedAnswers);
