import { useHeldScreen } from '../../../core/navigation/leaving';
import { askToLeaveTest } from './testDialogs';

interface LeavingTest {
  hasAnswers: boolean;
  /** It can't be opened again. */
  isGone: boolean;
  /** The phone has the answers. */
  isKept: boolean;
  onExit: () => void;
}

/**
 * Holds the screen, however it is left, while answers would be lost with it. Gives what the header's
 * arrow does, which also says when they are not.
 */
export function useLeaveTest({ hasAnswers, isGone, isKept, onExit }: LeavingTest) {
  useHeldScreen(hasAnswers && (isGone || !isKept), (leave) =>
    askToLeaveTest(isKept ? 'gone' : 'noRoom', leave),
  );
  return () => (isGone || !isKept ? onExit() : askToLeaveTest('kept', onExit));
}
