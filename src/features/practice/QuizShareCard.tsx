import type { Question } from '../../api/shapes/questions';
import type { MatchingColumns } from '../../questions/matching';
import type { LanguageKey } from '../../share/language';

export interface QuizShareCardProps {
  /** The question's position in its deck, from 0. */
  index: number;
  question: Question;
  options: string[];
  correctIdx: number;
  matching: MatchingColumns | null;
  /** Marks the right option and adds the explanation. */
  withAnswer: boolean;
  subject: string;
  lang: LanguageKey;
}

export function QuizShareCard(_: QuizShareCardProps) {
  return null;
}
