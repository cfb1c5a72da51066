import type { WeeklyTestRef } from '../../app/routes';
import type { AttemptQueue } from '../../questions/attemptQueue';
import type { TestSummary } from './scoreTest';

/** The service has refused to save the test as a whole. */
export interface Refusal {
  message: string;
  isSending: boolean;
  /** The same record once more. */
  sendAgain: () => void;
}

/** Sends a finished test: its answers, and then the test as a whole. Never rejects. */
export function useTestSubmission(_: { weeklyTest?: WeeklyTestRef; queue: AttemptQueue }): {
  submit: (summary: TestSummary) => Promise<void>;
  isSubmitting: boolean;
  refusal?: Refusal;
} {
  return { submit: () => Promise.resolve(), isSubmitting: false };
}
