import { AppState } from 'react-native';
import { examLabel } from '../core/examScope';
import { listOf, recordsOf } from '../core/fields';
import { createRetries } from '../core/offline/retries';
import {
  isConnectivityError,
  isFinalRefusal,
  isGatewayError,
} from '../core/requests/describeRequest';
import { path } from '../core/requests/path';
import type { ApiError, ApiResult, Ask } from '../core/requests/types';
import { currentUser, currentUserId } from '../core/session/session';
import { addConflictMessage } from './noteConflicts';
import { isKnown, fingerprint, ownFingerprints } from './noteFingerprints';
import { dropNotesOutline } from './notesOutline';
import {
  dropNoteTexts,
  hasNotePage,
  isBeingDeleted,
  moveToNewNote,
  noteTextsOf,
  putNoteText,
  registerNoteSender,
  renames,
  renamesOf,
  sendNoteTexts,
  type HeldText,
  type Rename,
} from './noteTexts';
import type { NewNote, NoteAnswers, NoteNode } from './shapes/notes';

// Sends the newest text of each note. The service keeps whatever arrives last, so its own text is read
// first: a text that was written elsewhere stays, and the one from this phone becomes a second note.

type NodeInFolder = NoteNode & { parentId?: string };
type Failure = Promise<ApiError | undefined>;

const TOO_LONG = 413;
const GONE = 404;
/** The service confirmed a new note without its id: the next try finds the note among all notes. */
const UNNAMED: ApiError = { status: 500 };

/** A note that is being written waits this long between two uploads: each reads and sends the whole note. */
const WRITING_PAUSE_MS = 20_000;

/** What this run of the app knows of one note's requests. */
interface NoteRequests {
  /** When its last text was saved. */
  lastSavedAt?: number;
  /** Sends the next text after `WRITING_PAUSE_MS`. */
  nextUpload?: ReturnType<typeof setTimeout>;
  /** Its texts are being sent, one at a time: of two in flight, the older one may arrive last. */
  isSending?: boolean;
  /** Its last text got no answer, and may still arrive. */
  isInDoubt?: boolean;
  /** The text refused as too long: sent again, it would only use up the user's data. */
  tooLong?: string;
  /** A request was refused since a text last arrived. */
  wasRefused?: boolean;
}

const requests = new Map<string, NoteRequests>();
function requestsOf(id: string): NoteRequests {
  const found = requests.get(id) ?? {};
  requests.set(id, found);
  return found;
}

const retries = createRetries(sendNoteTexts);

/** Not aborted by a reset of the cache: the next text could overtake an aborted one. */
let ask: Ask;
let refreshNotes: () => void;

export function startNoteSending(request: Ask, refresh: () => void): void {
  ask = request;
  refreshNotes = refresh;
  registerNoteSender(send);
}

/** Every folder and note, at any depth. */
export const allNodes = (nodes: NoteNode[] | undefined, parentId?: string): NodeInFolder[] =>
  recordsOf(nodes).flatMap((node) => [{ ...node, parentId }, ...allNodes(node.children, node._id)]);

let reading: PromiseLike<ApiResult> | undefined;
/** Notes that are sent at the same moment, as at the start, share one request. */
function readNotes(): PromiseLike<ApiResult> {
  if (!reading) {
    reading = ask('/notes/tree');
    queueMicrotask(() => (reading = undefined));
  }
  return reading;
}

function textToSend(userId: string, id: string): HeldText | undefined {
  if (currentUserId() !== userId || isBeingDeleted(id)) return undefined;
  const text = noteTextsOf(userId)[id];
  const isWaiting = text?.savedAt === undefined && text?.body !== requestsOf(id).tooLong;
  return isWaiting ? text : undefined;
}

