import { useRef, useState, useSyncExternalStore } from 'react';
import { dialog } from '../../../core/dialog';
import { useLeaveGuard } from '../../../core/navigation/leaveGuard';
import type { AttemptQueue } from '../../../questions/attemptQueue';

/**
 * Keeps the screen open, however the user leaves it, until its answers are saved. Returns true meanwhile:
 * on a dead connection, until the request times out.
 */
export function useSaveBeforeLeaving(queue: AttemptQueue): boolean {
  const hasUnsaved = useSyncExternalStore(queue.subscribe, queue.hasUnsaved);
  const [isSaving, setSaving] = useState(false);
  // A ref, because a second Back may come before the next render.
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

  useLeaveGuard(hasUnsaved, (leave) => void saveAndLeave(leave));
  return isSaving;
}
