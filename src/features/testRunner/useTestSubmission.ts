import { useEffect, useRef, useState } from 'react';
import { useSaveTestHistoryMutation } from '../../api/profileApi';
import { SAVE_ATTEMPTS, useSubmitWeeklyTestMutation } from '../../api/quizApi';
import type { Attempt } from '../../api/shapes/quiz';
import type { WeeklyTestRef } from '../../app/routes';
import { dialog } from '../../core/dialog';
import { keepUnsent, type UnsentWrite } from '../../core/offline/unsentWrites';
import {
  currentOwner,
  enqueueMutation,
  isCurrent,
  type WriteOwner,
} from '../../core/offline/writeQueue';
import { failureMessage, wasLetGo } from '../../core/requests/failureMessage';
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

interface Submission {
  title: string;
  weeklyTest?: WeeklyTestRef;
  queue: AttemptQueue;
  /** From now on the phone or the service has the test, whatever becomes of the app. */
  onHandedOver: () => void;
}

/** For a user who isn't signed in any more. */
function keepAnswers(attempts: Attempt[], owner: WriteOwner) {
  const write = { url: SAVE_ATTEMPTS, body: { attempts } };
  if (!enqueueMutation({ ...write, method: 'POST' }, owner)) {
    keepUnsent(attempts, { ...write, ...owner });
  }
}

/** Sends a finished test: its answers, and then the test as a whole. Never rejects. */
export function useTestSubmission({ title, weeklyTest, queue, onHandedOver }: Submission) {
  const user = userId(useHeldUser());
  // The session may end during the test, which stays the test of whoever began it.
  const [taker, setTaker] = useState(currentOwner);
  const [saveTest] = useSaveTestHistoryMutation();
  const [submitPaper] = useSubmitWeeklyTestMutation();
  const [isSubmitting, setSubmitting] = useState(false);
  const [refused, setRefused] = useState<Omit<Refusal, 'isSending'>>();

  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => void (isOpen.current = false);
  }, []);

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

  /** The service's refusal, if it has refused. */
  async function sendTest(summary: TestSummary, kept: UnsentWrite) {
    if (!isCurrent(kept)) {
      const { url, body } = kept;
      if (enqueueMutation({ url, method: 'POST', body }, kept)) keepUnsent(summary, null);
      return undefined;
    }
    const error = weeklyTest?.variant
      ? await sendPaper(summary, weeklyTest)
      : (await saveTest(historyEntryOf(summary, kept.userId))).error;
    if (error && !wasLetGo(error)) return error;
    keepUnsent(summary, null);
    return undefined;
  }

  async function send(summary: TestSummary, kept: UnsentWrite) {
    setSubmitting(true);
    // Refused answers stay in the queue and go with the next attempt, at the latest on leaving.
    await queue.drain().catch(() => {});
    const error = await sendTest(summary, kept);
    const message = failureMessage(error);
    const sendAgain = () => send(summary, kept);
    setRefused(error && { message, sendAgain: () => void sendAgain() });
    setSubmitting(false);
    if (error && !isOpen.current) {
      dialog.confirm({
        title: 'This test isn’t saved',
        message: `${title}: ${message}`,
        variant: 'danger',
        confirmLabel: 'Send again',
        cancelLabel: 'Close',
        onConfirm: sendAgain,
      });
    }
  }

  async function submit(summary: TestSummary) {
    setRefused(undefined);
    const owner = taker.userId ? taker : currentOwner();
    // Another test in the same place is the test of whoever is there now.
    setTaker(currentOwner());
    if (!owner.userId) return onHandedOver();
    const attempts = attemptsOf(summary, owner.userId);
    if (owner.userId === user) queue.addAttempt(...attempts);
    else if (attempts.length) keepAnswers(attempts, owner);
    const record = weeklyTest?.variant
      ? { url: '/quiz/weekly/submit', body: weeklySubmissionOf(summary, weeklyTest) }
      : { url: '/profile/test-history', body: historyEntryOf(summary, owner.userId) };
    const kept = { ...owner, ...record };
    const isKept = keepUnsent(summary, kept);
    if (isKept) onHandedOver();
    await send(summary, kept);
    if (!isKept) onHandedOver();
  }

  return { submit, isSubmitting, refusal: refused && { ...refused, isSending: isSubmitting } };
}
