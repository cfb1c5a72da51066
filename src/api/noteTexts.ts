import { kv } from '../core/kv';
import { createListeners } from '../core/listeners';
import { onBackground } from '../core/onForeground';
import { storeMakingRoom } from '../core/offline/storeMakingRoom';
import { isInDoubt } from '../core/requests/failureMessage';
import { outcomeOf, type Outcome } from '../core/requests/outcome';
import { isDeletedUser } from '../core/session/deletedUsers';
import { recordKey } from '../core/session/ownRecords';
import { currentUserId } from '../core/session/session';
import { fingerprint, ownFingerprints } from './noteFingerprints';

// The outbox of notes: the newest text of each note, stored until the service has it. A sign-out or a
// change of exam doesn't empty it. `noteSending` sends the texts.

export interface NoteText {
  name: string;
  /** HTML. */
  body: string;
}

/** The text that a page last showed or saved. */
export interface SeenText extends Partial<NoteText> {
  updatedAt?: string;
  /** Written on this phone: the service may have cleaned its markup since. */
  isOwn?: boolean;
}

export interface HeldText extends NoteText {
  /** No new name is to be sent: whatever the service has stays. */
  hasOldName?: boolean;
  /** No new body is to be sent. */
  hasOldBody?: boolean;
  /**
   * Fingerprints of the texts that this one may replace: the text it was based on, and those sent from this
   * phone. Any other text of the service stays, and this one becomes a second note.
   */
  known?: string[];
  /** Fingerprints of the text sent for a second note: after a lost answer, they tell whether it was made. */
  posted?: string[];
  /** When the service had saved the text, which is still shown until the notes have been read again. */
  savedAt?: number;
  /** The status of the last refusal, until the service saves a text of this note. */
  refusal?: number;
  /** The note's deletion is in doubt: if the note is gone, this text is dropped. */
  mayBeDeleted?: boolean;
}

/** By note id. */
export type NoteTexts = Readonly<Record<string, HeldText>>;

const textsByUser = new Map<string, NoteTexts>();
/** Ids of deleted notes: their pages may still save a text, which is dropped. */
const deleted = new Set<string>();
const beingDeleted = new Set<string>();
export const isBeingDeleted = (id: string): boolean => beingDeleted.has(id);
/** By note, the second note made of its text. The note's page learns of it a moment later. */
const movedTo = new Map<string, string>();
const moves = createListeners<[from: string, to: string]>();
const listeners = createListeners();
let send: (userId: string, id: string) => unknown = () => {};

/** A rename in flight. */
export interface Rename {
  id: string;
  /** The note has a newer name: a title typed in its page, or a later rename that was answered first. */
  isSuperseded?: boolean;
  /** A text with the old name was in flight too, and may have arrived after the rename. */
  isOvertaken?: boolean;
}
export const renames = new Set<Rename>();
export const renamesOf = (id: string): Rename[] => [...renames].filter((one) => one.id === id);

const keyOf = (userId: string) => recordKey('pl-note-texts-v1', userId);

/** Returns the same object until a text changes. */
export function noteTextsOf(userId: string): NoteTexts {
  let texts = textsByUser.get(userId);
  if (!texts) textsByUser.set(userId, (texts = kv.getRecordMap<NoteText>(keyOf(userId))));
  return texts;
}

export const subscribeNoteTexts = listeners.add;

function store(userId: string, texts: NoteTexts) {
  textsByUser.set(userId, texts);
  const unsent = Object.entries(texts).filter(([, { savedAt }]) => savedAt === undefined);
  if (unsent.length) storeMakingRoom(keyOf(userId), JSON.stringify(Object.fromEntries(unsent)));
  else kv.delete(keyOf(userId));
  listeners.call();
}

export const putNoteText = (userId: string, id: string, text: HeldText): void =>
  store(userId, { ...noteTextsOf(userId), [id]: text });

function drop(userId: string, isDropped: (id: string, text: HeldText) => boolean) {
  const all = Object.entries(noteTextsOf(userId));
  const left = all.filter(([id, text]) => !isDropped(id, text));
  if (left.length < all.length) store(userId, Object.fromEntries(left));
}

export function registerNoteSender(sender: typeof send): void {
  send = sender;
}

/**
 * Stores what a page has written, and sends it. `seen` is the text that the page's changes are based on: if
 * the service has a newer one, that isn't replaced.
 */
