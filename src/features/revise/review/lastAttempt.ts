import { joined, textOf } from '../../../core/fields';
import { optionLetter } from '../../../questions/question';

const MAX_OPTIONS = 6;

const SOURCE_LABELS = new Map([
  ['practice', 'Practice'],
  ['test', 'Test'],
  ['daily', 'Daily quiz'],
  ['quickcheck', 'Quick check'],
  ['drill', 'Drill'],
  ['arena-run', 'Arena challenge'],
  ['arena-game', 'Arena game'],
]);

/** How a question was last answered. The service can send option positions as text. */
export interface LastAttempt {
  selectedAnswer?: number | string | null;
  correctAnswer?: number | string | null;
  isTimedOut?: boolean;
  source?: string | null;
}

/** Empty if no option was picked, or the position is unknown. */
function letterAt(position: LastAttempt['selectedAnswer']): string {
  const written = textOf(position).trim();
  const index = written ? Number(written) : NaN;
  return Number.isInteger(index) && index >= 0 && index < MAX_OPTIONS ? optionLetter(index) : '';
}

/** For example "You picked B · answer C · in Practice"; empty if nothing is known. */
export function describeLastAttempt(
  attempt: LastAttempt | null | undefined,
  { withSource = false } = {},
): string {
  if (!attempt) return '';
  const picked = letterAt(attempt.selectedAnswer);
  const correct = letterAt(attempt.correctAnswer);
  if (!attempt.isTimedOut && !picked) return '';
  const source = withSource && SOURCE_LABELS.get(attempt.source ?? '');
  return joined(
    [
      attempt.isTimedOut ? 'Ran out of time' : `You picked ${picked}`,
      correct && correct !== picked ? `answer ${correct}` : '',
      source ? `in ${source}` : '',
    ],
    ' · ',
  );
}
