import type { ProfileAnswers } from '../api/shapes/profile';
import { counted } from '../core/counted';
import { dialog } from '../core/dialog';
import { listOf } from '../core/fields';
import { openDealt, type DealtDeck, type DeckMode } from './useDeck';

interface SetAnswer {
  data?: ProfileAnswers['getRandomQuestions'];
  error?: unknown;
}

/**
 * Opens what the service has dealt. Else nothing matched what was asked for, or there is no telling.
 * Of `wanted` unsolved questions fewer may be left: a test must not turn out shorter unannounced.
 */
export function openSet(
  mode: DeckMode,
  { data: answer, error }: SetAnswer,
  deck: Omit<DealtDeck, 'questions'>,
  wanted = 0,
): 'opened' | 'none' | 'failed' {
  const set = error ? undefined : answer?.data;
  const questions = answer?.success ? listOf(set?.questions) : [];
  if (!questions.length) return set?.returned === 0 ? 'none' : 'failed';
  const open = () => openDealt(mode, { ...deck, questions });
  if (questions.length >= wanted) open();
  else {
    dialog.confirm({
      variant: 'info',
      title: `${questions.length} of ${counted(wanted, 'question')}`,
      message: 'No more unsolved questions were found for this choice.',
      confirmLabel: 'Start',
      onConfirm: open,
    });
  }
  return 'opened';
}

/**
 * The service takes subjects in one text, parted by commas: one that has a comma in its name is not
 * found, and what is said of its questions can't be believed.
 */
export const hasTornName = (subjects: readonly string[]): boolean =>
  subjects.some((name) => name.includes(','));
