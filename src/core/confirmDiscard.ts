import { dialog } from './dialog';

/** Leaves at once, or asks first if unsaved text would be lost. */
export function confirmDiscard(isUnsaved: boolean, leave: () => void): void {
  if (!isUnsaved) return leave();
  dialog.confirm({
    title: 'Leave without saving?',
    message: 'What you wrote is not saved yet and would be lost.',
    confirmLabel: 'Discard',
    cancelLabel: 'Keep writing',
    variant: 'danger',
    icon: 'trash-2',
    onConfirm: leave,
  });
}
