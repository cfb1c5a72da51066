/** Counts while it is told to run. Not by the phone's clock, which may be set right meanwhile. */
export function createStopwatch(earlier = 0) {
  let counted = earlier;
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
