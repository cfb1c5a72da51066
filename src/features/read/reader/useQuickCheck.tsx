import { useRef, useState, type ReactElement } from 'react';
import { getAnswerIndex } from '../../../api/questionReaders';
import type { Question } from '../../../api/shapes/questions';
import { dialog } from '../../../core/dialog';
import { useCurrentUserId } from '../../../core/session/useCurrentUser';
import { shuffleArray } from '../../../core/shuffleArray';
import { rememberFocus } from '../../../platform/focusInFront';
import { createAttempt } from '../../../questions/attempts';
import { drillableQuestions, isMastered } from '../../../questions/drillQuestions';
import { LockInDrill, type LockInDrillProps } from '../../../questions/LockInDrill';
import { useAttemptQueue } from '../../../questions/useAttemptQueue';
import { useDeck } from '../../../questions/useDeck';
import { questionCollection, useMaterialQuestions } from './materialQuestions';
import type { OpenMaterial } from './openMaterial';

const CHECK_SIZE = 5;

/** Draws only questions that the user hasn't mastered yet, if there are enough of them. */
function drawCheck(questions: Question[]): Question[] {
  const usable = drillableQuestions(questions);
  const unmastered = usable.filter((question) => !isMastered(question));
  return shuffleArray(unmastered.length >= CHECK_SIZE ? unmastered : usable).slice(0, CHECK_SIZE);
}

interface QuickCheck {
  isLoading: boolean;
  /** The user has answered and closed a check since the screen opened. */
  isDone: boolean;
  start: () => void;
  /** To be rendered by the screen. */
  drill: ReactElement | null;
}

/** Calls `onDone` when a check with at least one answer is closed. */
export function useQuickCheck(open: OpenMaterial, onDone: () => void): QuickCheck {
  const { material, params, subTopicId } = open;
  const user = useCurrentUserId();
  const queue = useAttemptQueue();
  const fetchQuestions = useMaterialQuestions(open);
  const [isDone, setDone] = useState(false);
  const [questions, setQuestions] = useState<Question[]>([]);
  const hasAnswers = useRef(false);

  const load = useDeck(
    () => fetchQuestions().catch(() => null),
    (found) => {
      const drawn = drawCheck(found ?? []);
      if (drawn.length) setQuestions(drawn);
      else if (found) {
        dialog.alert('No questions yet', 'No questions available for this subtopic.');
      } else dialog.error('Load failed', "Couldn't load questions — try again.");
    },
  );

  const onAnswer: LockInDrillProps['onAnswer'] = (question, selectedAnswer, isCorrect, elapsed) => {
    if (!user) return;
    hasAnswers.current = true;
    const collectionName = questionCollection(open);
    const place = {
      subTopicId,
      collectionName,
      mainTopic: collectionName,
      topic: material.topic || params.topicTitle || '',
      subTopic: material.subTopic || params.title || '',
      type: '' as const,
    };
    // The queue keeps the answers on the phone until the check closes, and sends them then.
    queue.addAttempt(
      createAttempt(question, place, {
        type: '',
        userId: user,
        selectedAnswer,
        isCorrect,
        correctAnswer: getAnswerIndex(question),
        timeSpentMs: Math.round(elapsed),
        source: 'quickcheck',
      }),
    );
  };

  function close() {
    setQuestions([]);
    if (!hasAnswers.current) return;
    hasAnswers.current = false;
    // The button that opened the check disappears: the focus has to go to what replaces it.
    rememberFocus()();
    setDone(true);
    queue.drainQuietly();
    onDone();
  }

  return {
    isLoading: load.running !== null,
    isDone,
    start: () => void load.start(),
    drill: (
      <LockInDrill
        visible={questions.length > 0}
        questions={questions}
        onClose={close}
        onAnswer={onAnswer}
      />
    ),
  };
}
