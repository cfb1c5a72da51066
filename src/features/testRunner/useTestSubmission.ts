import { useEffect, useRef, useState } from 'react';
import { useSaveTestHistoryMutation } from '../../api/profileApi';
import { SAVE_ATTEMPTS, useSubmitWeeklyTestMutation } from '../../api/quizApi';
import type { Attempt } from '../../api/shapes/quiz';
import type { WeeklySubmission, WeeklyTestRef } from '../../api/shapes/weekly';
import { dialog } from '../../core/dialog';
import { keepUnsent, queueWrite, type UnsentWrite } from '../../core/offline/unsentWrites';
import { currentOwner, isCurrent, type WriteOwner } from '../../core/offline/writeQueue';
import { failureMessage, wasLetGo } from '../../core/requests/failureMessage';
import { userId } from '../../core/session/authSlice';
import { useHeldUser } from '../../core/session/useHeldUser';
import type { AttemptQueue } from '../../questions/attemptQueue';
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

interface TestRecord {
  write: UnsentWrite;
  /** Gives the error that the service has answered with. */
  post: () => Promise<Parameters<typeof failureMessage>[0]>;
}

/** For a user who isn't signed in any more. */
function keepAnswers(attempts: Attempt[], owner: WriteOwner) {
  const write = { ...owner, url: SAVE_ATTEMPTS, body: { attempts } };
  if (!queueWrite(write)) keepUnsent(write, write);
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

  async function sendPaper(paper: WeeklySubmission) {
    const { data, error } = await submitPaper(paper);
    if (data?.data?.notAttempted) {
      dialog.alert(
        'Paper still open',
        'You did not answer anything, so this week’s attempt has not been used.',
      );
    }
    return error;
  }

  /** The test as a whole, and the way to send it while its user is signed in. */
  function recordOf(summary: TestSummary, owner: WriteOwner): TestRecord {
    if (weeklyTest?.variant) {
      const body = weeklySubmissionOf(summary, weeklyTest);
      const write = { ...owner, url: '/quiz/weekly/submit', body };
      return { write, post: () => sendPaper(body) };
    }
    const body = historyEntryOf(summary, owner.userId);
    const write = { ...owner, url: '/profile/test-history', body };
    return { write, post: async () => (await saveTest(body)).error };
  }

  /** The service's refusal, if it has refused. */
  async function sendTest({ write, post }: TestRecord) {
    if (!isCurrent(write)) {
      if (queueWrite(write)) keepUnsent(write, null);
      return undefined;
    }
    const error = await post();
    if (error && !wasLetGo(error)) return error;
    keepUnsent(write, null);
    return undefined;
  }

  async function send(record: TestRecord) {
    setSubmitting(true);
    // Refused answers stay in the queue and go with the next attempt, at the latest on leaving.
    await queue.drain().catch(() => {});
    const error = await sendTest(record);
    const message = failureMessage(error);
    const sendAgain = () => send(record);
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
    const record = recordOf(summary, owner);
    const isKept = keepUnsent(record.write, record.write);
    if (isKept) onHandedOver();
    await send(record);
    if (!isKept) onHandedOver();
  }

  return { submit, isSubmitting, refusal: refused && { ...refused, isSending: isSubmitting } };
}
