import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import {
  useGetDailyQuizQuestionsForPeriodMutation,
  useGetDailyQuizQuestionsMutation,
} from '../../api/dailyQuizApi';
import type { Question } from '../../api/shapes/questions';
import { dialog } from '../../core/dialog';
import { failureMessage } from '../../core/requests/failureMessage';
import { useCurrentUserId, useDataName } from '../../core/session/useCurrentUser';
import { navigateTo } from '../../core/navigation/navigationRef';
import { useStableCallbacks } from '../../core/useStableCallbacks';
import { useDeck, type DeckMode } from '../../questions/useDeck';

const TITLE = 'Daily Quiz';
const PLACE = {
  collectionName: TITLE,
  mainTopic: TITLE,
  type: 'daily',
} as const;
const META = {
  practice: { ...PLACE, topic: '', subTopic: '', subTopicId: '' },
  test: { ...PLACE, topic: 'Timed Test', subTopic: 'Daily', subTopicId: 'daily-test' },
} as const;

/** Shown when the questions couldn't be fetched: for the current window, and for a past one. */
const FAILED = {
  practice: ['Could not start the daily quiz.', "Could not load that period's quiz."],
  test: ['Could not start the test.', 'Could not start the test.'],
} as const;
const EMPTY = {
  practice: 'Daily quiz could not be loaded.',
  test: 'Could not load questions for this test.',
} as const;

/**
 * Opens the questions of a daily quiz: of the current window if `periodIndex` is absent. `filter` is the chosen
 * subject (empty for all), `current` the current window's index, if known. `isInFront` is called when the
 * questions arrive.
 */
export function useDailySets(
  filter: string,
  current: number | undefined,
  isInFront: () => boolean,
) {
  const user = useCurrentUserId();
  const dataName = useDataName();
  const [askForCurrent] = useGetDailyQuizQuestionsMutation();
  const [askForPast] = useGetDailyQuizQuestionsForPeriodMutation();
  const [failure, setFailure] = useState('');
  useFocusEffect(useCallback(() => () => setFailure(''), []));

  /** False if the user has chosen another subject or section while the questions were in flight. */
  const { isWanted } = useStableCallbacks({
    isWanted: (subject: string) => subject === filter && isInFront(),
  });

  const { start, running } = useDeck(
    async (_mode: DeckMode, periodIndex: number | undefined, subject: string) => {
      const filterCollectionName = subject || undefined;
      const { data, error } =
        periodIndex === undefined
          ? await askForCurrent({ userId: user, dataName, filterCollectionName })
          : await askForPast({ periodIndex, dataName, filterCollectionName });
      return { set: data?.data, error };
    },
    ({ set, error }, mode, periodIndex, subject) => {
      if (!isWanted(subject)) return;
      // Offline, the phone returns the last set that it has cached, perhaps yesterday's.
      const isStale = periodIndex === undefined && Number(set?.periodIndex) < Number(current);
      const questions: Question[] = (!isStale && set?.subTopicData) || [];
      if (questions.length) {
        // Not opened as a new deck: a window's set stays the same, so the user continues where they stopped.
        navigateTo(mode === 'test' ? 'TestRunner' : 'QuizRunner', {
          title: set?.title || TITLE,
          questions,
          dataName,
          meta: META[mode],
          dailyPeriodIndex: set?.periodIndex,
          dailySubject: subject,
          dailyFilterCollectionName: set?.filterCollectionName ?? subject,
          ...(mode === 'practice' && { tryUntilCorrect: true }),
        });
        return;
      }
      const [ofCurrent, ofPast] = FAILED[mode];
      const failed = periodIndex === undefined ? ofCurrent : ofPast;
      const reason = error ? failureMessage(error, failed) : EMPTY[mode];
      dialog.error('Daily quiz', reason);
      if (mode === 'practice' && (periodIndex === undefined || !error)) setFailure(reason);
    },
  );

  return {
    /** A guest is asked to sign in first. */
    start(mode: DeckMode, periodIndex?: number): void {
      if (mode === 'practice') setFailure('');
      if (user) void start(mode, periodIndex, filter);
      else navigateTo('Login');
    },
    /** Why the last practice set didn't open; empty once the user does something else. */
    failure,
    clearFailure: () => setFailure(''),
    isRunning: (mode: DeckMode, periodIndex?: number): boolean =>
      running?.[0] === mode && running[1] === periodIndex && running[2] === filter,
  };
}

export type DailySets = Omit<ReturnType<typeof useDailySets>, 'failure' | 'clearFailure'>;
