import { useEffect, useRef, useState } from 'react';
import { SAVE_TEST, useSaveTestHistoryMutation } from '../../../api/profileApi';
import { SAVE_ATTEMPTS } from '../../../api/questionsApi';
import { SUBMIT_PAPER, useSubmitWeeklyTestMutation } from '../../../api/weeklyTestApi';
import type { Attempt } from '../../../api/shapes/quiz';
import type { WeeklySubmission, WeeklyTestRef } from '../../../api/shapes/weekly';
import { dialog } from '../../../core/dialog';
import {
  keepUnsent,
  queueWrite,
  sendUnsent,
  type UnsentWrite,
} from '../../../core/offline/unsentWrites';
import { currentOwner, type WriteOwner } from '../../../core/offline/writeQueue';
import { onForeground } from '../../../core/onForeground';
import { failureMessage } from '../../../core/requests/failureMessage';
import { userId } from '../../../core/session/authSlice';
import { useHeldUser } from '../../../core/session/useHeldUser';
import type { AttemptQueue } from '../../../questions/attemptQueue';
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
  /** So it is with a weekly paper that has answers. */
  onPaperTaken?: () => void;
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

/** Gives the way to do it, once; if nobody does, it is done at the next return to the app. */
function onceOrOnReturn(action: (isReturn: boolean) => Promise<void>) {
  let done: Promise<void> | undefined;
  const run = (isReturn: boolean) => {
    stopWaiting();
    return (done ??= action(isReturn));
  };
  const stopWaiting = onForeground(() => void run(true));
  return () => run(false);
}

/** Sends a finished test: its answers, and then the test as a whole. Never rejects. */
export function useTestSubmission(submission: Submission) {
  const { title, weeklyTest, queue, onHandedOver, onPaperTaken } = submission;
  const user = userId(useHeldUser());
  /** Empty when a test that was left signed out is opened again. */
  const [opener] = useState(user);
  // The session may end during the test, which stays the test of whoever began it.
  const [taker, setTaker] = useState(currentOwner);
  const [saveTest] = useSaveTestHistoryMutation();
  const [submitPaper] = useSubmitWeeklyTestMutation();
  const [isSubmitting, setSubmitting] = useState(false);
  const [refused, setRefused] = useState<Omit<Refusal, 'isSending'>>();
  const isPaperTaken = weeklyTest?.isTaken === true;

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

  /**
   * The test as a whole, and the way to send it while its user is signed in. Nothing for a weekly
   * paper that is taken or another user's: of its retakes only the answers count.
   */
  function recordOf(summary: TestSummary, owner: WriteOwner): TestRecord | undefined {
    if (weeklyTest?.variant) {
      const isOwn = !opener || opener === owner.userId;
      if (!isOwn || isPaperTaken) return undefined;
      const body = weeklySubmissionOf(summary, weeklyTest);
      const write = { ...owner, url: SUBMIT_PAPER, body };
      return { write, post: () => sendPaper(body) };
    }
    const body = historyEntryOf(summary, owner.userId);
    const write = { ...owner, url: SAVE_TEST, body };
    return { write, post: async () => (await saveTest(body)).error };
  }

  async function send(record?: TestRecord, isUnasked = false) {
    if (!isUnasked) setSubmitting(true);
    // Refused answers stay in the queue and go with the next attempt, at the latest on leaving.
    await queue.drain().catch(() => {});
    const error = record && (await sendUnsent(record.write, record.post));
    if (!isUnasked) setSubmitting(false);
    // The retake of a refused paper is only practised: the paper itself still waits.
    if (!record) return;
    if (!error) return setRefused(undefined);

    const message = failureMessage(error);
    const sendAgain = onceOrOnReturn((isReturn) => send(record, isReturn));
    setRefused({ message, sendAgain: () => void sendAgain() });
    if (!isOpen.current && !isUnasked) {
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
    const owner = taker.userId ? taker : currentOwner();
    if (!owner.userId) return onHandedOver();
    const attempts = attemptsOf(summary, owner.userId);
    if (owner.userId === user) queue.addAttempt(...attempts);
    else if (attempts.length) keepAnswers(attempts, owner);
    const record = recordOf(summary, owner);
    const isKept = !record || keepUnsent(record.write, record.write);
    const handOver = () => {
      onHandedOver();
      if (weeklyTest && record && attempts.length && isOpen.current) onPaperTaken?.();
    };
    if (isKept) handOver();
    await send(record);
    if (!isKept) handOver();
  }

  return {
    submit,
    /** The next test in the same place is the test of whoever is there now. */
    beginAgain: () => setTaker(currentOwner()),
    isSubmitting,
    isPaperTaken,
    refusal: refused && { ...refused, isSending: isSubmitting },
  };
}
