import { kv } from '../core/kv';
import { createListeners } from '../core/listeners';
import { storeMakingRoom } from '../core/offline/expendable';

// What My Notes has to say of words that became a note of their own. That may have happened while another
// screen was open, or just before the app ended.

const listeners = createListeners();
const keyOf = (userId: string) => `pl-notes-kept-beside-v1@${userId}`;

/** A line for each note; empty once the user has read them. */
export const keptBeside = (userId: string): string => kv.getString(keyOf(userId)) ?? '';

export const subscribeKeptBeside = listeners.add;

export function sayKeptBeside(userId: string, line: string): void {
  storeMakingRoom(keyOf(userId), [keptBeside(userId), line].filter(Boolean).join('\n'));
  listeners.call();
}

export function keptBesideIsRead(userId: string): void {
  kv.delete(keyOf(userId));
  listeners.call();
}
