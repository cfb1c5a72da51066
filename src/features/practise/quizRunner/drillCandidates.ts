import type { Question, QuizMeta } from '../../../api/shapes/questions';
import { drillableQuestions, isMastered } from '../../../questions/drillQuestions';
import { resolveMeta } from '../../../questions/question';

export const DRILL_SIZE = 3;

interface Deck {
  questions: Question[];
  meta: QuizMeta;
  isPicked: (question: Question) => boolean;
}

/**
 * The questions for a drill after `shown`: those of its subtopic without a pick, from the deck and from the
 * service's answer (`sent`).
 */
export function drillCandidates(
  { questions, meta, isPicked }: Deck,
  shown: Question,
  sent: Question[] = [],
): Question[] {
  const { subTopicId } = resolveMeta(shown, meta);
  const similar = [
    ...sent.filter((question) => !isMastered(question)),
    ...questions.filter((question) => resolveMeta(question, meta).subTopicId === subTopicId),
  ];
  return drillableQuestions(similar).filter(
    (question) => question._id !== shown._id && !isPicked(question),
  );
}
