import { useHeldScreen } from '../../../core/navigation/leaving';
import { askToLeaveTest } from './testDialogs';

interface LeavingTest {
  hasAnswers: boolean;
  isDealtAnew: boolean;
  /** The phone has the answers. */
  isKept: boolean;
  onExit: () => void;
}

/**
 * Holds the screen, however it is left, while answers would be lost with it. Gives what the header's
 * arrow does, which also says when they are not.
 */
export function useLeaveTest({ hasAnswers, isDealtAnew, isKept, onExit }: LeavingTest) {
  useHeldScreen(hasAnswers && (isDealtAnew || !isKept), (leave) =>
    askToLeaveTest(isKept ? 'dealtAnew' : 'noRoom', leave),
  );
  return () => (isDealtAnew || !isKept ? onExit() : askToLeaveTest('kept', onExit));
}
