import { useEffect, useRef, useState } from 'react';
import { noteDailyTest } from '../../../api/dailyWindows';
import { SAVE_TEST, useSaveTestHistoryMutation } from '../../../api/profileApi';
import { SAVE_ATTEMPTS } from '../../../api/questionsApi';
import { SUBMIT_PAPER, useSubmitWeeklyTestMutation } from '../../../api/weeklyTestApi';
import type { WeeklySubmission, WeeklyTestRef } from '../../../api/shapes/weekly';
import { dialog } from '../../../core/dialog';
import {
  deliver,
  keepUnsent,
  takeOver,
  type UnsentWrite,
} from '../../../core/offline/unsentWrites';
import { currentOwner, isCurrent, type WriteOwner } from '../../../core/offline/queueStore';
import { userId } from '../../../core/session/authSlice';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import type { AttemptQueue } from '../../../questions/attemptQueue';
import type { TestSummary } from './scoreTest';
import { attemptsOf, historyEntryOf, weeklySubmissionOf } from './testRecords';

interface Submission {
  title: string;
  /** The window of the daily quiz whose questions it has. */
  dailyPeriodIndex?: number;
  weeklyTest?: WeeklyTestRef;
  queue: AttemptQueue;
  /** From now on the phone or the service has the test, whatever becomes of the app. */
  onHandedOver: () => void;
  /** The same, told to the open screen. */
  onOver?: (summary: TestSummary) => void;
  /** So it is with a weekly paper that has answers. */
  onPaperTaken?: () => void;
}

interface TestRecord {
  write: UnsentWrite;
  post: () => Promise<{ error?: unknown }>;
}

/** Sends a finished test: its answers, and then the test as a whole. Never rejects. */
export function useTestSubmission(submission: Submission) {
  const { title, dailyPeriodIndex, weeklyTest, queue } = submission;
  const { onHandedOver, onOver, onPaperTaken } = submission;
  const user = userId(useCurrentUser());
  /** Empty when a test that was left signed out is opened again. */
  const [opener] = useState(user);
  // The session may end during the test, which stays the test of whoever began it.
  const [taker, setTaker] = useState(currentOwner);
  const [saveTest] = useSaveTestHistoryMutation();
  const [submitPaper] = useSubmitWeeklyTestMutation();
  const [isSubmitting, setSubmitting] = useState(false);
  const isPaperTaken = weeklyTest?.isTaken === true;

  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => void (isOpen.current = false);
  }, []);

  async function sendPaper(paper: WeeklySubmission) {
    const answer = await submitPaper(paper);
    if (answer.data?.data?.notAttempted) {
      dialog.alert(
        'Paper still open',
        'You did not answer anything, so this week’s attempt has not been used.',
      );
    }
    return answer;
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
    return { write, post: () => saveTest(body) };
  }

  async function send(record?: TestRecord) {
    setSubmitting(true);
    // What the phone has no room for stays in the queue and goes with the next attempt.
    await queue.drain().catch(() => {});
    const isSafe = !record || (await deliver(record.write, record.post));
    setSubmitting(false);
    if (isSafe) return;
    dialog.error(
      'This test isn’t saved',
      `There is no connection, and your phone is full. Keep the app open: “${title}” is sent as soon as possible.`,
    );
  }

  function handOver(summary: TestSummary, isPaper = false) {
    onHandedOver();
    if (!isOpen.current) return;
    onOver?.(summary);
    if (isPaper) onPaperTaken?.();
  }

  async function submit(summary: TestSummary) {
    const owner = taker.userId ? taker : currentOwner();
    if (!owner.userId) return handOver(summary);
    const attempts = attemptsOf(summary, owner.userId);
    if (owner.userId === user) queue.addAttempt(...attempts);
    // They wait for a user who isn't signed in any more.
    else if (attempts.length) takeOver({ ...owner, url: SAVE_ATTEMPTS, body: { attempts } });
    if (attempts.length && isCurrent(owner)) noteDailyTest(dailyPeriodIndex);
    const record = recordOf(summary, owner);
    const isKept = !record || keepUnsent(record.write, record.write);
    const isPaper = Boolean(weeklyTest && record && attempts.length);
    if (isKept) handOver(summary, isPaper);
    await send(record);
    if (!isKept) handOver(summary, isPaper);
  }

  return {
    submit,
    /** The next test in the same place is the test of whoever is there now. */
    beginAgain: () => setTaker(currentOwner()),
    isSubmitting,
    isPaperTaken,
  };
}
