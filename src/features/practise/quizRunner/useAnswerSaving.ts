import { useEffect, useSyncExternalStore } from 'react';
import { dialog } from '../../../core/dialog';
import { onBackground } from '../../../core/onForeground';
import { currentUserId } from '../../../core/session/session';
import type { AttemptQueue } from '../../../questions/attemptQueue';

/** Saves when the app leaves the foreground, and whenever the user asks for it. */
export function useAnswerSaving(queue: AttemptQueue) {
  const isSending = useSyncExternalStore(queue.subscribe, queue.isSending);

  useEffect(() => onBackground(queue.drainQuietly), [queue]);

  async function submit() {
    if (!queue.hasUnsaved()) {
      dialog.alert('Progress', 'No new progress to save.');
      return;
    }
    try {
      await queue.drain();
      // If the session has ended meanwhile, another dialog says so.
      if (currentUserId()) dialog.success('Saved', 'Your progress has been saved.');
    } catch {
      dialog.error('Save failed', 'Could not save your progress. Please try again.');
    }
  }

  return { isSending, submit };
}
