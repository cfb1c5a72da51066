import { useEffect, useRef, useState } from 'react';
import { getAnswerIndex } from '../../../api/questionReaders';
import type { Question, QuizMeta } from '../../../api/shapes/questions';
import { dialog } from '../../../core/dialog';
import { userId } from '../../../core/session/authSlice';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import type { AttemptQueue } from '../../../questions/attemptQueue';
import { createAttempt } from '../../../questions/attempts';
import { attemptSource, type DeckOrigin } from '../../../questions/deckOrigin';
import { randomSample } from '../../../questions/drillQuestions';
import type { LockInDrillProps } from '../../../questions/LockInDrill';
import { OBJECT_ID_RE, resolveMeta } from '../../../questions/question';
import { useSubtopicQuestions } from '../../../questions/useSubtopicQuestions';
import { DRILL_SIZE, drillCandidates } from './drillCandidates';

interface Deck {
  questions: Question[];
  meta: QuizMeta;
  dataName?: string;
  origin: DeckOrigin;
  /** The question from which the drill is started. */
  question: Question;
  isPicked: (question: Question) => boolean;
  queue: AttemptQueue;
  /** Called for each answer of the drill, also to questions outside the deck. */
  onAnswered: (question: Question, optionIndex: number, isCorrect: boolean) => void;
}

/** Finds up to three questions like the current one, and asks them in a drill. */
export function useLockInDrill(deck: Deck): {
  start: () => void;
  isSearching: boolean;
  drill: LockInDrillProps;
} {
  const user = userId(useCurrentUser());
  const fetchQuestions = useSubtopicQuestions();
  const [isSearching, setSearching] = useState(false);
  const [drill, setDrill] = useState<{ questions: Question[]; meta: QuizMeta } | null>(null);

  // During a search the user may go on answering, which changes what can be drilled, or leave.
  const latest = useRef(deck);
  const latestSearch = useRef<Promise<Question[]>>(null);
  useEffect(() => {
    latest.current = deck;
  });
  useEffect(() => () => void (latestSearch.current = null), []);

  async function search() {
    const shown = deck.question;
    const meta = resolveMeta(shown, deck.meta);
    let found = drillCandidates(deck, shown);
    if (found.length < DRILL_SIZE && OBJECT_ID_RE.test(meta.subTopicId)) {
      const asked = fetchQuestions({
        collectionName: meta.collectionName || meta.mainTopic,
        id: meta.subTopicId,
        dataName: deck.dataName,
      }).catch(() => []);
      latestSearch.current = asked;
      setSearching(true);
      const sent = await asked;
      if (latestSearch.current !== asked) return;
      setSearching(false);
      found = drillCandidates(latest.current, shown, sent);
    }
    if (found.length) {
      setDrill({ meta, questions: randomSample(found, DRILL_SIZE) });
    } else {
      dialog.alert(
        'No similar questions',
        'This subtopic has no more unanswered questions to drill right now.',
      );
    }
  }

  const onAnswer: LockInDrillProps['onAnswer'] = (question, selectedAnswer, isCorrect, elapsed) => {
    if (!drill || !user) return;
    // An answer to one of the deck's own questions also counts for the deck's daily quiz.
    const isOfDeck = deck.questions.some(({ _id }) => _id === question._id);
    deck.queue.addAttempt(
      createAttempt(question, drill.meta, {
        ...(isOfDeck && attemptSource(deck.origin)),
        userId: user,
        selectedAnswer,
        isCorrect,
        correctAnswer: getAnswerIndex(question),
        timeSpentMs: elapsed,
        source: 'drill',
      }),
    );
    deck.onAnswered(question, selectedAnswer, isCorrect);
  };

  return {
    start: () => void search(),
    isSearching,
    drill: {
      visible: drill !== null,
      questions: drill?.questions ?? [],
      onClose() {
        latestSearch.current = null;
        setSearching(false);
        setDrill(null);
      },
      onAnswer,
    },
  };
}
