import { useEffect, useSyncExternalStore } from 'react';
import { AppState } from 'react-native';
import { dialog } from '../../../core/dialog';
import { currentUserId } from '../../../core/session/session';
import type { AttemptQueue } from '../../../questions/attemptQueue';

/** Saves when the app leaves the foreground, and whenever the user asks for it. */
export function useAnswerSaving(queue: AttemptQueue) {
  const isSending = useSyncExternalStore(queue.subscribe, queue.isSending);

  useEffect(() => {
    const appState = AppState.addEventListener('change', (state) => {
      if (state !== 'active') queue.drainQuietly();
    });
    return () => appState.remove();
  }, [queue]);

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
