import type { Question } from '../api/shapes/questions';

/** Green, red or amber. */
export const difficultyColor = (_difficulty: string | undefined): string => '#f59e0b';

/** A small label over the question. */
export function QuestionChip(_: { label: string; color?: string }) {
  return null;
}

/** The past paper, or else the exam, that the question comes from. */
export function QuestionSource(_: { question: Question; fontPx: number }) {
  return null;
}