export function saveNoteText(userId: string, pageId: string, text: NoteText, seen: SeenText): void {
  const id = movedTo.get(pageId) ?? pageId;
  if (deleted.has(id) || isDeletedUser(userId)) return;
  const last = noteTextsOf(userId)[id];
  const { body } = text;
  // An unchanged title may be outdated: My Notes can rename a note while its page is open.
  const hasNewTitle = text.name.trim() !== (seen.name ?? '').trim();
  const name = hasNewTitle || !last ? text.name : last.name;
  const hasOldName = !hasNewTitle && (!last || Boolean(last.hasOldName));
  const hasOldBody = (!last || Boolean(last.hasOldBody)) && body === ((last ?? seen).body ?? '');
  // The user has undone the change.
  if (hasOldName && hasOldBody) return;
  putNoteText(userId, id, {
    known: seen.isOwn ? ownFingerprints(seen.body) : [fingerprint(seen.body)],
    // Keeps its fingerprints, and its refusal: the note isn't saved until the service accepts a text.
    ...last,
    name,
    body,
    hasOldName,
    hasOldBody,
    savedAt: undefined,
    // Who goes on writing after the deletion wants to keep the text.
    mayBeDeleted: isBeingDeleted(id) || (body === last?.body && last.mayBeDeleted),
  });
  if (hasNewTitle) for (const rename of renamesOf(id)) rename.isSuperseded = true;
  send(userId, id);
}

function setMayBeDeleted(userId: string, ids: readonly string[], mayBeDeleted: boolean) {
  const texts = noteTextsOf(userId);
  const changed = ids.flatMap((id) => (texts[id] ? [[id, { ...texts[id], mayBeDeleted }]] : []));
  store(userId, { ...texts, ...Object.fromEntries(changed) });
}

/** Deletes notes. Their texts wait meanwhile: sent after the deletion, they would become new notes. */
export async function deleteWithTexts(
  userId: string,
  ids: readonly string[],
  request: () => PromiseLike<Outcome>,
): Promise<Outcome> {
  for (const id of ids) beingDeleted.add(id);
  // Stored before the request leaves: the app may end before its answer.
  setMayBeDeleted(userId, ids, true);
  const { error } = await outcomeOf(request);
  for (const id of ids) beingDeleted.delete(id);
  if (!error) dropNoteTexts(userId, ids);
  else if (!isInDoubt(error)) setMayBeDeleted(userId, ids, false);
  for (const id of ids) send(userId, id);
  return { error };
}

/** For deleted notes: drops their texts, also what their pages save later. */
export function dropNoteTexts(userId: string, ids: readonly string[]): void {
  for (const id of ids) deleted.add(id);
  drop(userId, (id) => deleted.has(id));
}

/**
 * After the text `sent` was saved as a second note, `to`: what is written next goes there too. `current` is
 * the first note as the service has it, unless it was deleted.
 */
export function moveToNewNote(
  userId: string,
  id: string,
  to: string,
  sent: HeldText,
  current?: Partial<NoteText>,
): void {
  const { [id]: newest = sent, ...others } = noteTextsOf(userId);
  const { name = '', body = '' } = current ?? {};
  const saved = { hasOldName: true, hasOldBody: true, savedAt: performance.now() };
  const hasOldName = newest.name === sent.name;
  const hasOldBody = newest.body === sent.body;
  movedTo.set(id, to);
  store(userId, {
    ...others,
    ...(current && { [id]: { name, body, known: [fingerprint(body)], ...saved } }),
    [to]: {
      name: newest.name,
      body: newest.body,
      known: ownFingerprints(sent.body),
      ...(hasOldName && hasOldBody ? saved : { hasOldName, hasOldBody }),
    },
  });
  moves.call(id, to);
  send(userId, to);
}

/** Tells open pages when their text has become a second note. */
export const onNoteMoved = moves.add;

const openPages = new Set<string>();
export const hasNotePage = (id: string): boolean => openPages.has(id);

/** Called when a note's page opens; returns the function to call when it closes. */
export function trackNotePage(id: string): () => void {
  // A new page shows the note itself, not the second note that an earlier text became.
  movedTo.delete(id);
  openPages.add(id);
  const sendNow = () => send(currentUserId(), id);
  const stopListening = onBackground(sendNow);
  return () => {
    stopListening();
    openPages.delete(id);
    sendNow();
  };
}

/** Called once all notes were read: the answer to a request that left at `readAt` has what was saved before. */
export const dropSavedTexts = (readAt: number): void =>
  drop(
    currentUserId(),
    (id, { savedAt = Infinity }) =>
      // After an overtaken rename, the text is still needed: the new name is sent again with it.
      savedAt <= readAt && !renamesOf(id).some(({ isOvertaken }) => isOvertaken),
  );

export function sendNoteTexts(): void {
  const userId = currentUserId();
  for (const id of Object.keys(noteTextsOf(userId))) send(userId, id);
}
