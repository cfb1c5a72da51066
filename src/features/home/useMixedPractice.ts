/*
 * Starts a practice round from questions that the service marks as undone for the current user.
 * The deck hook runs the request and hands its result to the second callback, which reports an
 * error, says that nothing is left, or opens the practice. Callers get one start function and a
 * loading flag, and needn't know whether anybody is signed in.
 */
import { usePostRandomQuestionsMutation } from '../../api/profileApi';
import { getOptions } from '../../api/questionReaders';
import { dialog } from '../../core/dialog';
import { listOf } from '../../core/fields';
import { navigateTo } from '../../core/navigation/navigationRef';
import { useCurrentUserId } from '../../core/session/useCurrentUser';
import { track } from '../../core/telemetry/analytics';
import { startPractice, useDeck } from '../../questions/useDeck';

/** Thirty questions that the user hasn't seen yet, of all topics. */
export function useMixedPractice() {
  const [getQuestions] = usePostRandomQuestionsMutation();
  const id = useCurrentUserId();
  const title = 'Mixed Practice';

  const { start, running } = useDeck(
    () => getQuestions({ userId: id, questionType: 'undone', limit: 30 }),
    ({ data, error }) => {
      // Questions without an id or without options are dropped after the fetch, so a round can be
      // shorter than the limit: 30 received with 2 unusable gives 28.
      const questions = listOf(data?.data?.questions).filter(
        (question) => question._id && getOptions(question).length > 0,
      );
      // The error is checked first because a failed request also leaves an empty list, which would
      // otherwise be reported as "no unseen questions".
      if (error) {
        dialog.error(title, "Couldn't start mixed practice. Please try again.");
      } else if (!questions.length) {
        dialog.alert(title, "No unseen questions right now — try Today's Session instead.");
      } else {
        track('mixed_practice_start');
        startPractice({
          questions,
          title,
          meta: {
            mainTopic: title,
            topic: 'All topics interleaved',
            subTopic: title,
            type: 'subject',
            subTopicId: '',
            collectionName: '',
          },
        });
      }
    },
  );
  // Without a user id, start leads to the login instead, so no request goes out for a missing
  // user.
  return { start: id ? start : () => navigateTo('Login'), isLoading: running !== null };
}
