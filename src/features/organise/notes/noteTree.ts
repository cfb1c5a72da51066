import { wordsOf } from '../../../api/noteFingerprints';
import type { NoteTexts, SeenText } from '../../../api/noteTexts';
import type { NoteNode } from '../../../api/shapes/notes';
import { dateWithYearIfFar, localDateKey } from '../../../core/dates';
import { recordsOf, trimmedText } from '../../../core/fields';
import { searchText } from '../../../core/searchText';
import { isFinalRefusal } from '../../../core/requests/describeRequest';
import { shortAge } from '../../../core/shortAge';
import { htmlToText } from '../../../core/htmlText';

// The user's notes are a forest: folders with notes and folders in them, to any depth. Flat lists have each
// node before its children, and these before its next sibling.

/** Every folder and note. */
export const flatAll = (nodes: readonly NoteNode[]): NoteNode[] =>
  nodes.flatMap((node) => [node, ...flatAll(recordsOf(node.children))]);

/** The nodes from the top level down to the given one; null if it isn't there. */
export function getPath(nodes: readonly NoteNode[], id: string): NoteNode[] | null {
  for (const node of nodes) {
    if (node._id === id) return [node];
    const below = getPath(recordsOf(node.children), id);
    if (below) return [node, ...below];
  }
  return null;
}

export const findNode = (nodes: readonly NoteNode[], id: string): NoteNode | null =>
  getPath(nodes, id)?.at(-1) ?? null;

/** Cached: a search reads every note again at each letter, and notes can be long. */
const searchedTexts = new WeakMap<NoteNode, string>();
/** What a node is found by: its name, and a note's text. */
function searchedText(node: NoteNode): string {
  const body = () => (node.type === 'note' ? htmlToText(trimmedText(node.body)) : '');
  const known = searchedTexts.get(node) ?? searchText(`${trimmedText(node.name)}\n${body()}`);
  searchedTexts.set(node, known);
  return known;
}

/** Without a just-in-time compiler, a phone takes about a millisecond for two notes. */
const MAX_PREPARING_MS = 8;

/** Prepares nodes for `flatSearch`, for a few milliseconds. Returns those that are left. */
export function prepareSearch(nodes: NoteNode[]): NoteNode[] {
  const left = nodes.filter((node) => !searchedTexts.has(node));
  const end = performance.now() + MAX_PREPARING_MS;
  while (left.length && performance.now() < end) searchedText(left.pop()!);
  return left;
}

/** The query comes from `searchQuery`. */
export const flatSearch = (nodes: readonly NoteNode[], query: string): NoteNode[] =>
  flatAll(nodes).filter((node) => searchedText(node).includes(query));

/** "just now", "5m ago", and from a week on "5 Mar", long ago with its year. */
export function fmtDate(moment: string | undefined, now: number): string {
  const date = new Date(moment ?? '');
  const age = now - date.getTime();
  if (Number.isNaN(age)) return '';
  return (
    shortAge(date.getTime(), now) ??
    (age < 60_000 ? 'just now' : dateWithYearIfFar(localDateKey(date), localDateKey(new Date(now))))
  );
}

/** The forest with the texts that the service doesn't have yet. */
export function withTexts(nodes: NoteNode[], texts: NoteTexts): NoteNode[] {
  if (!Object.keys(texts).length) return nodes;
  return nodes.map((node) => {
    const text = texts[node._id];
    if (text) return { ...node, name: text.name, body: text.body };
    return node.children ? { ...node, children: withTexts(recordsOf(node.children), texts) } : node;
  });
}

/** Notes that the service's list lacks: deleted elsewhere while they were edited, or just created. */
export function unlisted(nodes: NoteNode[], texts: NoteTexts): NoteNode[] {
  if (!Object.keys(texts).length) return [];
  const listed = new Set(flatAll(nodes).map(({ _id: id }) => id));
  return Object.entries(texts).flatMap(([id, { name, body }]) =>
    listed.has(id) ? [] : { _id: id, type: 'note', name, body, createdAt: '', updatedAt: '' },
  );
}

/** Whether a note was changed elsewhere since its page last showed or saved it. */
export function isNewer(read: NoteNode, seen: SeenText): boolean {
  // Compares no times: without milliseconds, two changes within a second have the same `updatedAt`.
  if (!seen.isOwn) return read.name !== seen.name || read.body !== seen.body;
  if (read.updatedAt === seen.updatedAt) return false;
  // The service keeps the old name for a blank one.
  const hasOwnName = !seen.name?.trim() || read.name.trim() === seen.name.trim();
  return !hasOwnName || wordsOf(read.body) !== wordsOf(seen.body);
}

/** Tells what the user can do about a note that the service refuses. */
export function refusalText(status: number): string {
  if (status === 413) {
    return 'This note is too long for your account, so it is on this device only. Move part of it to another note, or take out large pictures.';
  }
  return isFinalRefusal({ status })
    ? 'Your account does not accept this note, so it is on this device only. Undo your last changes, or copy the text into a new note.'
    : 'This note is on this device only. It could not be saved in your account yet; the app keeps trying.';
}
