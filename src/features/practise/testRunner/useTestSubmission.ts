import { useEffect, useRef, useState } from 'react';
import { noteDailyTest } from '../../../api/dailyWindows';
import { SAVE_TEST, useSaveTestHistoryMutation } from '../../../api/profileApi';
import { SAVE_ATTEMPTS } from '../../../api/questionsApi';
import { SUBMIT_PAPER, useSubmitWeeklyTestMutation } from '../../../api/weeklyTestApi';
import type { WeeklySubmission, WeeklyTestRef } from '../../../api/shapes/weekly';
import { dialog } from '../../../core/dialog';
import { useUncoveredCheck } from '../../../core/navigation/useUncoveredCheck';
import {
  deliver,
  keepUnsent,
  queueOrphan,
  type UnsentWrite,
} from '../../../core/offline/unsentWrites';
import { currentOwner, isCurrent, type WriteOwner } from '../../../core/offline/queueStore';
import { useCurrentUserId } from '../../../core/session/useCurrentUser';
import type { AttemptQueue } from '../../../questions/attemptQueue';
import type { TestSummary } from './scoreTest';
import { attemptsOf, historyEntryOf, weeklySubmissionOf } from './testRecords';

interface Submission {
  title: string;
  /** The window of the daily quiz to which the questions belong, and the subject that was chosen there. */
  dailyPeriodIndex?: number;
  dailyFilterCollectionName?: string;
  weeklyTest?: WeeklyTestRef;
  queue: AttemptQueue;
  /** Called once the test is stored on the phone or sent: it can't be lost any more. */
  onStored: () => void;
  /** Called together with `onStored`, if the screen is still open. */
  onResultChange?: (summary: TestSummary) => void;
  /** Called together with `onResultChange` for a weekly paper that has answers. */
  onPaperTaken?: () => void;
}

interface TestRecord {
  write: UnsentWrite;
  post: () => Promise<{ error?: unknown }>;
}

/** Sends a finished test: its answers, and then the test as a whole. Never rejects. */
export function useTestSubmission(submission: Submission) {
  const { title, weeklyTest, queue } = submission;
  const { onStored, onResultChange, onPaperTaken } = submission;
  const user = useCurrentUserId();
  /** Who opened the test. Empty if it was left signed out and is opened again. */
  const [opener] = useState(user);
  // The owner at the start: if the session ends during the test, it still belongs to them.
  const [testOwner, setTestOwner] = useState(currentOwner);
  const [saveTest] = useSaveTestHistoryMutation();
  const [submitPaper] = useSubmitWeeklyTestMutation();
  const [isSubmitting, setSubmitting] = useState(false);
  const isPaperTaken = weeklyTest?.isTaken === true;
  const isUncovered = useUncoveredCheck();

  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => void (isOpen.current = false);
  }, []);

  async function sendPaper(paper: WeeklySubmission) {
    const answer = await submitPaper(paper);
    if (answer.data?.data?.notAttempted && isUncovered()) {
      dialog.alert(
        'Paper still open',
        'You did not answer anything, so this week’s attempt has not been used.',
      );
    }
    return answer;
  }

  /**
   * The record of the whole test, and the request that sends it while its user is signed in. None for a
   * weekly paper that was submitted before or is another user's: a retake only saves its answers.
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
    // Answers for which the phone has no room stay in the queue, and go with its next batch.
    await queue.drain().catch(() => {});
    const isSafe = !record || (await deliver(record.write, record.post));
    setSubmitting(false);
    if (isSafe) return;
    dialog.error(
      'This test isn’t saved',
      `There is no connection, and this device has no room left. Keep the app open: “${title}” is sent as soon as possible.`,
    );
  }

  function reportStored(summary: TestSummary, isPaper = false) {
    onStored();
    if (!isOpen.current) return;
    onResultChange?.(summary);
    if (isPaper) onPaperTaken?.();
  }

  async function submit(summary: TestSummary) {
    const owner = testOwner.userId ? testOwner : currentOwner();
    if (!owner.userId) return reportStored(summary);
    const attempts = attemptsOf(summary, owner.userId);
    if (owner.userId === user) queue.addAttempt(...attempts);
    // Their user has signed out: the answers wait on the phone.
    else if (attempts.length) queueOrphan({ ...owner, url: SAVE_ATTEMPTS, body: { attempts } });
    if (attempts.length && isCurrent(owner)) {
      noteDailyTest(submission.dailyPeriodIndex, submission.dailyFilterCollectionName);
    }
    const record = recordOf(summary, owner);
    const isKept = !record || keepUnsent(record.write, record.write);
    const isPaper = Boolean(weeklyTest && record && attempts.length);
    if (isKept) reportStored(summary, isPaper);
    await send(record);
    if (!isKept) reportStored(summary, isPaper);
  }

  return {
    submit,
    /** A retake belongs to whoever is signed in now. */
    beginAgain: () => setTestOwner(currentOwner()),
    isSubmitting,
    isPaperTaken,
  };
}