/** The note's page shows a refusal, but not the first of a kind that mostly passes by itself. */
function recordRefusal(userId: string, id: string, text: HeldText, error: ApiError): void {
  const newest = textToSend(userId, id);
  if (!newest || typeof error.status !== 'number' || isGatewayError(error)) return;
  const note = requestsOf(id);
  const mayPass = error.status === GONE || (error.status < 500 && !isFinalRefusal(error));
  if (!mayPass || note.wasRefused) putNoteText(userId, id, { ...newest, refusal: error.status });
  note.wasRefused = true;
  if (error.status === TOO_LONG) note.tooLong = text.body;
}

/** Whether a text of the service may be replaced: nobody has changed it elsewhere. */
const isLatest = (note: NoteNode, { hasOldBody, known, body }: HeldText): boolean =>
  hasOldBody || isKnown(note.body, known) || note.body === body;

/**
 * Finds a note among all notes. If it was changed or deleted elsewhere, the text from this phone becomes a second note.
 */
async function sendByAllNotes(userId: string, id: string): Failure {
  const { data: list, error: unread } = await readNotes();
  if (unread) return unread;
  const notes = allNodes((list as NoteAnswers['getNotesTree']).tree);
  // Another user may have signed in while the notes were read.
  const text = textToSend(userId, id);
  if (!text) return undefined;
  const old = notes.find(({ _id }) => _id === id);
  if (old && isLatest(old, text)) return replaceText(userId, id, text, old);
  if (!old && text.mayBeDeleted) {
    dropNoteTexts(userId, [id]);
    return undefined;
  }
  const name = text.name.trim() || 'Untitled';
  // An earlier request may have made the note, though its answer was lost.
  let made: NoteNode | undefined = notes.find(
    (note) => note._id !== id && note.name === name && isKnown(note.body, text.posted),
  );
  const sent = made ? { ...text, body: made.body ?? '' } : text;
  if (!made) {
    putNoteText(userId, id, { ...text, posted: ownFingerprints(text.body) });
    const exam = examLabel(currentUser()?.selectedExam);
    const body: NewNote = { type: 'note', name, body: text.body, parentId: old?.parentId, exam };
    const { data, error } = await ask({ url: '/notes', method: 'POST', body });
    // Also after an error: without an answer, the service may have made the note.
    dropNotesOutline();
    if (error) return error;
    made = data as NoteNode;
    if (!made._id) return UNNAMED;
  }
  // The user may have deleted the note or the account meanwhile.
  if (!noteTextsOf(userId)[id]) return undefined;
  addConflictMessage(
    userId,
    old
      ? `“${name}” was changed on another device. Both versions are kept: what you wrote here is now a second note with that name.`
      : `“${name}” was deleted on another device. What you wrote here is now a new note with that name.`,
  );
  moveToNewNote(userId, id, made._id, sent, old);
  return undefined;
}

/** A note in the answer to its own address, which may wrap it or leave out its text. */
export const noteIn = (answer: unknown, id: string) =>
  [answer, ...Object.values(Object(answer))].find((one): one is NoteNode => {
    const { _id, body } = Object(one) as Partial<NoteNode>;
    return _id === id && typeof body === 'string';
  });

/** `read` is the service's answer to a reading of the note. Unless that shows the known text, all notes decide. */
function sendText(userId: string, id: string, text: HeldText, read: ApiResult): Failure {
  if (isConnectivityError(read.error)) return Promise.resolve(read.error);
  const note = noteIn(read.data, id);
  return note && isLatest(note, text)
    ? replaceText(userId, id, text, note)
    : sendByAllNotes(userId, id);
}

