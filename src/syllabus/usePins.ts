import { useGetPinsQuery, useTogglePinMutation } from '../api/pinsApi';
import { sayRefused } from '../api/sayIfRefused';
import type { PinToggle } from '../api/shapes/home';
import { dialog } from '../core/dialog';
import { listOf } from '../core/fields';
import { failureMessage, wasAborted } from '../core/requests/failureMessage';
import { userId } from '../core/session/authSlice';
import { useCurrentUser } from '../core/session/useCurrentUser';
import { pinnedIn, type Pinned } from './pins';

interface Pins {
  /** Null until it has been loaded once: a flip would then take away what nobody sees. */
  pinned: Pinned | null;
  toggle: (itemKey: string, label: string) => void;
}

/** The pins of one part of the app. A guest has none. */
export function usePins(section: PinToggle['section']): Pins {
  'use memo'; // The list that they lead must stay the same object.
  const isGuest = !userId(useCurrentUser());
  const query = useGetPinsQuery(undefined, { skip: isGuest });
  const [togglePin] = useTogglePinMutation();
  // Never `data`, which is that of the last user until the new one's has come.
  const { currentData } = query;

  async function toggle(itemKey: string, label: string) {
    const { error } = await togglePin({ section, itemKey, label });
    if (!error || wasAborted(error)) return;
    // Anything else, such as a lost connection, says nothing about the shelf.
    const isFull = 'status' in error && error.status === 400;
    if (isFull) dialog.alert('Pinned shelf is full', failureMessage(error));
    else sayRefused(label, error);
  }

  return {
    pinned: isGuest || currentData ? pinnedIn(section, listOf(currentData?.data)) : null,
    toggle: (itemKey, label) => void toggle(itemKey, label),
  };
}
