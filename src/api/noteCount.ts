import { useSyncExternalStore } from 'react';
import { kv, trySet } from '../core/kv';
import { createListeners } from '../core/listeners';
import type { NoteNode } from './shapes/notes';
import { listOf } from '../core/fields';

// Notes come whole, with their texts, which can be megabytes: nobody should load them only to tell how
// many there are. Only this phone changes that while its user is signed in, so it keeps the number until
// a note is made or deleted, and until the sign-out.

const KEY = 'pl-note-count-v1';
const listeners = createListeners();

/** The notes of a tree, in folders and below other notes too. */
export const countNotes = (nodes: NoteNode[] | undefined): number =>
  listOf(nodes).reduce(
    (count, { type, children }) => count + Number(type === 'note') + countNotes(children),
    0,
  );

function readCount(): number | undefined {
  const text = kv.getString(KEY);
  return text === null ? undefined : Number(text);
}

/** Undefined until the notes have been read. */
export const useNoteCount = () => useSyncExternalStore(listeners.add, readCount);

/** Of the notes as they have just been read. */
export function keepNoteCount(tree: NoteNode[] | undefined): void {
  trySet(KEY, String(countNotes(tree)));
  listeners.call();
}

/** After a note was made or deleted, or may have been. */
export function forgetNoteCount(): void {
  kv.delete(KEY);
  listeners.call();
}
