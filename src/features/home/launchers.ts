import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { usePostRandomQuestionsMutation } from '../../api/profileApi';
import { useGetBatchFlashCardsMutation } from '../../api/quizApi';
import { dialog } from '../../core/dialog';
import { listOf } from '../../core/fields';
import { navigateTo } from '../../core/navigation/navigationRef';
import { userId } from '../../core/session/authSlice';
import { useHeldUser } from '../../core/session/useHeldUser';
import { track } from '../../core/telemetry/analytics';

/**
 * Runs one request at a time and hands its result on, unless the user has meanwhile opened another
 * screen or switched the exam: a deck must not open over what they are doing now.
 */
function useDeck<Result>(request: () => Promise<Result>, open: (result: Result) => void) {
  const navigation = useNavigation();
  const isMounted = useRef(false);
  const isRunning = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);

  return async () => {
    if (isRunning.current) return;
    isRunning.current = true;
    const result = await request();
    isRunning.current = false;
    if (isMounted.current && navigation.isFocused()) open(result);
  };
}

/** Fifty random cards of the whole syllabus, for guests too. */
export function useFlashStudy() {
  const [getCards] = useGetBatchFlashCardsMutation();
  const dataName = useHeldUser()?.selectedExam?.dataName;
  const title = 'Flash Study';

  return useDeck(
    () =>
      getCards({
        scope: 'all',
        dataName,
        limit: 50,
        cardOffset: 0,
        orderMode: 'random',
        skipBookmarked: true,
      }),
    ({ data, error }) => {
      const preloadedCards = listOf(data?.data?.cards);
      if (error) dialog.error(title, 'Failed to load flashcards. Please try again.');
      else if (!preloadedCards.length) {
        dialog.alert(title, 'No flashcards are available right now.');
      } else navigateTo('FlashStudy', { preloadedCards, title, dataName });
    },
  );
}

/** Thirty questions that the user hasn't seen yet, of all topics. */
export function useMixedPractice() {
  const [getQuestions, { isLoading }] = usePostRandomQuestionsMutation();
  const id = userId(useHeldUser());
  const title = 'Mixed Practice';

  const start = useDeck(
    () => getQuestions({ userId: id, questionType: 'undone', limit: 30 }),
    ({ data, error }) => {
      const questions = listOf(data?.data?.questions).filter(
        (question) => question._id && listOf(question.options).length > 0,
      );
      if (error) {
        dialog.error(title, "Couldn't start mixed practice. Please try again.");
      } else if (!questions.length) {
        dialog.alert(title, "No unseen questions right now — try Today's Session instead.");
      } else {
        track('mixed_practice_start');
        navigateTo('QuizRunner', {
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
  return { start: id ? start : () => navigateTo('Login'), isLoading };
}
