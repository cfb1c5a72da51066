/**
 * Accepts a question's clock data, but renders nothing and never calls `getElapsedMs`.
 */
interface QuestionClockProps {
  getElapsedMs: () => number;
  isAnswered: boolean;
  questionId: string;
}

export function QuestionClock(_: QuestionClockProps) {
  return null;
}
