import { examLabel } from '../core/examScope';
import { listOf, recordsOf } from '../core/fields';
import { createRetries } from '../core/offline/retries';
import {
  isConnectivityError,
  isFinalRefusal,
  isGatewayError,
} from '../core/requests/describeRequest';
import { path } from '../core/requests/path';
import type { ApiError, Ask } from '../core/requests/types';
import { currentUser, currentUserId } from '../core/session/session';
import { sayKeptBeside } from './keptBeside';
import { isKnown, markOf, ownMarksOf } from './noteMarks';
import { forgetNotesOutline } from './notesOutline';
import {
  dropNoteTexts,
  hasNotePage,
  isBeingDeleted,
  moveNoteText,
  noteTextsOf,
  putNoteText,
  registerNoteSender,
  sendNoteTexts,
  type HeldText,
} from './noteTexts';
import type { NewNote, NoteNode } from './shapes/notes';

// Sends what was written in notes. The service keeps whatever arrives last, so its own text is read
// first: one that was written elsewhere stays, and the words from here become a note beside it.

type Placed = NoteNode & { parentId?: string };
type Found = NoteNode | 'gone';
type Failure = Promise<ApiError | undefined>;

const TOO_LONG = 413;
const GONE = 404;
/** The list has a note that isn't found: what it holds isn't known. */
const UNREAD: ApiError = { status: 500 };

const sending = new Set<string>();
/** The notes of new names on their way. */
const renaming = new Set<{ id: string }>();
/** When each note last got a name here. */
const namedAt = new Map<string, number>();
/** Until when a text of each note may have been on its way. */
const textUntil = new Map<string, number>();
/** By note, the text that was too long: sent again, it would only use up the user's data. */
const tooLong = new Map<string, string>();
/** Notes whose last text met a refusal that mostly passes by itself. */
const stumbled = new Set<string>();
const retries = createRetries(sendNoteTexts);

/** Its requests outlive a reset of the cache: a second text would overtake the first. */
let ask: Ask;
let onChanged: () => void;

export function startNoteSending(request: Ask, onNotesChanged: () => void): void {
  ask = request;
  onChanged = onNotesChanged;
  registerNoteSender((userId, id, isNamed) => {
    if (isNamed) namedAt.set(id, performance.now());
    void send(userId, id);
  });
}

/** Every folder and note, with the folder that it lies in. */
export const placed = (nodes: NoteNode[] | undefined, parentId?: string): Placed[] =>
  recordsOf(nodes).flatMap((node) => [{ ...node, parentId }, ...placed(node.children, node._id)]);

type Reading = { notes: Placed[]; error?: undefined } | { notes?: undefined; error: ApiError };

async function read(): Promise<Reading> {
  const { data, error } = await ask('/notes/tree');
  return error ? { error } : { notes: placed((data as { tree?: NoteNode[] }).tree) };
}

let reading: Promise<Reading> | undefined;
/** Once for all notes that are sent at the same moment, as at the start. */
function readNotes(): Promise<Reading> {
  if (!reading) {
    reading = read();
    queueMicrotask(() => (reading = undefined));
  }
  return reading;
}

/** The one that still has to be sent. */
function waitingText(userId: string, id: string): HeldText | undefined {
  const isHeld = currentUserId() === userId && !isBeingDeleted(id);
  const text = isHeld ? noteTextsOf(userId)[id] : undefined;
  return text && text.takenAt === undefined && tooLong.get(id) !== text.body ? text : undefined;
}

const isSame = (one: HeldText, other: HeldText) =>
  one.name === other.name && one.body === other.body;

/** Keeps in mind that a text was refused; the newest one may be another by now. */
function noteRefusal(userId: string, id: string, text: HeldText, error: ApiError): void {
  const newest = waitingText(userId, id);
  if (!newest || typeof error.status !== 'number' || isGatewayError(error)) return;
  const mayPass = error.status === GONE || (error.status < 500 && !isFinalRefusal(error));
  const isTold = !mayPass || stumbled.has(id);
  stumbled.add(id);
  if (isTold) putNoteText(userId, id, { ...newest, refusal: error.status });
  if (error.status === TOO_LONG) tooLong.set(id, text.body);
}

