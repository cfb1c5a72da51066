import { useEffect, useEffectEvent } from 'react';
import { useStore } from 'react-redux';
import { focusApi, useSetFocusMutation, useStopFocusMutation } from '../api/focusApi';
import type { FocusAnswers } from '../api/shapes/organisers';
import { useClockRead } from '../api/useClockRead';
import { listOf } from '../core/fields';
import { kv, trySet, tryStore } from '../core/kv';
import { onTick } from '../core/onTick';
import { serviceNow } from '../core/serviceClock';
import { useOneAtATime } from '../core/useOneAtATime';
import { HEARTBEAT_MS } from './focusTimer';
import { overrunOf, phaseKey, phaseStart, readPhase } from './pomodoroPhase';

type Logs = FocusAnswers['getFocusLogs'] | undefined;

interface LogsAsked {
  data?: Logs;
  refetch: () => PromiseLike<{ data?: Logs }>;
}

const keptPhase = () => tryStore(() => kv.getString(phaseKey()));

/**
 * Ends a pomodoro's phase that is over while its screen isn't there, or the app was closed, and takes
 * back what the service has counted beyond its end.
 */
export function usePhaseEnd({ data, refetch }: LogsAsked): void {
  const [stop] = useStopFocusMutation();
  const [set] = useSetFocusMutation();
  const readClock = useClockRead();
  const { run } = useOneAtATime();
  const store = useStore();
  // The Focus screen may have kept a phase from newer logs than this one was last drawn with: by the older
  // ones, it would have ended already.
  const newestLogs = () => focusApi.endpoints.getFocusLogs.select()(store.getState() as never).data;

  function overrunIn(answer: Logs) {
    const kept = readPhase(keptPhase());
    if (!kept || !answer) return [];
    const logs = listOf(answer.logs);
    const overrun = overrunOf(kept, logs, serviceNow());
    // It has ended as it should: what is changed in its day from now on is none of its time.
    if (!kept.isAsked && !overrun.length && !phaseStart(kept, logs)) trySet(phaseKey(), '');
    return overrun;
  }

  async function putRight() {
    await readClock();
    // Another phone may have stopped it, and started another one.
    const { data: fresh } = await refetch();
    const phase = keptPhase();
    // Whoever sets the time by hand meanwhile lets go of it.
    const isKept = () => keptPhase() === phase;
    for (const { isRunning, ...day } of overrunIn(fresh)) {
      if (isRunning && (!isKept() || (await stop({ date: day.date })).error)) return;
      if (!isKept() || (await set(day)).error) return;
    }
  }
  const check = useEffectEvent(() => {
    if (overrunIn(newestLogs()).length) void run(putRight);
  });
  useEffect(() => {
    check();
    return onTick(HEARTBEAT_MS, () => check());
  }, [data]);
}
