import { useRef, useState, type ReactElement } from 'react';
import type { Question } from '../../../api/shapes/questions';
import { dialog } from '../../../core/dialog';
import { userId } from '../../../core/session/authSlice';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import { rememberFocus } from '../../../platform/focusInFront';
import { createAttempt } from '../../../questions/attempts';
import { drawAtRandom, drillable, isMastered } from '../../../questions/drillQuestions';
import { LockInDrill, type LockInDrillProps } from '../../../questions/LockInDrill';
import { drillAnswerIndex } from '../../../questions/question';
import { useAttemptQueue } from '../../../questions/useAttemptQueue';
import { useDeck } from '../../../questions/useDeck';
import { questionCollection, useMaterialQuestions } from './materialQuestions';
import { isRealSubTopic, type OpenMaterial } from './openMaterial';

const CHECK_SIZE = 5;

/** What the user hasn't answered rightly yet comes first, if it fills a check. */
function drawCheck(questions: Question[]): Question[] {
  const known = drillable(questions);
  const open = known.filter((question) => !isMastered(question));
  return drawAtRandom(open.length >= CHECK_SIZE ? open : known, CHECK_SIZE);
}

interface QuickCheck {
  isLoading: boolean;
  /** One with answers has been closed on this screen. */
  isDone: boolean;
  start: () => void;
  /** Part of what the screen draws. */
  drill: ReactElement | null;
}

/** `onDone` is called when a check with answers has been closed. */
export function useQuickCheck(open: OpenMaterial, onDone: () => void): QuickCheck {
  const { material, params, subTopicId } = open;
  const user = userId(useCurrentUser());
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

  function start() {
    if (isRealSubTopic(subTopicId)) return void load.start();
    dialog.alert('No questions yet', 'No practice questions are linked to this material yet.');
  }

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
    // The queue keeps them on the phone, and sends them when the check closes.
    queue.addAttempt(
      createAttempt(question, place, {
        type: '',
        userId: user,
        selectedAnswer,
        isCorrect,
        correctAnswer: drillAnswerIndex(question),
        timeSpentMs: Math.round(elapsed),
        source: 'quickcheck',
      }),
    );
  };

  function close() {
    setQuestions([]);
    if (!hasAnswers.current) return;
    hasAnswers.current = false;
    // The button that has opened it goes now: what stands in its place has the focus.
    rememberFocus()();
    setDone(true);
    queue.drainQuietly();
    onDone();
  }

  return {
    isLoading: load.running !== null,
    isDone,
    start,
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
