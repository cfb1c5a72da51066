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
  /** How many were right at the first try; null if that isn't known, or as many as `correct`. */
  atFirstTry: number | null;
  /** The first question that was wrong at the first try, though perhaps right since; -1 without any. */
  firstWrong: number;
}

/** How this session went; what was answered before it doesn't count. */
export function deckStats(
  questions: Question[],
  statuses: Statuses,
  firstTries: Statuses,
): DeckStats {
  const all = questions.map(({ _id }) => statuses[_id]);
  const correct = all.filter((status) => status === 'correct').length;
  const wrong = all.filter((status) => status === 'wrong').length;
  const answered = correct + wrong;
  const firsts = questions.map(({ _id }) => firstTries[_id]);
  const atFirstTry = firsts.filter((first) => first === 'correct').length;
  const isKnown = firsts.filter(Boolean).length === answered;
  return {
    correct,
    wrong,
    unattempted: questions.length - answered,
    accuracy: answered ? percentOf(correct, answered) : null,
    atFirstTry: isKnown && atFirstTry < correct ? atFirstTry : null,
    firstWrong: firsts.indexOf('wrong'),
  };
}

/** Where to go on: at the question shown or the next one without an answer; from the end, at the first one. */
export function nextOpen(questions: Question[], statuses: Statuses, index: number): number {
  const open = questions.flatMap(({ _id }, at) => (_id in statuses ? [] : [at]));
  const from = index === questions.length - 1 ? 0 : index;
  return open.find((at) => at >= from) ?? open[0] ?? 0;
}

export const weakIndexes = (questions: Question[], statuses: Statuses): number[] =>
  questions.flatMap((question, index) => (isWeak(question, statuses) ? [index] : []));
