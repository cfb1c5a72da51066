/*
 * Takes the summary of a finished test, how to show it and what to do next, and draws nothing.
 */
import type { Question } from '../../api/shapes/questions';
import type { TestSummary } from './scoreTest';
import type { Refusal } from './useTestSubmission';

interface TestResultsViewProps {
  summary: TestSummary;
  title: string;
  fontPx: number;
  refusal?: Refusal;
  onExit: () => void;
  onRetake: () => void;
  onPracticeWrong: (questions: Question[]) => void;
}

export function TestResultsView(_: TestResultsViewProps) {
  return null;
}
