import { kv } from '../core/kv';

export const MISTAKES_VERDICTS_KEY = 'pl-mistakes-verdicts';

/** By question id: whether its first answer in the last mistake session was right, and no guess. */
export type MistakesVerdicts = Record<string, boolean>;

/**
 * Begins a mistake session. The returned function takes every answer, and keeps the first to each question.
 */
export function createMistakeVerdicts() {
  const verdicts: MistakesVerdicts = {};
  return function record(questionId: string, isKnown: boolean): void {
    if (questionId in verdicts) return;
    verdicts[questionId] = isKnown;
    kv.setJSON(MISTAKES_VERDICTS_KEY, verdicts);
  };
}

/** Returns and deletes the verdicts of the last mistake session: they must count only once. */
export function takeMistakeVerdicts(): MistakesVerdicts {
  const verdicts = kv.getJSON<MistakesVerdicts>(MISTAKES_VERDICTS_KEY);
  kv.delete(MISTAKES_VERDICTS_KEY);
  return verdicts ?? {};
}
