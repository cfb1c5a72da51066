import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { askToLeave } from './testDialogs';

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
  const navigation = useNavigation();
  usePreventRemove(hasAnswers && (isDealtAnew || !isKept), ({ data }) =>
    askToLeave(isKept ? 'dealtAnew' : 'noRoom', () => navigation.dispatch(data.action)),
  );
  return () => (isDealtAnew || !isKept ? onExit() : askToLeave('kept', onExit));
}
