import { useRef, useState, useSyncExternalStore } from 'react';
import { dialog } from '../../../core/dialog';
import { useHeldScreen } from '../../../core/navigation/leaving';
import type { AttemptQueue } from '../../../questions/attemptQueue';

/**
 * Holds the screen, however it is left, until its answers are saved. Gives true while it does so:
 * on a dead connection that takes as long as a request may.
 */
export function useSaveBeforeLeaving(queue: AttemptQueue): boolean {
  const hasUnsaved = useSyncExternalStore(queue.subscribe, queue.hasUnsaved);
  const [isSaving, setSaving] = useState(false);
  // A second Back may come before the first one's render.
  const isHeld = useRef(false);

  async function saveAndLeave(leave: () => void) {
    if (isHeld.current) return;
    isHeld.current = true;
    setSaving(true);
    try {
      await queue.drain();
      leave();
    } catch {
      dialog.confirm({
        title: "Couldn't save progress",
        message: 'Your latest answers could not be saved. Leave anyway?',
        variant: 'danger',
        confirmLabel: 'Leave anyway',
        cancelLabel: 'Stay',
        onConfirm: leave,
      });
    }
    isHeld.current = false;
    setSaving(false);
  }

  useHeldScreen(hasUnsaved, (leave) => void saveAndLeave(leave));
  return isSaving;
}
