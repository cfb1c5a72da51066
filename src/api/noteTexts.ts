import { kv } from '../core/kv';
import { createListeners } from '../core/listeners';
import { storeMakingRoom } from '../core/offline/expendable';
import { isInDoubt } from '../core/requests/failureMessage';
import { outcomeOf, type Outcome } from '../core/requests/outcome';
import { isDeletedUser } from '../core/session/deletedUsers';
import { currentUserId } from '../core/session/session';
import { markOf, ownMarksOf } from './noteMarks';

// What people write in their notes is nowhere else. Each text is kept on the phone, the newest of each
// note, until the service has it; a sign-out or another exam leaves it there. `noteSending` sends them.

export interface NoteText {
  name: string;
  /** HTML. */
  body: string;
}

/** What a page has shown or written last. */
export interface SeenText extends Partial<NoteText> {
  updatedAt?: string;
  /** The page wrote it, and the service may have cleaned it since. */
  isOwn?: boolean;
}

export interface HeldText extends NoteText {
  /** Only the text was changed here: a name that the note got elsewhere stays. And the other way round. */
  hasOldName?: boolean;
  hasOldBody?: boolean;
  /**
   * Marks (`noteMarks`) of the texts that this one may replace: the one it was written on, and what was sent
   * from here. If the service has any other, it stays, and this one becomes a note of its own.
   */
  known?: string[];
  /** Marks of the text sent for that new note: if no answer came, they tell whether it was made. */
  posted?: string[];
  /** When the service had taken it: it is still shown until the notes have been read again. */
  takenAt?: number;
  /** The status with which the service has refused the note, since it last took a text of it. */
  refusal?: number;
  /** Its owner has deleted the note, but no answer has come: if the note is gone, so are these words. */
  mayBeDeleted?: boolean;
}

/** By the notes' identifiers. */
export type NoteTexts = Readonly<Record<string, HeldText>>;

const held = new Map<string, NoteTexts>();
/** Deleted notes: what their pages still have to say is dropped. */
const gone = new Set<string>();
const beingDeleted = new Set<string>();
export const isBeingDeleted = (id: string): boolean => beingDeleted.has(id);
/** Notes whose words became another one, and which: their pages hear of it a moment later. */
const moved = new Map<string, string>();
const moves = createListeners<[from: string, to: string]>();
const listeners = createListeners();
let send: (userId: string, id: string) => unknown = () => {};

/** A rename in flight, and what has become of it. */
export interface Rename {
  id: string;
  /** A newer title was typed in the note's page. */
  isSuperseded?: boolean;
  /** A text was in flight too: it may arrive after the rename, with the old name. */
  isOvertaken?: boolean;
}
export const renames = new Set<Rename>();
export const renamesOf = (id: string): Rename[] => [...renames].filter((one) => one.id === id);

const keyOf = (userId: string) => `pl-note-texts-v1@${userId}`;

/** Of one user, whoever is signed in. The same object until one of them changes. */
export function noteTextsOf(userId: string): NoteTexts {
  let texts = held.get(userId);
  if (!texts) held.set(userId, (texts = kv.getRecordMap<NoteText>(keyOf(userId))));
  return texts;
}

export const subscribeNoteTexts = listeners.add;

function store(userId: string, texts: NoteTexts) {
  held.set(userId, texts);
  const unsent = Object.entries(texts).filter(([, { takenAt }]) => takenAt === undefined);
  if (unsent.length) storeMakingRoom(keyOf(userId), JSON.stringify(Object.fromEntries(unsent)));
  else kv.delete(keyOf(userId));
  listeners.call();
}

export function putNoteText(userId: string, id: string, text: HeldText): HeldText {
  store(userId, { ...noteTextsOf(userId), [id]: text });
  return text;
}

function drop(userId: string, isDropped: (id: string, text: HeldText) => boolean) {
  const all = Object.entries(noteTextsOf(userId));
  const left = all.filter(([id, text]) => !isDropped(id, text));
  if (left.length < all.length) store(userId, Object.fromEntries(left));
}

/** The app says once how a note's newest text is sent. */
export function registerNoteSender(sender: typeof send): void {
  send = sender;
}

/**
 * Saves what a user has written, whatever becomes of the connection, the session and the app. `seen` is
 * what it was written on: a newer text of the service isn't replaced.
 */
