import { useGetFocusLogsQuery, useStartFocusMutation, useStopFocusMutation } from '../api/focusApi';
import { useHeldUser } from '../core/session/useHeldUser';
import { useToday } from '../core/useToday';
import { todayLogFrom } from './focusTimer';

/** The day's focus timer: one for the whole app, wherever it is started or paused. */
export function useFocusTimer() {
  const isGuest = useHeldUser() === null;
  const date = useToday();
  const { currentData } = useGetFocusLogsQuery(undefined, { skip: isGuest });
  const [startFocus, starting] = useStartFocusMutation();
  const [stopFocus, stopping] = useStopFocusMutation();
  const log = todayLogFrom(currentData, date);
  const isRunning = Boolean(log?.activeSince);
  return {
    date,
    log,
    isRunning,
    isBusy: starting.isLoading || stopping.isLoading,
    toggle: () => (isRunning ? stopFocus : startFocus)({ date }),
  };
}
