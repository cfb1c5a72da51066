interface StopwatchOptions {
  paused?: boolean;
  capMs?: number;
  tick?: boolean;
}

/** Starts anew whenever the key changes. */
export function useActiveStopwatch(
  _key: unknown,
  _options: StopwatchOptions = {},
): { elapsedMs: number; getElapsedMs: () => number } {
  return { elapsedMs: 0, getElapsedMs: () => 0 };
}
