/*
 * Words the two questions that a user has to confirm during a test: whether to submit it and
 * whether to leave it. The functions only build the text; the callbacks passed to them do the
 * work.
 */
import { dialog } from '../../../core/dialog';
import { confirmLeaving } from '../../../core/navigation/leaveGuard';

interface TestCounts {
  total: number;
  answered: number;
  flagged: number;
}

export function askToSubmit({ total, answered, flagged }: TestCounts, onConfirm: () => void) {
  const unanswered = total - answered;
  // Lines that don't apply are `false`. They are filtered out by comparison with `false`, not by
  // truthiness, which would also remove the blank line before the closing question.
  const lines = [
    `• Answered: ${answered} of ${total}`,
    unanswered > 0 && `• Unanswered: ${unanswered}`,
    flagged > 0 && `• Flagged for review: ${flagged}`,
    '',
    unanswered > 0
      ? 'You still have unanswered questions. Submit anyway?'
      : 'Submit your answers and see your score?',
  ];
  dialog.confirm({
    title: 'Submit test?',
    message: lines.filter((line) => line !== false).join('\n'),
    variant: unanswered > 0 ? 'warning' : 'info',
    confirmLabel: 'Submit',
    cancelLabel: 'Keep going',
    onConfirm,
  });
}

/** What becomes of the answers. */
const onLeaving = {
  kept: 'Your progress is saved — you can resume later.',
  gone: 'Your answers will be lost: the next test has other questions.',
  noRoom: 'This device has no room left to save your answers: they will be lost.',
};

export const askToLeaveTest = (answers: keyof typeof onLeaving, leave: () => void) =>
  confirmLeaving('Leave test?', onLeaving[answers], leave);
