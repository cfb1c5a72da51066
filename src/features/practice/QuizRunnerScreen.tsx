/**
 * Takes no props and renders nothing; it returns null.
 */
export function QuizRunnerScreen() {
  return null;
}
