/*
 * Words the two questions asked before a test is submitted or left. Neither acts itself: the
 * caller's onConfirm is handed to the dialog.
 */
import { dialog } from '../../core/dialog';

interface TestCounts {
  total: number;
  answered: number;
  flagged: number;
}

export function askToSubmit({ total, answered, flagged }: TestCounts, onConfirm: () => void) {
  const unanswered = total - answered;
  // A line that doesn't apply becomes `false` and is dropped. The filter compares with `false`
  // because a test for truthy values would also drop the empty string, which makes the blank line.
  // With 17 of 20 answered and no flags, the message has the two counts, the blank line and the
  // question.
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

/**
 * isKept changes only the message; leaving is confirmed either way.
 */
export const askToLeave = (isKept: boolean, onConfirm: () => void) =>
  dialog.confirm({
    title: 'Leave test?',
    message: isKept
      ? 'Your progress is saved — you can resume later.'
      : 'This phone has no room left to save your answers: they will be lost.',
    variant: 'danger',
    confirmLabel: 'Leave',
    cancelLabel: 'Stay',
    onConfirm,
  });
