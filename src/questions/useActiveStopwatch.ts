import { useEffect, useEffectEvent, useState } from 'react';
import { followApp } from '../core/followApp';
import { onTick } from '../core/onTick';
import { MAX_ANSWER_MS } from './attempts';

interface StopwatchOptions {
  paused?: boolean;
  capMs?: number;
  tick?: boolean;
}

/** Reads the clock at each start and stop only, so no timer's delay adds up. */
function createStopwatch() {
  let counted = 0;
  let runningSince: number | null = null;
  const elapsed = () => counted + (runningSince === null ? 0 : Date.now() - runningSince);
  return {
    elapsed,
    start() {
      runningSince ??= Date.now();
    },
    stop() {
      counted = elapsed();
      runningSince = null;
    },
  };
}

/** How long the app was in front and the watch not paused. Starts anew whenever the key changes. */
export function useActiveStopwatch(
  key: unknown,
  { paused = false, capMs = MAX_ANSWER_MS, tick = true }: StopwatchOptions = {},
): { elapsedMs: number; getElapsedMs: () => number } {
  const [run, setRun] = useState(() => ({ key, watch: createStopwatch(), elapsedMs: 0 }));
  if (!Object.is(run.key, key)) setRun({ key, watch: createStopwatch(), elapsedMs: 0 });
  const { watch, elapsedMs } = run;
  // The phone's clock may be set back meanwhile.
  const getElapsedMs = () => Math.max(0, Math.min(capMs, watch.elapsed()));

  useEffect(() => {
    if (paused) return undefined;
    return followApp((isActive) => (isActive ? watch.start() : watch.stop()));
  }, [watch, paused]);

  const showElapsed = useEffectEvent(() => setRun({ ...run, elapsedMs: getElapsedMs() }));
  useEffect(() => (tick ? onTick(1000, showElapsed) : undefined), [tick]);

  return { elapsedMs, getElapsedMs };
}
