import type { Question } from '../api/shapes/questions';

export interface MatchingItem {
  key: string;
  value: string;
}

export interface MatchingColumns {
  columnA: MatchingItem[];
  columnB: MatchingItem[];
  /** The question's text without the lists. */
  stem: string;
  headerA: string;
  headerB: string;
  isMatching: boolean;
}

export function parseMatchingQuestion(
  _question: Pick<Question, 'question' | 'options'> | null | undefined,
): MatchingColumns | null {
  return null;
}
