import type { ProfileAnswers } from '../api/shapes/profile';
import { pluralize } from '../core/pluralize';
import { dialog } from '../core/dialog';
import { listOf } from '../core/fields';
import { openDealt, type DealtDeck, type DeckMode } from './useDeck';

export interface SetAnswer {
  data?: ProfileAnswers['getRandomQuestions'];
  error?: unknown;
}

/**
 * Opens the questions that the service has dealt. "none": no question matches; "failed": that isn't known.
 * If fewer than `wanted` are left, it asks first: a test must not be shorter without notice.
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
      title: `${questions.length} of ${pluralize(wanted, 'question')}`,
      message: 'No more unsolved questions were found for this choice.',
      confirmLabel: 'Start',
      onConfirm: open,
    });
  }
  return 'opened';
}
