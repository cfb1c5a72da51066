/*
 * Puts together one practice session from up to three sources: reviews that are due, undone
 * questions of the weakest topic, and other undone questions that fill the gap up to the session's
 * size. compose sends its requests one after another, because the last one asks only for what the
 * earlier ones left missing. useDeck runs it and hands the result to a callback that starts the
 * practice or shows a dialog. The limit and time of the latest due request then steer the refetch
 * of the offline copy.
 */
import { useState } from 'react';
import { usePostRandomQuestionsMutation } from '../../../api/profileApi';
import { amended } from '../../../api/optimistic';
import { useRefetchStale } from '../../../api/refetch';
import { reviewApi } from '../../../api/reviewApi';
import { dialog } from '../../../core/dialog';
import { listOf, recordsOf } from '../../../core/fields';
import { FORCE_REFETCH } from '../../../core/requests/baseApi';
import { failureMessage } from '../../../core/requests/failureMessage';
import { useThunkDispatch } from '../../../core/requests/useThunkDispatch';
import { useCurrentUserId } from '../../../core/session/useCurrentUser';
import { track } from '../../../core/telemetry/analytics';
import { useStableCallbacks } from '../../../core/useStableCallbacks';
import { readDailyGoal } from '../../../questions/questionGoals';
import { distinctQuestions } from '../../../questions/question';
import { startPractice, useDeck } from '../../../questions/useDeck';
import { dueQuestions, SESSION_TITLE, sessionDeck, sessionShares } from './todaysSession';

const { getDueReviewQuestions, getWeakTopics } = reviewApi.endpoints;

/** If the first requests have taken longer, the last one isn't sent: the session starts with the questions it has. */
const MAX_WAIT_MS = 30_000;

/** Starts a practice of automatically chosen questions, as many as the user's daily goal. */
export function useTodaysSession() {
  const user = useCurrentUserId();
  const dispatch = useThunkDispatch();
  const [getQuestions] = usePostRandomQuestionsMutation();
  // Null until a session is started, which marks the due questions as uninitialized for the
  // refetch below.
  const [lastFetch, setLastFetch] = useState<{ limit: number; at: number } | null>(null);

  function fetchDue(limit: number) {
    setLastFetch({ limit, at: Date.now() });
    return dispatch(getDueReviewQuestions.initiate({ limit }, FORCE_REFETCH));
  }
  // Keeps the offline copy fresh: it must not contain questions of the last session.
  useRefetchStale(
    {
      isUninitialized: !lastFetch,
      startedTimeStamp: lastFetch?.at,
      // Repeats the last limit, since another one would fill a different cache entry.
      refetch: () => lastFetch && fetchDue(lastFetch.limit),
    },
    { staleMs: 0, countsAnswers: true },
  );

  /** Failed requests are left out: the other questions make up for them. */
  async function compose() {
    const startedAt = Date.now();
    const shares = sessionShares(readDailyGoal());
    const deal = (limit: number, more: Partial<Parameters<typeof getQuestions>[0]>) =>
      getQuestions({ userId: user, questionType: 'undone', limit, ...more });

    const due = await fetchDue(shares.due);
    // After a failure, `data` still holds the questions of the last session.
    const reviews =
      due.data && !due.error ? amended(getDueReviewQuestions.name, due.data).data : [];
    // Nothing here would release a subscription, so none is taken.
    const topics = await dispatch(getWeakTopics.initiate({ limit: 1 }, { subscribe: false }));
    const [weakest] = recordsOf(topics.data?.data);
    // An empty topic name becomes undefined instead of a filter for an empty name. Without a
    // weakest topic the request is skipped.
    const focused =
      weakest &&
      (await deal(shares.weakest, {
        filterMainTopic: weakest.mainTopic || undefined,
        filterTopic: weakest.topic || undefined,
      }));
    const ofWeakest = listOf(focused?.data?.data?.questions);
    // A due question can also belong to the weakest topic, so duplicates go before counting: with
    // a size of 20, 8 reviews and 6 topic questions that share one leave 13, and 7 are missing,
    // not 6.
    const chosen = distinctQuestions([...dueQuestions(reviews), ...ofWeakest]);
    const missing = shares.size - chosen.length;
    // With no questions so far, the last request is sent however long the others took.
    const hasTakenTooLong = chosen.length > 0 && Date.now() - startedAt > MAX_WAIT_MS;
    const others =
      missing > 0 && !hasTakenTooLong
        ? await deal(missing, { excludeIds: chosen.map(({ _id }) => _id) })
        : undefined;
    // The topic is named as the focus only if it supplied questions. Of several errors, the one of
    // the earliest request is kept.
    return {
      questions: distinctQuestions([...chosen, ...listOf(others?.data?.data?.questions)]),
      focus: ofWeakest.length ? weakest : undefined,
      error: due.error ?? topics.error ?? focused?.error ?? others?.error,
    };
  }

  // An error is shown only when no question was found at all; otherwise the practice starts, even
  // with fewer questions than the goal.
  const { start, running } = useDeck(compose, ({ questions, focus, error }) => {
    if (questions.length) {
      track('todays_session_start');
      startPractice(sessionDeck(questions, focus));
    } else if (error) dialog.error(SESSION_TITLE, failureMessage(error));
    else {
      dialog.alert(
        'Nothing to practice now',
        'No reviews are due, and no unsolved questions are left.',
      );
    }
  });

  const stable = useStableCallbacks({
    start: () => {
      if (user) void start();
    },
  });
  return { start: stable.start, starting: running !== null };
}
