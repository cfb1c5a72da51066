import { useEffect, useEffectEvent } from 'react';
import {
  useContinueFocusMutation,
  useSetFocusMutation,
  useStopFocusMutation,
} from '../api/focusApi';
import type { FocusAnswers } from '../api/shapes/organisers';
import { useReadServiceClock } from '../api/useReadServiceClock';
import { localDateKey } from '../core/dates';
import { kv, trySet, tryStore } from '../core/kv';
import { repeatEvery } from '../core/repeatEvery';
import { serviceNow } from '../core/serviceClock';
import { useOneAtATime } from '../core/useOneAtATime';
import { dayToEnd, HEARTBEAT_MS, logsFor } from './focusTimer';
import { overrunOf, phaseKey, phaseStart, readPhase, screenEndsPhase } from './pomodoroPhase';
import { useNewestLogs } from './useNewestLogs';

type Logs = FocusAnswers['getFocusLogs'] | undefined;

interface LogsQuery {
  data?: Logs;
  refetch: () => PromiseLike<{ data?: Logs; isError: boolean }>;
}

const readStoredPhase = () => tryStore(() => kv.getString(phaseKey()));
const currentLogs = (answer: Logs) => logsFor(localDateKey(new Date(serviceNow())), answer);

/** What the service has counted beyond the end of the saved phase. */
export function overrunIn(answer: Logs) {
  const phase = readPhase(readStoredPhase());
  return phase ? overrunOf(phase, currentLogs(answer), serviceNow()) : [];
}

/** Forgets a phase that has ended, with its time corrected: later changes of the day's time must stay. */
function forgetEndedPhase(answer: Logs) {
  const phase = readPhase(readStoredPhase());
  const hasEnded = answer && phase?.log.activeSince && !phaseStart(phase, currentLogs(answer));
  if (hasEnded && !overrunIn(answer).length) trySet(phaseKey(), '');
}

/**
 * Ends a pomodoro phase that ran out while the Focus screen or the app was closed, and corrects the
 * time that the service has counted beyond its end. Also ends the day of any timer that runs over midnight, if the
 * service doesn't: today's timer couldn't be paused. `onEnded`: the timer of a phase was stopped.
 */
export function usePhaseEnd({ data, refetch }: LogsQuery, onEnded: () => void): void {
  const [stop] = useStopFocusMutation();
  const [set] = useSetFocusMutation();
  const [goOn] = useContinueFocusMutation();
  const readClock = useReadServiceClock();
  const { run } = useOneAtATime();
  // The Focus screen may have saved a phase from newer logs than this hook last rendered with. By the older ones, the
  // phase would look ended.
  const newestLogs = useNewestLogs();

  async function correctTimes() {
    await readClock();
    // Another phone may have stopped the timer and started another one.
    const { data: fresh, isError } = await refetch();
    if (isError) return;
    const days = dayToEnd(fresh, serviceNow());
    if (days && (await goOn(days)).error) return;
    const stored = readStoredPhase();
    // Setting the time by hand changes the stored phase: the time must then stay as it was typed.
    const isUnchanged = () => readStoredPhase() === stored;
    for (const { isRunning, ...day } of overrunIn(fresh)) {
      if (isRunning) {
        if (screenEndsPhase.isHeld() || !isUnchanged() || (await stop({ date: day.date })).error)
          return;
        onEnded();
      }
      if (!isUnchanged() || (await set(day)).error) return;
    }
  }
  const check = useEffectEvent(() => {
    const logs = newestLogs();
    forgetEndedPhase(logs);
    if (overrunIn(logs).length || dayToEnd(logs, serviceNow())) void run(correctTimes);
  });
  useEffect(() => {
    check();
    return repeatEvery(HEARTBEAT_MS, () => check());
  }, [data]);
}