/** The words become a note of their own: theirs was changed elsewhere, or is gone. */
async function makeOwnNote(userId: string, id: string, isGone: boolean): Failure {
  const { notes, error: unread } = await readNotes();
  if (!notes) return unread;
  // Somebody else may have signed in while the note was looked for.
  const text = waitingText(userId, id);
  if (!text) return undefined;
  const old = notes.find(({ _id }) => _id === id);
  if (old && isGone) return UNREAD;
  if (!old && text.mayBeDeleted) {
    dropNoteTexts(userId, [id]);
    return undefined;
  }
  const name = text.name.trim() || 'Untitled';
  // An earlier answer may have been lost.
  let made: NoteNode | undefined = notes.find(
    (note) => note._id !== id && note.name === name && isKnown(note.body, text.posted),
  );
  const sent = made ? { ...text, body: made.body ?? '' } : text;
  if (!made) {
    putNoteText(userId, id, { ...text, posted: ownMarksOf(text.body) });
    const exam = examLabel(currentUser()?.selectedExam);
    const body: NewNote = { type: 'note', name, body: text.body, parentId: old?.parentId, exam };
    const { data, error } = await ask({ url: '/notes', method: 'POST', body });
    // Without an answer, the service may have made it too.
    forgetNotesOutline();
    if (error) return error;
    made = data as NoteNode;
  }
  // Its owner has deleted it meanwhile, or the account.
  if (!noteTextsOf(userId)[id]) return undefined;
  sayKeptBeside(
    userId,
    old
      ? `“${name}” was changed on another device. Both versions are kept: what you wrote here is now a second note with that name.`
      : `“${name}” was deleted on another device. What you wrote here is now a new note with that name.`,
  );
  moveNoteText(userId, id, made._id, sent, old);
  return undefined;
}

async function deliver(userId: string, id: string, text: HeldText, note: Found): Failure {
  if (note === 'gone') return makeOwnNote(userId, id, true);
  const { hasOldName, hasOldBody, known } = text;
  const isLatest = hasOldBody || isKnown(note.body, known) || note.body === text.body;
  if (!isLatest) return makeOwnNote(userId, id, false);

  const name = hasOldName ? note.name : text.name;
  const body = hasOldBody ? { name } : { name, body: text.body };
  // Before it leaves: without an answer, only this tells that the service's text is from here, be it this one
  // or the last.
  if (!hasOldBody) {
    const marks = [markOf(note.body), ...listOf(known).slice(-2), ...ownMarksOf(text.body)];
    putNoteText(userId, id, { ...text, known: marks });
  }
  textUntil.set(id, Infinity);
  // Without an answer, it is sent again from here, as it then is.
  const { error } = await ask({ url: path`/notes/${id}`, method: 'PUT', body, findAnswer: null });
  const now = performance.now();
  if (!isConnectivityError(error)) textUntil.set(id, now);
  if (error) return error;
  const newest = noteTextsOf(userId)[id];
  if (!newest) return undefined;
  // What becomes of a new name that is on its way is noted there.
  const takenAt = [...renaming].some((one) => one.id === id) ? Infinity : now;
  const news = isSame(newest, text)
    ? { hasOldName: true, hasOldBody: true, takenAt }
    : { hasOldBody: newest.body === text.body };
  putNoteText(userId, id, { ...newest, refusal: undefined, ...news });
  return undefined;
}

/** A new name of a folder or note leaves at once, whatever its text waits for, and no text waits for it. */
export async function sendName<Answer extends { error?: unknown }>(
  id: string,
  name: string,
  request: () => Answer | PromiseLike<Answer>,
): Promise<Answer> {
  const userId = currentUserId();
  const begunAt = performance.now();
  const one = { id };
  renaming.add(one);
  const answer = await Promise.resolve(request()).finally(() => renaming.delete(one));
  const text = noteTextsOf(userId)[id];
  if (!text) return answer;
  const takenAt = text.takenAt && performance.now();
  if (answer.error) {
    putNoteText(userId, id, { ...text, takenAt });
    return answer;
  }
  const isNewest = begunAt >= (namedAt.get(id) ?? 0);
  if (isNewest) namedAt.set(id, begunAt);
  // Another may come after the newest, with a text or by this: then that is told again.
  const isLast = isNewest && (textUntil.get(id) ?? 0) < begunAt;
  const hasOldName = isLast && !sending.has(id);
  putNoteText(userId, id, {
    ...text,
    name: isNewest ? name : text.name,
    hasOldName,
    takenAt: hasOldName ? takenAt : undefined,
  });
  if (!hasOldName) void send(userId, id);
  return answer;
}

/** One request a note at a time, so that no older text arrives last. */
async function send(userId: string, id: string): Promise<void> {
  if (sending.has(id)) return;
  sending.add(id);
  try {
    let note: Found | undefined;
    for (let text; (text = waitingText(userId, id));) {
      // What follows upon a text that has just arrived needs no new reading.
      if (!note) {
        const { data, error } = await ask(path`/notes/${id}`);
        if (!error) note = data as NoteNode;
        else if (error.status === GONE) note = 'gone';
        else {
          noteRefusal(userId, id, text, error);
          return retries.later();
        }
        continue;
      }
      const error = await deliver(userId, id, text, note);
      if (!error) {
        stumbled.delete(id);
        tooLong.delete(id);
        retries.beginAnew();
        continue;
      }
      noteRefusal(userId, id, text, error);
      if (error.status !== TOO_LONG) return retries.later();
    }
    // Not after each pause in writing: all notes are read again then, which can be megabytes.
    const isTaken = noteTextsOf(userId)[id]?.takenAt !== undefined;
    if (isTaken && !hasNotePage(id)) onChanged();
  } finally {
    sending.delete(id);
  }
}
