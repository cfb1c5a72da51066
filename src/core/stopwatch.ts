/** Measures how long it runs. Independent of the phone's clock, which may be corrected meanwhile. */
export function createStopwatch(earlierMs = 0) {
  let counted = earlierMs;
  let since: number | null = null;
  const elapsed = () => counted + (since === null ? 0 : performance.now() - since);
  return {
    /** In milliseconds. */
    elapsed,
    run(isRunning: boolean): void {
      counted = elapsed();
      since = isRunning ? performance.now() : null;
    },
  };
}
