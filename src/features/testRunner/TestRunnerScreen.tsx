/**
 * A screen that takes no props and draws nothing.
 */
export function TestRunnerScreen() {
  return null;
}