/** `note` is the service's note, whose text is replaced. */
async function replaceText(userId: string, id: string, text: HeldText, note: NoteNode): Failure {
  const { hasOldName, hasOldBody, known } = text;
  const name = hasOldName ? note.name : text.name;
  const body = hasOldBody ? { name } : { name, body: text.body };
  // Stored before the request leaves: after a lost answer, the service has either this text or the one
  // before it, and only the fingerprints tell that both are from this phone.
  if (!hasOldBody) {
    const sent = [...listOf(known).slice(-2), ...ownFingerprints(text.body)];
    putNoteText(userId, id, { ...text, known: [fingerprint(note.body), ...sent] });
  }
  // `null`: no automatic retry, since `send` retries with the newest text.
  const { error } = await ask({ url: path`/notes/${id}`, method: 'PUT', body, ifInDoubt: null });
  requestsOf(id).isInDoubt = isConnectivityError(error);
  for (const rename of renamesOf(id)) rename.isOvertaken = true;
  const newest = noteTextsOf(userId)[id];
  if (error || !newest) return error;
  const isSameBody = newest.body === text.body;
  const isNewest = isSameBody && newest.name === text.name;
  putNoteText(userId, id, {
    ...newest,
    refusal: undefined,
    hasOldBody: isSameBody,
    ...(isNewest && { hasOldName: true, savedAt: performance.now() }),
  });
  return undefined;
}

/** Renames a folder or note. The rename waits for no text in flight, nor does a text wait for the rename. */
export async function sendName<Answer extends { error?: unknown }>(
  id: string,
  name: string,
  request: () => Answer | PromiseLike<Answer>,
): Promise<Answer> {
  const userId = currentUserId();
  const olderRenames = renamesOf(id);
  const rename: Rename = { id };
  renames.add(rename);
  let answer: Answer;
  try {
    answer = await request();
  } finally {
    // `.finally()` would do this some microtasks before the checks below: a text that is answered in between
    // wouldn't set `isOvertaken`.
    renames.delete(rename);
  }
  const text = noteTextsOf(userId)[id];
  if (answer.error || !text) return answer;
  // Renames arrive in order, but not if the exam was changed between them.
  for (const older of olderRenames) older.isSuperseded = true;
  const { isSuperseded, isOvertaken } = rename;
  const { isSending, isInDoubt } = requestsOf(id);
  // An older name may arrive last: then the newest is sent again.
  const isLast = !isSuperseded && !isOvertaken && !isSending && !isInDoubt;
  putNoteText(userId, id, {
    ...text,
    name: isSuperseded ? text.name : name,
    hasOldName: isLast,
    savedAt: isLast && text.savedAt ? performance.now() : undefined,
  });
  if (!isLast) void send(userId, id);
  return answer;
}

/** How long a note's next text can wait on the phone: not at all once its page or the app has been left. */
function pauseLeft(id: string): number {
  const { lastSavedAt = -Infinity } = requestsOf(id);
  const isBeingWritten = hasNotePage(id) && AppState.currentState === 'active';
  return isBeingWritten ? lastSavedAt + WRITING_PAUSE_MS - performance.now() : 0;
}

/** Sends a note's texts until the newest has arrived. */
async function send(userId: string, id: string): Promise<void> {
  const note = requestsOf(id);
  if (note.isSending) return;
  note.isSending = true;
  clearTimeout(note.nextUpload);
  try {
    let read: ApiResult | undefined;
    for (let text; (text = textToSend(userId, id));) {
      const pause = pauseLeft(id);
      if (pause > 0) {
        note.nextUpload = setTimeout(() => void send(userId, id), pause);
        return;
      }
      // Once is enough: later texts of this loop replace a text that it has just sent.
      if (!read) {
        read = await ask(path`/notes/${id}`);
        continue;
      }
      const error = await sendText(userId, id, text, read);
      if (!error) {
        note.wasRefused = false;
        note.tooLong = undefined;
        note.lastSavedAt = performance.now();
        retries.resetPause();
        continue;
      }
      recordRefusal(userId, id, text, error);
      if (error.status !== TOO_LONG) return retries.later();
    }
    // Not while the note's page is open: all notes are read again then, which can be megabytes.
    const isSaved = noteTextsOf(userId)[id]?.savedAt !== undefined;
    if (isSaved && !hasNotePage(id)) refreshNotes();
  } finally {
    note.isSending = false;
  }
}
