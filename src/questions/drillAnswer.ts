import type { Question } from '../api/shapes/questions';
import { trimmedText } from '../core/fields';
import { getAnswerIndex } from './question';

/** The position of the right option as the drill judges it; -1 when it can't be told. */
export function drillAnswerIndex(question: Question): number {
  const written = trimmedText(question.answerIndex);
  const index = written ? Number(written) : NaN;
  return Number.isNaN(index) ? getAnswerIndex(question) : index;
}
