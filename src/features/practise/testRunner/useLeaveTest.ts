import { useLeaveGuard } from '../../../core/navigation/leaveGuard';
import { askToLeaveTest } from './testDialogs';

interface LeavingTest {
  hasAnswers: boolean;
  /** The test can't be opened again. */
  isGone: boolean;
  /** The answers are stored on the phone. */
  isKept: boolean;
  onExit: () => void;
}

/**
 * If answers would be lost, asks before the screen is left, in whatever way. Returns the handler of the
 * header's arrow, which also asks when they are kept.
 */
export function useLeaveTest({ hasAnswers, isGone, isKept, onExit }: LeavingTest) {
  useLeaveGuard(hasAnswers && (isGone || !isKept), (leave) =>
    askToLeaveTest(isKept ? 'gone' : 'noRoom', leave),
  );
  return () => (isGone || !isKept ? onExit() : askToLeaveTest('kept', onExit));
}
