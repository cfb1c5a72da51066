import { createSlice, isAnyOf } from '@reduxjs/toolkit';
import { useSelector } from 'react-redux';
import { profileApi } from '../api/profileApi';
import { quizApi } from '../api/quizApi';

const { saveAttemptsBatch, submitWeeklyTest } = quizApi.endpoints;
const savesTest = isAnyOf(
  profileApi.endpoints.saveTestHistory.matchFulfilled,
  submitWeeklyTest.matchFulfilled,
);

/** How often something has reached the service. */
const savedAnswers = createSlice({
  name: 'savedAnswers',
  initialState: { answers: 0, flips: 0 },
  reducers: {
    /** What had waited for a connection has arrived. */
    waitingAnswersSaved: ({ answers, flips }) => ({ answers: answers + 1, flips: flips + 1 }),
    /** Of a deck: lists take out themselves what is removed in them. */
    flipsSaved: (counts) => void counts.flips++,
  },
  extraReducers: (builder) =>
    builder
      .addMatcher(savesTest, (counts) => void counts.answers++)
      .addMatcher(saveAttemptsBatch.matchFulfilled, (counts, { meta }) => {
        // A batch can hold nothing but bookmarks.
        if (meta.arg.originalArgs.attempts?.length) counts.answers++;
      }),
});

type WithSaved = { savedAnswers: ReturnType<typeof savedAnswers.getInitialState> };

export const savedAnswersReducer = savedAnswers.reducer;
export const { waitingAnswersSaved, flipsSaved } = savedAnswers.actions;

/** Another number whenever answers or a test were saved: the service's figures then say more. */
export const useSavedAnswers = (): number =>
  useSelector((state: WithSaved) => state.savedAnswers.answers);

/** Another number whenever bookmark flips have arrived: lists of saved items then hold more. */
export const useSavedFlips = (): number =>
  useSelector((state: WithSaved) => state.savedAnswers.flips);
