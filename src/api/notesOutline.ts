import { useMemo, useSyncExternalStore } from 'react';
import { listOf } from '../core/fields';
import { kv, trySet } from '../core/kv';
import { createListeners } from '../core/listeners';
import { parseJSON } from '../core/parseJSON';
import type { NoteNode } from './shapes/notes';

// The service gives all notes only with their whole texts, which can be megabytes. The phone stores how many
// there are, and their folders, so that these can be shown without loading the notes.

export interface NotesOutline {
  count: number;
  /** Folders only, without their notes. */
  folders: NoteNode[];
  /** With it, the service answers 304 as long as no note has changed. */
  etag?: string | null;
}

const KEY = 'pl-notes-outline-v1';
const listeners = createListeners();

/** The notes of a tree, in folders and below other notes too. */
export const countNotes = (nodes: NoteNode[] | undefined): number =>
  listOf(nodes).reduce(
    (count, { type, children }) => count + Number(type === 'note') + countNotes(children),
    0,
  );

const foldersIn = (nodes: NoteNode[] | undefined): NoteNode[] =>
  listOf(nodes)
    .filter(({ type }) => type === 'folder')
    .map((folder) => ({ ...folder, children: foldersIn(folder.children) }));

const storedText = () => kv.getString(KEY);
const parse = (text: string | null) => (text ? parseJSON<NotesOutline>(text) : null);

/** Null until the notes have been read. */
export const notesOutline = () => parse(storedText());

export function useStoredOutline(): NotesOutline | null {
  const text = useSyncExternalStore(listeners.add, storedText);
  return useMemo(() => parse(text), [text]);
}

export const outlineOf = (tree: NoteNode[] | undefined, etag?: string | null): NotesOutline => ({
  count: countNotes(tree),
  folders: foldersIn(tree),
  etag,
});

export function storeNotesOutline(outline: NotesOutline): void {
  // Without room for the new outline, the old one must not stay: it is wrong.
  if (!trySet(KEY, JSON.stringify(outline))) kv.delete(KEY);
  listeners.call();
}

export function dropNotesOutline(): void {
  kv.delete(KEY);
  listeners.call();
}

/** Updates or drops the outline after a change of the notes, even a failed one: it may have arrived. */
export async function followNotesChange(sent: Promise<unknown>, isNewNote = false): Promise<void> {
  const before = storedText();
  const isDone = await sent.then(
    () => true,
    () => false,
  );
  // An outline that was stored meanwhile may already count the new note.
  const outline = isNewNote && isDone && storedText() === before ? parse(before) : null;
  if (outline) storeNotesOutline({ ...outline, count: outline.count + 1 });
  else dropNotesOutline();
}

/** Stores an outline once it is read, unless the stored one has changed meanwhile: that is newer. */
export async function refreshNotesOutline(read: Promise<NotesOutline | null>): Promise<void> {
  const before = storedText();
  const outline = await read;
  if (outline && storedText() === before) storeNotesOutline(outline);
}
