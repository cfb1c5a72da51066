import type { Question } from '../../../api/shapes/questions';
import { percentOf } from '../../../core/percent';
import type { Statuses } from '../../../questions/quizSessions';

export type QuestionStatus = 'correct' | 'wrong' | 'unseen';

/** The result in this session; without one, that of earlier answers, as the service knows it. */
export function statusOf({ _id, _userStatus }: Question, statuses: Statuses): QuestionStatus {
  const own = statuses[_id];
  if (own) return own;
  if (!_userStatus?.isSolved) return 'unseen';
  return _userStatus.isCorrect ? 'correct' : 'wrong';
}

export const isWeak = ({ _id, _userStatus }: Question, statuses: Statuses): boolean =>
  statuses[_id] === 'wrong' || (_userStatus?.wrongCount ?? 0) > 0;

export interface DeckStats {
  correct: number;
  wrong: number;
  unattempted: number;
  /** The share of right answers among those given, as a whole percentage; null without any. */
  accuracy: number | null;
  /** -1 when none is wrong. */
  firstWrong: number;
}

/** How this session went; what was answered before it doesn't count. */
export function deckStats(questions: Question[], statuses: Statuses): DeckStats {
  const all = questions.map(({ _id }) => statuses[_id]);
  const correct = all.filter((status) => status === 'correct').length;
  const wrong = all.filter((status) => status === 'wrong').length;
  const answered = correct + wrong;
  return {
    correct,
    wrong,
    unattempted: questions.length - answered,
    accuracy: answered ? percentOf(correct, answered) : null,
    firstWrong: all.indexOf('wrong'),
  };
}

export const weakIndexes = (questions: Question[], statuses: Statuses): number[] =>
  questions.flatMap((question, index) => (isWeak(question, statuses) ? [index] : []));
