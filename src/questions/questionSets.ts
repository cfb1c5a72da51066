import type { ProfileAnswers } from '../api/shapes/profile';
import { listOf } from '../core/fields';
import { openDealt, type DealtDeck, type DeckMode } from './useDeck';

interface SetAnswer {
  data?: ProfileAnswers['getRandomQuestions'];
  error?: unknown;
}

/** Opens what the service has dealt. Else nothing matched what was asked for, or there is no telling. */
export function openSet(
  mode: DeckMode,
  { data: answer, error }: SetAnswer,
  deck: Omit<DealtDeck, 'questions'>,
): 'opened' | 'none' | 'failed' {
  const set = error ? undefined : answer?.data;
  const questions = answer?.success ? listOf(set?.questions) : [];
  if (!questions.length) return set?.returned === 0 ? 'none' : 'failed';
  openDealt(mode, { ...deck, questions });
  return 'opened';
}

/**
 * The service takes subjects in one text, parted by commas: one that has a comma in its name is not
 * found, and what is said of its questions can't be believed.
 */
export const hasTornName = (subjects: readonly string[]): boolean =>
  subjects.some((name) => name.includes(','));
