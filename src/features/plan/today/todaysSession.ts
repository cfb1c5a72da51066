import type { DueReviewItem, WeakTopicRow } from '../../../api/shapes/quiz';
import type { Question } from '../../../api/shapes/questions';
import { recordsOf } from '../../../core/fields';
import { questionWithPlace } from '../../../questions/question';
import type { DealtDeck } from '../../../questions/useDeck';

// A session mixes questions that are due for review, then the weakest topic, then any unsolved ones.

const MIN_SIZE = 10;
const MAX_SIZE = 30;

export const SESSION_TITLE = "Today's Session";

/**
 * How many questions a session has in all, and at most how many of them are due reviews (`due`) or of the weakest
 * topic (`weakest`).
 */
export function sessionShares(dailyGoal: number) {
  const size = Math.round(Math.max(MIN_SIZE, Math.min(dailyGoal, MAX_SIZE)));
  return {
    size,
    due: Math.min(8, Math.round(size * 0.4)),
    weakest: Math.min(6, Math.round(size * 0.3)),
  };
}

export const dueQuestions = (items: DueReviewItem[] | undefined): Question[] =>
  recordsOf(items).map(({ question, meta }) => questionWithPlace(question, meta));

/** `weakest`: the weakest topic, if the session has questions of it. */
export function sessionDeck(questions: Question[], weakest: WeakTopicRow | undefined): DealtDeck {
  const focus = weakest?.topic || weakest?.mainTopic;
  return {
    questions,
    title: SESSION_TITLE,
    meta: {
      mainTopic: SESSION_TITLE,
      topic: focus ? `Focus: ${focus}` : 'Smart mix',
      subTopic: SESSION_TITLE,
      subTopicId: '',
      collectionName: '',
      type: 'subject',
    },
  };
}
