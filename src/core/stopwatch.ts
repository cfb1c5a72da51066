/** A stopwatch that doesn't depend on the phone's clock, which may be corrected meanwhile. Starts paused. */
export function createStopwatch(initialMs = 0) {
  let counted = initialMs;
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
