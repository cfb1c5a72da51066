import type { Question, QuizMeta } from '../api/shapes/questions';

interface QuestionQuerySheetProps {
  visible: boolean;
  onClose: () => void;
  question: Question | undefined;
  /** Sent as the question's place. */
  meta: QuizMeta;
  dataName?: string;
  /** Practice words it as a report, a test as a query. */
  kind: 'report' | 'query';
}

/** Tells the service of a problem with a question. */
export function QuestionQuerySheet(_: QuestionQuerySheetProps) {
  return null;
}
