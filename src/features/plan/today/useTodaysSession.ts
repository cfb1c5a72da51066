import { useState } from 'react';
import { usePostRandomQuestionsMutation } from '../../../api/profileApi';
import { amended } from '../../../api/optimistic';
import { useRefetchStale } from '../../../api/refetch';
import { reviewApi } from '../../../api/reviewApi';
import { dialog } from '../../../core/dialog';
import { listOf, recordsOf } from '../../../core/fields';
import { ASK_ANEW } from '../../../core/requests/baseApi';
import { failureMessage } from '../../../core/requests/failureMessage';
import { useThunkDispatch } from '../../../core/requests/useThunkDispatch';
import { userId } from '../../../core/session/authSlice';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import { track } from '../../../core/telemetry/analytics';
import { useStable } from '../../../core/useStable';
import { readDailyGoal } from '../../../questions/questionGoals';
import { eachOnce } from '../../../questions/question';
import { practiseDealt, useDeck } from '../../../questions/useDeck';
import { dueQuestions, SESSION_TITLE, sessionDeck, sessionShares } from './todaysSession';

const { getDueReviewQuestions, getWeakTopics } = reviewApi.endpoints;

/** Two requests have hung by then: the session begins with what there is. */
const PATIENCE_MS = 30_000;

/** Practice of as many questions as the user wants to answer in a day, chosen for them. */
export function useTodaysSession() {
  const user = userId(useCurrentUser());
  const dispatch = useThunkDispatch();
  const [getQuestions] = usePostRandomQuestionsMutation();
  const [lastAsked, setLastAsked] = useState<{ limit: number; at: number } | null>(null);

  function askForDue(limit: number) {
    setLastAsked({ limit, at: Date.now() });
    return dispatch(getDueReviewQuestions.initiate({ limit }, ASK_ANEW));
  }
  // Without a connection, the phone's own copy has to do: it must hold no questions of the last session.
  useRefetchStale(
    {
      isUninitialized: !lastAsked,
      startedTimeStamp: lastAsked?.at,
      refetch: () => lastAsked && askForDue(lastAsked.limit),
    },
    { staleMs: 0, countsAnswers: true },
  );

  /** What fails is left out: the others make up for it. */
  async function compose() {
    const startedAt = Date.now();
    const shares = sessionShares(readDailyGoal());
    const deal = (limit: number, more: Partial<Parameters<typeof getQuestions>[0]>) =>
      getQuestions({ userId: user, questionType: 'undone', limit, ...more });

    const due = await askForDue(shares.due);
    // A failure leaves the questions of the last session there.
    const reviews =
      due.data && !due.error ? amended(getDueReviewQuestions.name, due.data).data : [];
    const topics = await dispatch(getWeakTopics.initiate({ limit: 1 }, { subscribe: false }));
    const [focus] = recordsOf(topics.data?.data);
    const ofFocus =
      focus &&
      (await deal(shares.weakest, {
        filterMainTopic: focus.mainTopic || undefined,
        filterTopic: focus.topic || undefined,
      }));
    const chosen = eachOnce([...dueQuestions(reviews), ...listOf(ofFocus?.data?.data?.questions)]);
    const missing = shares.size - chosen.length;
    const isLate = chosen.length > 0 && Date.now() - startedAt > PATIENCE_MS;
    const others =
      missing > 0 && !isLate
        ? await deal(missing, { excludeIds: chosen.map(({ _id }) => _id) })
        : undefined;
    return {
      questions: eachOnce([...chosen, ...listOf(others?.data?.data?.questions)]),
      focus,
      error: due.error ?? topics.error ?? ofFocus?.error ?? others?.error,
    };
  }

  const { start, running } = useDeck(compose, ({ questions, focus, error }) => {
    if (questions.length) {
      track('todays_session_start');
      practiseDealt(sessionDeck(questions, focus));
    } else if (error) dialog.error(SESSION_TITLE, failureMessage(error));
    else {
      dialog.alert(
        'Nothing to practice yet',
        "Solve a few quizzes first and Today's Session will start composing itself.",
      );
    }
  });

  const stable = useStable({
    start: () => {
      if (user) void start();
    },
  });
  return { start: stable.start, starting: running !== null };
}
