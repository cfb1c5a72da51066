import type { SerializedError } from '@reduxjs/toolkit';
import { useGetFocusLogsQuery, useStartFocusMutation, useStopFocusMutation } from '../api/focusApi';
import { useAwaitRefetch } from '../api/useAwaitRefetch';
import { localDateKey } from '../core/dates';
import { trySet } from '../core/kv';
import { wasAborted } from '../core/requests/failureMessage';
import type { ApiError } from '../core/requests/types';
import { useCurrentUser } from '../core/session/useCurrentUser';
import { useOneAtATime } from '../core/useOneAtATime';
import { useToday } from '../core/useToday';
import { todayLogFrom } from './focusTimer';
import { phaseKey } from './pomodoroPhase';

/** The day's focus timer: one for the whole app, wherever it is started or paused. */
export function useFocusTimer() {
  const isGuest = useCurrentUser() === null;
  const logs = useGetFocusLogsQuery(undefined, { skip: isGuest });
  const date = useToday();
  const [startFocus] = useStartFocusMutation();
  const [stopFocus] = useStopFocusMutation();
  const untilRead = useAwaitRefetch();
  const { isRunning: isBusy, run } = useOneAtATime();
  const log = todayLogFrom(logs.currentData, date);
  const isRunning = Boolean(log?.activeSince);

  /** Starts or stops the timer. Calls back once the logs have been read again, with the error if it failed. */
  const toggle = (onDone: (error?: ApiError | SerializedError) => void) =>
    run(async () => {
      // A timer started here isn't a pomodoro: forget the saved phase.
      if (!isRunning) trySet(phaseKey(), '');
      const { error } = await (isRunning ? stopFocus : startFocus)({ date: localDateKey() });
      await untilRead('getFocusLogs', error);
      if (!wasAborted(error)) onDone(error);
    });
  return { date, log, isRunning, isBusy, toggle };
}
