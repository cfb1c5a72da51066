import type { Question, QuizMeta } from '../../api/shapes/questions';
import { listOf } from '../../core/fields';
import { drillAnswerIndex, resolveMeta } from '../../questions/question';

export const DRILL_SIZE = 3;

interface Deck {
  questions: Question[];
  meta: QuizMeta;
  isPicked: (question: Question) => boolean;
}

/**
 * What can be drilled after a question: others of its subtopic without a pick, from the deck and
 * from what the service sent.
 */
export function drillCandidates(
  { questions, meta, isPicked }: Deck,
  shown: Question,
  sent: Question[] = [],
): Question[] {
  const { subTopicId } = resolveMeta(shown, meta);
  const similar = [
    ...sent.filter(({ _userStatus }) => !(_userStatus?.isSolved && _userStatus.isCorrect)),
    ...questions.filter((question) => resolveMeta(question, meta).subTopicId === subTopicId),
  ];
  const byId = new Map(similar.map((question) => [question._id, question]));
  return [...byId.values()].filter(
    (question) =>
      question._id &&
      question._id !== shown._id &&
      !isPicked(question) &&
      // An answer outside the options would call every pick wrong.
      drillAnswerIndex(question) in listOf(question.options),
  );
}

/** Some of them, each as likely as any other, in any order. */
export function drawAtRandom<Item>(items: Item[], count: number): Item[] {
  const left = [...items];
  const drawn: Item[] = [];
  while (left.length && drawn.length < count) {
    drawn.push(...left.splice(Math.floor(Math.random() * left.length), 1));
  }
  return drawn;
}
