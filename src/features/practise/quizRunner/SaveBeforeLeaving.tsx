import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { dialog } from '../../../core/dialog';
import { useLeaveGuard } from '../../../core/navigation/leaveGuard';
import { onBackground } from '../../../core/onForeground';
import type { AttemptQueue } from '../../../questions/attemptQueue';
import { SavingAnswers } from '../../../questions/SavingAnswers';

/**
 * Keeps the screen open and covered, however the user leaves it, until its answers are saved: on a dead connection,
 * until the request times out. Also saves when the app leaves the foreground.
 */
export function SaveBeforeLeaving({ queue }: { queue: AttemptQueue }) {
  const hasUnsaved = useSyncExternalStore(queue.subscribe, queue.hasUnsaved);
  const [isSaving, setSaving] = useState(false);
  // A ref, because a second Back may come before the next render.
  const isHeld = useRef(false);
  useEffect(() => onBackground(queue.drainQuietly), [queue]);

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
  return <SavingAnswers visible={isSaving} />;
}
