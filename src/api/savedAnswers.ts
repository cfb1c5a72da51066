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

/** By name: the endpoints themselves are renewed by what is counted here. */
const saves =
  (...names: string[]) =>
  (action: { type: string }): action is Saved =>
    action.type === 'baseApi/executeMutation/fulfilled' &&
    names.includes((action as Saved).meta.arg.endpointName);

interface Sent {
  at: number;
  /** The user: somebody else may have signed in meanwhile. */
  by?: string;
  answers: number;
  right: number;
}

function noteAnswers(counts: { answers: number; at: number }, at: number): void {
  counts.answers++;
  counts.at = at;
}

/** How often something has reached the service, and when answers did so last. */
const savedAnswers = createSlice({
  name: 'savedAnswers',
  initialState: {
    answers: 0,
    flips: 0,
    at: 0,
    /** The batches of the last day that went out without waiting. */
    sent: [] as Sent[],
  },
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
      .addMatcher(saves('saveTestHistory', 'submitWeeklyTest'), (counts, { meta }) =>
        noteAnswers(counts, meta.fulfilledTimeStamp),
      )
      .addMatcher(saves('saveAttemptsBatch'), (counts, { meta }) => {
        const { attempts = [] } = meta.arg.originalArgs as AttemptsBatch;
        const { fulfilledTimeStamp: at } = meta;
        // A batch can hold nothing but bookmarks.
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
export const { waitingAnswersSaved, flipsSaved } = savedAnswers.actions;

const countsAsEqual = () => true;

/**
 * Stands still while another screen lies over this one: that may be a deck, and each answer saved there
 * would draw this screen anew.
 */
function useSavedInSight<Value>(select: (saved: WithSaved['savedAnswers']) => Value): Value {
  const isInSight = useScreenFocused();
  return useSelector(
    (state: WithSaved) => select(state.savedAnswers),
    isInSight ? undefined : countsAsEqual,
  );
}

/** Another number whenever answers or a test were saved: the service's figures then say more. */
export const useSavedAnswers = (): number => useSavedInSight(({ answers }) => answers);

/** When that was last; 0 in a new run of the app. */
export const useLastSaved = (): number => useSavedInSight(({ at }) => at);

export const useSentAnswers = (): Sent[] => useSavedInSight(({ sent }) => sent);

/** Another number whenever bookmark flips have arrived: lists of saved items then hold more. */
export const useSavedFlips = (): number =>
  useSelector((state: WithSaved) => state.savedAnswers.flips);
