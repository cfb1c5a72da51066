import { useEffect, useEffectEvent, useState } from 'react';
import { watchAppInUse } from '../core/watchAppInUse';
import { repeatEvery } from '../core/repeatEvery';
import { createStopwatch } from '../core/stopwatch';
import { MAX_ANSWER_MS } from './attempts';

interface StopwatchOptions {
  paused?: boolean;
  capMs?: number;
  /** Renders every second to keep `elapsedMs` up to date. Not needed for `getElapsedMs`. */
  tick?: boolean;
}

/** Measures how long the app is in front and the watch isn't paused. Restarts when `key` changes. */
export function useActiveStopwatch(
  key: unknown,
  { paused = false, capMs = MAX_ANSWER_MS, tick = true }: StopwatchOptions = {},
): { elapsedMs: number; getElapsedMs: () => number } {
  const [run, setRun] = useState(() => ({ key, watch: createStopwatch(), elapsedMs: 0 }));
  if (!Object.is(run.key, key)) setRun({ key, watch: createStopwatch(), elapsedMs: 0 });
  const { watch, elapsedMs } = run;
  const getElapsedMs = () => Math.min(capMs, Math.round(watch.elapsed()));

  useEffect(() => (paused ? undefined : watchAppInUse(watch.run)), [watch, paused]);

  const showElapsed = useEffectEvent(() => setRun({ ...run, elapsedMs: getElapsedMs() }));
  useEffect(() => (tick ? repeatEvery(1000, showElapsed) : undefined), [tick]);

  return { elapsedMs, getElapsedMs };
}
