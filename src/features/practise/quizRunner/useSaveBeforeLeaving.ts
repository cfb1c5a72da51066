import { useNavigation, usePreventRemove, type NavigationAction } from '@react-navigation/native';
import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { dialog } from '../../../core/dialog';
import type { AttemptQueue } from '../../../questions/attemptQueue';

/**
 * Holds the screen, however it is left, until its answers are saved. Gives true while it does so:
 * on a dead connection that takes as long as a request may.
 */
export function useSaveBeforeLeaving(queue: AttemptQueue): boolean {
  const navigation = useNavigation();
  const hasUnsaved = useSyncExternalStore(queue.subscribe, queue.hasUnsaved);
  const [isSaving, setSaving] = useState(false);
  const [leave, setLeave] = useState<NavigationAction>();
  // A second Back may come before the first one's render.
  const isHeld = useRef(false);

  async function saveAndLeave(action: NavigationAction) {
    if (isHeld.current) return;
    isHeld.current = true;
    setSaving(true);
    try {
      await queue.drain();
      setLeave(action);
    } catch {
      dialog.confirm({
        title: "Couldn't save progress",
        message: 'Your latest answers could not be saved. Leave anyway?',
        variant: 'danger',
        confirmLabel: 'Leave anyway',
        cancelLabel: 'Stay',
        onConfirm: () => setLeave(action),
      });
    }
    isHeld.current = false;
    setSaving(false);
  }

  usePreventRemove(hasUnsaved && !leave, ({ data }) => void saveAndLeave(data.action));
  useEffect(() => {
    if (leave) navigation.dispatch(leave);
  }, [leave, navigation]);

  return isSaving;
}
