import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { useSelector } from 'react-redux';
import { DAY_MS } from '../core/dates';
import { useScreenFocused } from '../core/navigation/useScreenFocused';
import type { ApiMeta } from '../core/requests/types';
import type { AttemptsBatch } from './shapes/quiz';

interface Saved {
  type: string;
  meta: {
    arg: { endpointName: string; originalArgs: unknown };
    fulfilledTimeStamp: number;
    baseQueryMeta?: ApiMeta;
  };
}

/** Matches endpoints by name: importing them would be circular, since their hooks refetch by these counts. */
const saves =
  (...names: string[]) =>
  (action: { type: string }): action is Saved =>
    action.type === 'baseApi/executeMutation/fulfilled' &&
    names.includes((action as Saved).meta.arg.endpointName);

interface Sent {
  at: number;
  /** The user who sent them: somebody else may have signed in since. */
  by?: string;
  answers: number;
  right: number;
}

function noteAnswers(counts: { answers: number; at: number }, at: number): void {
  counts.answers++;
  counts.at = at;
}

/**
 * Counts the saves of answers and of bookmark flips, and notes when answers were last saved. Answers that can't be sent
 * count when they are queued, and again once they have arrived.
 */
const savedAnswers = createSlice({
  name: 'savedAnswers',
  initialState: {
    answers: 0,
    flips: 0,
    at: 0,
    /** The batches of the last 24 hours that never had to wait in the queue. */
    sent: [] as Sent[],
  },
  reducers: {
    /** Queued answers have arrived. */
    queuedAnswersSaved: {
      prepare: () => ({ payload: Date.now() }),
      reducer(counts, { payload: at }: PayloadAction<number>) {
        noteAnswers(counts, at);
        counts.flips++;
      },
    },
    /** Bookmark flips of a deck have arrived. Lists of saved items remove their own rows themselves. */
    flipsSaved: (counts) => void counts.flips++,
  },
  extraReducers: (builder) =>
    builder
      .addMatcher(saves('saveTestHistory', 'submitWeeklyTest'), (counts, { meta }) =>
        noteAnswers(counts, meta.fulfilledTimeStamp),
      )
      .addMatcher(saves('saveAttemptsBatch'), (counts, { meta }) => {
        const { attempts = [] } = meta.arg.originalArgs as AttemptsBatch;
        const { fulfilledTimeStamp: at } = meta;
        // A batch may hold only bookmark flips.
        if (!attempts.length) return;
        noteAnswers(counts, at);
        if (meta.baseQueryMeta?.queuedOffline) return;
        const right = attempts.filter(({ isCorrect }) => isCorrect).length;
        counts.sent = counts.sent.filter((batch) => batch.at > at - DAY_MS);
        counts.sent.push({
          at,
          by: meta.baseQueryMeta?.sentUnder,
          answers: attempts.length,
          right,
        });
      }),
});

type WithSaved = { savedAnswers: ReturnType<typeof savedAnswers.getInitialState> };

export const savedAnswersReducer = savedAnswers.reducer;
export const { queuedAnswersSaved, flipsSaved } = savedAnswers.actions;

const alwaysEqual = () => true;

/** Frozen while another screen covers this one: otherwise, every answer saved in a deck would re-render it. */
function useWhileFocused<Value>(select: (saved: WithSaved['savedAnswers']) => Value): Value {
  const isFocused = useScreenFocused();
  return useSelector(
    (state: WithSaved) => select(state.savedAnswers),
    isFocused ? undefined : alwaysEqual,
  );
}

/** Changes whenever answers or a test were saved: the service's figures are then newer than the shown ones. */
export const useAnswerSaves = (): number => useWhileFocused(({ answers }) => answers);

/** When answers or a test were last saved; 0 if not since the app's start. */
export const useLastSavedAt = (): number => useWhileFocused(({ at }) => at);

export const useSentAnswers = (): Sent[] => useWhileFocused(({ sent }) => sent);

/** Changes whenever bookmark flips have arrived: cached lists of saved items are then stale. */
export const useFlipSaves = (): number =>
  useSelector((state: WithSaved) => state.savedAnswers.flips);
