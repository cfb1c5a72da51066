import { useState } from 'react';
import { useSaveTestHistoryMutation } from '../../api/profileApi';
import { useSubmitWeeklyTestMutation } from '../../api/quizApi';
import type { WeeklyTestRef } from '../../app/routes';
import { dialog } from '../../core/dialog';
import { failureMessage } from '../../core/requests/failureMessage';
import { userId } from '../../core/session/authSlice';
import type { AttemptQueue } from '../../questions/attemptQueue';
import { useHeldUser } from '../../ui/useHeldUser';
import type { TestSummary } from './scoreTest';
import { attemptsOf, historyEntryOf, weeklySubmissionOf } from './testRecords';

/** The service has refused to save the test as a whole. */
export interface Refusal {
  message: string;
  isSending: boolean;
  /** The same record once more. */
  sendAgain: () => void;
}

/** Sends a finished test: its answers, and then the test as a whole. Never rejects. */
export function useTestSubmission({
  weeklyTest,
  queue,
}: {
  weeklyTest?: WeeklyTestRef;
  queue: AttemptQueue;
}) {
  const user = userId(useHeldUser());
  const [saveTest] = useSaveTestHistoryMutation();
  const [submitPaper] = useSubmitWeeklyTestMutation();
  const [isSubmitting, setSubmitting] = useState(false);
  const [refused, setRefused] = useState<Omit<Refusal, 'isSending'>>();

  async function sendPaper(summary: TestSummary, paper: WeeklyTestRef) {
    const { data, error } = await submitPaper(weeklySubmissionOf(summary, paper));
    if (data?.data?.notAttempted) {
      dialog.alert(
        'Paper still open',
        'You did not answer anything, so this week’s attempt has not been used.',
      );
    }
    return error;
  }

  async function send(summary: TestSummary) {
    setSubmitting(true);
    // Refused answers stay in the queue and go with the next attempt, at the latest on leaving.
    await queue.drain().catch(() => {});
    const error = weeklyTest?.variant
      ? await sendPaper(summary, weeklyTest)
      : (await saveTest(historyEntryOf(summary, user))).error;
    setRefused(error && { message: failureMessage(error), sendAgain: () => void send(summary) });
    setSubmitting(false);
  }

  async function submit(summary: TestSummary) {
    setRefused(undefined);
    if (!user) return;
    for (const attempt of attemptsOf(summary, user)) queue.addAttempt(attempt);
    await send(summary);
  }

  return { submit, isSubmitting, refusal: refused && { ...refused, isSending: isSubmitting } };
}
