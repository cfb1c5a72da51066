import { useMemo, useSyncExternalStore } from 'react';
import { EXAM_KEYS } from '../core/examKeys';
import { listOf } from '../core/fields';
import { kv, trySet } from '../core/kv';
import { createListeners } from '../core/listeners';
import { parseJSON } from '../core/parseJSON';
import type { NoteNode } from './shapes/notes';

// Notes come whole, with their texts, which can be megabytes: nobody should load them only to tell how
// many there are, or in which folders. The phone keeps that until something else becomes of them.

export interface NotesOutline {
  count: number;
  /** Without the notes in them. */
  folders: NoteNode[];
  /** By which the service tells that all notes are still as they were read. */
  etag?: string | null;
}

const KEY = EXAM_KEYS.notesOutline;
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

const readText = () => kv.getString(KEY);
const parse = (text: string | null) => (text ? parseJSON<NotesOutline>(text) : null);

/** Null until the notes have been read. */
export const notesOutline = () => parse(readText());

export function useNotesOutline(): NotesOutline | null {
  const text = useSyncExternalStore(listeners.add, readText);
  return useMemo(() => parse(text), [text]);
}

export const outlineOf = (tree: NoteNode[] | undefined, etag?: string | null): NotesOutline => ({
  count: countNotes(tree),
  folders: foldersIn(tree),
  etag,
});

export function keepNotesOutline(outline: NotesOutline): void {
  // An older one must not stay.
  if (!trySet(KEY, JSON.stringify(outline))) kv.delete(KEY);
  listeners.call();
}

export function forgetNotesOutline(): void {
  kv.delete(KEY);
  listeners.call();
}

/** While a change of the notes is sent. Without an answer, the service may have done it too. */
export async function followNotesChange(sent: Promise<unknown>, isNewNote = false): Promise<void> {
  const before = readText();
  const isDone = await sent.then(
    () => true,
    () => false,
  );
  // Notes that were read meanwhile may already have it.
  const outline = isNewNote && isDone && readText() === before ? parse(before) : null;
  if (outline) keepNotesOutline({ ...outline, count: outline.count + 1 });
  else forgetNotesOutline();
}

/** Once the notes were asked for again. What was learned of them meanwhile is newer. */
export async function renewNotesOutline(read: Promise<NotesOutline | null>): Promise<void> {
  const before = readText();
  const outline = await read;
  if (outline && readText() === before) keepNotesOutline(outline);
}
