import { useGetPinsQuery, useTogglePinMutation } from '../api/pinsApi';
import { sayRefused } from '../api/sayIfRefused';
import type { PinToggle } from '../api/shapes/home';
import { plainKey } from '../api/studyProgressKey';
import { dialog } from '../core/dialog';
import { displayText } from '../core/displayText';
import { listOf } from '../core/fields';
import { failureMessage, wasAborted } from '../core/requests/failureMessage';
import { useCurrentUserId } from '../core/session/useCurrentUser';
import { pinnedIn, type Pinned } from './pins';

interface Pins {
  /** Null until the pins are loaded: a flip could remove a pin that isn't shown yet. */
  pinned: Pinned | null;
  toggle: (itemKey: string, label: string) => void;
}

/** The pins of one part of the app. A guest has none. */
export function usePins(section: PinToggle['section']): Pins {
  'use memo'; // The lists sorted by `pinned` are redrawn whenever it is a new object.
  const isGuest = !useCurrentUserId();
  const query = useGetPinsQuery(undefined, { skip: isGuest });
  const [togglePin] = useTogglePinMutation();
  // `data` would show the previous user's pins until the new user's are loaded.
  const { currentData } = query;

  const pins = listOf(currentData?.data);

  async function toggle(key: string, label: string) {
    const isOwn = (pin: (typeof pins)[number]) =>
      pin.section === section && plainKey(String(pin.itemKey)) === plainKey(key);
    // A pin is taken back as it is stored, though the title may have been corrected since. There are two of one that
    // was set again after that.
    const stored = pins.filter(isOwn).map(({ itemKey }) => itemKey);
    const results = await Promise.all(
      (stored.length ? stored : [key]).map((itemKey) => togglePin({ section, itemKey, label })),
    );
    const error = results.find((result) => result.error)?.error;
    if (!error || wasAborted(error)) return;
    // Only a 400 means a full shelf.
    const isFull = 'status' in error && error.status === 400;
    if (isFull) dialog.alert('Pinned shelf is full', failureMessage(error));
    else sayRefused(displayText(label), error);
  }

  return {
    pinned: isGuest || currentData ? pinnedIn(section, pins) : null,
    toggle: (itemKey, label) => void toggle(itemKey, label),
  };
}
