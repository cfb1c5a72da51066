import { useEffect, useEffectEvent } from 'react';
import { useSetFocusMutation, useStopFocusMutation } from '../api/focusApi';
import type { FocusAnswers } from '../api/shapes/organisers';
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

/**
 * Ends a pomodoro's phase that is over while its screen isn't there, or the app was closed, and takes
 * back what the service has counted beyond its end.
 */
export function usePhaseEnd({ data, refetch }: LogsAsked): void {
  const [stop] = useStopFocusMutation();
  const [set] = useSetFocusMutation();
  const { run } = useOneAtATime();

  function overrunIn(answer: Logs) {
    const kept = readPhase(tryStore(() => kv.getString(phaseKey())));
    if (!kept || !answer) return [];
    const logs = listOf(answer.logs);
    const overrun = overrunOf(kept, logs, serviceNow());
    // It has ended as it should: what is changed in its day from now on is none of its time.
    if (kept.log && !overrun.length && !phaseStart(kept, logs)) trySet(phaseKey(), '');
    return overrun;
  }

  async function putRight() {
    // Another phone may have stopped it, and started another one.
    const { data: fresh } = await refetch();
    for (const { isRunning, ...day } of overrunIn(fresh)) {
      if (isRunning && (await stop({ date: day.date })).error) return;
      if ((await set(day)).error) return;
    }
  }
  const check = useEffectEvent(() => {
    if (overrunIn(data).length) void run(putRight);
  });
  useEffect(() => {
    check();
    return onTick(HEARTBEAT_MS, () => check());
  }, [data]);
}
