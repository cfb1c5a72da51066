/*
 * Puts a small button in the sheet's header that starts or pauses the focus timer, with the
 * running time as its text. The outcome of a press is told in a toast, except when a sign-in is
 * needed: that goes to a failure dialog, which is given `onClose`.
 */
import { Text } from 'react-native';
import { formatClock } from '../../core/duration';
import { reportFailure } from '../../core/failureDialogs';
import { needsSignIn, notDoneMessage } from '../../core/requests/failureMessage';
import { useFocusTimer } from '../../organisers/useFocusTimer';
import { useLiveSeconds } from '../../organisers/useLiveSeconds';
import { DrawnIcon } from '../../ui/icons';
import { Tappable } from '../../ui/Tappable';
import { tints } from '../../ui/theme';
import type { ShowToast } from '../../ui/Toast';

/**
 * A triangle pointing right, from x 6 to its tip at x 20.
 */
const PLAY = 'M6 3.5v17L20 12Z';
/**
 * Two bars, each 5 wide and 16 high, with a gap of 4.
 */
const PAUSE = 'M5 4h5v16H5ZM14 4h5v16h-5Z';

interface FocusToggleProps {
  showToast: ShowToast;
  /** Closes the sheet, which would cover the sign-in. */
  onClose: () => void;
}

/** Starts and pauses the day's focus timer. */
export function FocusToggle({ showToast, onClose }: FocusToggleProps) {
  const timer = useFocusTimer();
  const { isRunning, isBusy } = timer;
  // Drawn only while the timer runs; a paused one shows "Start timer" instead.
  const seconds = useLiveSeconds(timer.log);
  const color = isRunning ? tints.rose : tints.indigo;

  const toggle = () =>
    timer.toggle((error) => {
      // `isRunning` below is the state before the press, so true means that the timer has just
      // been paused.
      const refused = 'Failed to update focus timer';
      if (error && needsSignIn(error)) reportFailure(error, refused, undefined, onClose);
      else if (error) showToast(notDoneMessage(error, refused), 'error');
      else if (isRunning) showToast('Focus timer paused');
      else showToast('Focus timer started — it floats in the Study Dock');
    });

  return (
    <Tappable
      label={isRunning ? 'Pause focus timer' : 'Start timer'}
      disabled={isBusy}
      className="min-h-11 flex-row items-center gap-1 pl-2 active:opacity-60 disabled:opacity-50"
      onPress={() => void toggle()}
    >
      <DrawnIcon path={isRunning ? PAUSE : PLAY} size={12} color={color} isFilled />
      <Text className="text-xs/5 font-bold tabular-nums" style={{ color }}>
        {isRunning ? formatClock(seconds) : 'Start timer'}
      </Text>
    </Tappable>
  );
}
