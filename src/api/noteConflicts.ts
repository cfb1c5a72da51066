import { kv } from '../core/kv';
import { createListeners } from '../core/listeners';
import { storeMakingRoom } from '../core/offline/storeMakingRoom';
import { recordKey } from '../core/session/ownRecords';

// When a note was changed on two devices, this phone's text becomes a second note. My Notes says so at its
// next opening, so the messages are stored.

const listeners = createListeners();
const keyOf = (userId: string) => recordKey('pl-notes-kept-beside-v1', userId);

/** One line for each second note; empty once the user has closed the notice. */
export const conflictMessages = (userId: string): string => kv.getString(keyOf(userId)) ?? '';

export const subscribeConflictMessages = listeners.add;

export function addConflictMessage(userId: string, line: string): void {
  storeMakingRoom(keyOf(userId), [conflictMessages(userId), line].filter(Boolean).join('\n'));
  listeners.call();
}

export function clearConflictMessages(userId: string): void {
  kv.delete(keyOf(userId));
  listeners.call();
}
