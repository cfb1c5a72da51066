import { useEffect, useRef, useState } from 'react';
import { getAnswerIndex } from '../../../api/questionReaders';
import type { Question, QuizMeta } from '../../../api/shapes/questions';
import { dialog } from '../../../core/dialog';
import { useCurrentUserId } from '../../../core/session/useCurrentUser';
import { shuffleArray } from '../../../core/shuffleArray';
import type { AttemptQueue } from '../../../questions/attemptQueue';
import { createAttempt } from '../../../questions/attempts';
import { attemptSource, type DeckOrigin } from '../../../questions/deckOrigin';
import type { LockInDrillProps } from '../../../questions/LockInDrill';
import { OBJECT_ID_RE, resolveMeta } from '../../../questions/question';
import { useDeck } from '../../../questions/useDeck';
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
  const user = useCurrentUserId();
  const fetchQuestions = useSubtopicQuestions();
  const [drill, setDrill] = useState<{ questions: Question[]; meta: QuizMeta } | null>(null);
  const placeOf = (question: Question) => resolveMeta(question, deck.meta);
  const isOfSubtopic = (question: Question) => OBJECT_ID_RE.test(placeOf(question).subTopicId);

  // During a search the user may go on answering, which changes what can be drilled.
  const latest = useRef(deck);
  useEffect(() => {
    latest.current = deck;
  });

  function open(found: Question[], shown: Question) {
    if (found.length) {
      setDrill({ meta: placeOf(shown), questions: shuffleArray(found).slice(0, DRILL_SIZE) });
    } else {
      dialog.alert(
        'No similar questions',
        isOfSubtopic(shown)
          ? 'This subtopic has no more unanswered questions to drill right now.'
          : 'This deck has no more unanswered questions like this one.',
      );
    }
  }

  const search = useDeck(
    (shown: Question) => {
      const { collectionName, mainTopic, subTopicId } = placeOf(shown);
      return fetchQuestions({
        collectionName: collectionName || mainTopic,
        id: subTopicId,
        dataName: deck.dataName,
      }).catch(() => null);
    },
    (sent, shown) => {
      const found = drillCandidates(latest.current, shown, sent ?? []);
      if (sent || found.length) open(found, shown);
      else dialog.error('Load failed', "Couldn't load questions — try again.");
    },
  );

  function start() {
    const shown = deck.question;
    const found = drillCandidates(deck, shown);
    if (found.length < DRILL_SIZE && isOfSubtopic(shown)) void search.start(shown);
    else open(found, shown);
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
    start,
    isSearching: search.running !== null,
    drill: {
      visible: drill !== null,
      questions: drill?.questions ?? [],
      onClose() {
        search.cancel();
        setDrill(null);
      },
      onAnswer,
    },
  };
}
