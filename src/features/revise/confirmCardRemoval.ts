import { dialog } from '../../core/dialog';
import { pluralize } from '../../core/pluralize';

/** Asks first if saved cards have notes: the service deletes these with them. */
export function confirmCardRemoval(cards: number, notes: number, onConfirm: () => void): void {
  if (!notes) return onConfirm();
  dialog.confirm({
    title: `Remove ${pluralize(cards, 'flashcard')}?`,
    message: `This also deletes ${pluralize(notes, 'note')} that you wrote.`,
    confirmLabel: 'Remove',
    variant: 'danger',
    icon: 'trash-2',
    onConfirm,
  });
}
