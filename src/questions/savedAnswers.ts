import { createSlice, isAnyOf, type PayloadAction } from '@reduxjs/toolkit';
import { useSelector } from 'react-redux';
import { profileApi } from '../api/profileApi';
import { quizApi } from '../api/quizApi';

const { saveAttemptsBatch, submitWeeklyTest } = quizApi.endpoints;
const savesTest = isAnyOf(
  profileApi.endpoints.saveTestHistory.matchFulfilled,
  submitWeeklyTest.matchFulfilled,
);

function noteAnswers(counts: { answers: number; at: number }, at: number): void {
  counts.answers++;
  counts.at = at;
}

/** How often something has reached the service, and when answers did so last. */
const savedAnswers = createSlice({
  name: 'savedAnswers',
  initialState: { answers: 0, flips: 0, at: 0 },
  reducers: {
    /** What had waited for a connection has arrived. */
    waitingAnswersSaved: {
      prepare: () => ({ payload: Date.now() }),
      reducer(counts, { payload: at }: PayloadAction<number>) {
        noteAnswers(counts, at);
        counts.flips++;
      },
    },
    /** Of a deck: lists take out themselves what is removed in them. */
    flipsSaved: (counts) => void counts.flips++,
  },
  extraReducers: (builder) =>
    builder
      .addMatcher(savesTest, (counts, { meta }) => noteAnswers(counts, meta.fulfilledTimeStamp))
      .addMatcher(saveAttemptsBatch.matchFulfilled, (counts, { meta }) => {
        // A batch can hold nothing but bookmarks.
        if (meta.arg.originalArgs.attempts?.length) noteAnswers(counts, meta.fulfilledTimeStamp);
      }),
});

type WithSaved = { savedAnswers: ReturnType<typeof savedAnswers.getInitialState> };

export const savedAnswersReducer = savedAnswers.reducer;
export const { waitingAnswersSaved, flipsSaved } = savedAnswers.actions;

/** Another number whenever answers or a test were saved: the service's figures then say more. */
export const useSavedAnswers = (): number =>
  useSelector((state: WithSaved) => state.savedAnswers.answers);

/** When that was last; 0 in a new run of the app. */
export const useLastSaved = (): number => useSelector((state: WithSaved) => state.savedAnswers.at);

/** Another number whenever bookmark flips have arrived: lists of saved items then hold more. */
export const useSavedFlips = (): number =>
  useSelector((state: WithSaved) => state.savedAnswers.flips);
