import { dialog } from '../core/dialog';
import { pluralize } from '../core/pluralize';

/**
 * Asks first if saved cards have notes, or may have some (`notes` is undefined): the service deletes these with the
 * cards.
 */
export function confirmCardRemoval(
  cards: number,
  notes: number | undefined,
  onConfirm: () => void,
): void {
  if (notes === 0) return onConfirm();
  dialog.confirm({
    title: `Remove ${pluralize(cards, 'flashcard')}?`,
    message: notes
      ? `This also deletes ${pluralize(notes, 'note')} that you wrote.`
      : 'If you wrote a note on it, this deletes the note, too.',
    confirmLabel: 'Remove',
    variant: 'danger',
    icon: 'trash-2',
    onConfirm,
  });
}