export function saveNoteText(userId: string, page: string, text: NoteText, seen: SeenText): void {
  const id = moved.get(page) ?? page;
  if (gone.has(id) || isDeletedUser(userId)) return;
  const last = noteTextsOf(userId)[id];
  const { body } = text;
  // My Notes may have renamed it since the page has shown its title.
  const isNamed = text.name.trim() !== (seen.name ?? '').trim();
  const name = isNamed || !last ? text.name : last.name;
  const hasOldName = !isNamed && (!last || Boolean(last.hasOldName));
  const hasOldBody = (!last || Boolean(last.hasOldBody)) && body === ((last ?? seen).body ?? '');
  // Written, and taken back.
  if (hasOldName && hasOldBody) return;
  putNoteText(userId, id, {
    name,
    body,
    hasOldName,
    hasOldBody,
    known: last ? last.known : seen.isOwn ? ownMarksOf(seen.body) : [markOf(seen.body)],
    posted: last?.posted,
    // Until a shorter one has arrived, the note is still not saved.
    refusal: last?.refusal,
    // Whoever writes on after that wants to keep it.
    mayBeDeleted: isBeingDeleted(id) || (body === last?.body && last.mayBeDeleted),
  });
  if (isNamed) for (const rename of renamesOf(id)) rename.isSuperseded = true;
  send(userId, id);
}

function mark(userId: string, ids: readonly string[], mayBeDeleted: boolean) {
  const texts = noteTextsOf(userId);
  const marked = ids.flatMap((id) => (texts[id] ? [[id, { ...texts[id], mayBeDeleted }]] : []));
  store(userId, { ...texts, ...Object.fromEntries(marked) });
}

/**
 * Deletes notes, whose texts wait meanwhile: one that is sent when the service has deleted its note already
 * would become a new note.
 */
export async function deleteWithTexts(
  userId: string,
  ids: readonly string[],
  request: () => PromiseLike<Outcome>,
): Promise<Outcome> {
  for (const id of ids) beingDeleted.add(id);
  // Stored before the request leaves: the app may end before its answer.
  mark(userId, ids, true);
  const { error } = await outcomeOf(request);
  for (const id of ids) beingDeleted.delete(id);
  if (!error) dropNoteTexts(userId, ids);
  else if (!isInDoubt(error)) mark(userId, ids, false);
  for (const id of ids) send(userId, id);
  return { error };
}

/** After notes were deleted. */
export function dropNoteTexts(userId: string, ids: readonly string[]): void {
  for (const id of ids) gone.add(id);
  drop(userId, (id) => gone.has(id));
}

/**
 * The words of a note have become another one, `to`, made with the text `sent`: who writes goes on there.
 * `now` is what the note itself holds, if it is still there.
 */
export function moveNoteText(
  userId: string,
  id: string,
  to: string,
  sent: HeldText,
  now?: Partial<NoteText>,
): void {
  const { [id]: newest = sent, ...others } = noteTextsOf(userId);
  const takenAt = performance.now();
  const { name = '', body = '' } = now ?? {};
  const asRead = { name, body, hasOldName: true, hasOldBody: true, known: [markOf(body)], takenAt };
  const hasOldName = newest.name === sent.name;
  const hasOldBody = newest.body === sent.body;
  moved.set(id, to);
  store(userId, {
    ...others,
    ...(now && { [id]: asRead }),
    [to]: {
      name: newest.name,
      body: newest.body,
      hasOldName,
      hasOldBody,
      known: ownMarksOf(sent.body),
      takenAt: hasOldName && hasOldBody ? takenAt : undefined,
    },
  });
  moves.call(id, to);
  send(userId, to);
}

/** For pages that write a note when its words become another one. */
export const onNoteMoved = moves.add;

/** Notes with a page, where somebody may be writing. */
const withPage = new Set<string>();
export const hasNotePage = (id: string): boolean => withPage.has(id);

/** A page writes the note itself, not what became of its words. Gives the function that ends it. */
export function notePageBegins(id: string): () => void {
  moved.delete(id);
  withPage.add(id);
  return () => {
    withPage.delete(id);
    send(currentUserId(), id);
  };
}

/** The notes have been read, as they were at that moment or later. */
export const noteReadAt = (moment: number): void =>
  drop(currentUserId(), (id, { takenAt = Infinity }) => takenAt <= moment && !renamesOf(id).length);

/** Sends what still waits: at the start, after a sign-in and after a failure. */
export function sendNoteTexts(): void {
  const userId = currentUserId();
  for (const id of Object.keys(noteTextsOf(userId))) send(userId, id);
}
