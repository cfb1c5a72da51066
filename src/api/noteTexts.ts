import type { SerializedError } from '@reduxjs/toolkit';
import { kv } from '../core/kv';
import { createListeners } from '../core/listeners';
import { setFirst } from '../core/offline/expendable';
import { createRetries } from '../core/offline/retries';
import { isGatewayError } from '../core/requests/describeRequest';
import type { ApiError } from '../core/requests/types';
import { isDeletedUser } from '../core/session/deletedUsers';
import { heldUserId } from '../core/session/session';

// What people write in their notes is nowhere else. Each text is kept on the phone, the newest of each
// note, until the service has it; a sign-out or another exam leaves it there.

export interface NoteText {
  name: string;
  /** HTML. */
  body: string;
}

interface HeldText extends NoteText {
  /** When the service had taken it: it is still shown until the notes have been read again. */
  takenAt?: number;
  /** The status with which the service has refused the note, since it last took a text of it. */
  refusal?: number;
}

/** By the notes' identifiers. */
export type NoteTexts = Readonly<Record<string, HeldText>>;

type SendError = ApiError | SerializedError;
type Sender = (id: string, text: NoteText) => Promise<{ error?: SendError }>;

const TOO_LONG = 413;
/** They say nothing about the text. */
const OF_THE_MOMENT = [401, 408, 429];

const held = new Map<string, NoteTexts>();
/** Deleted notes: what their pages still have to say is dropped. */
const gone = new Set<string>();
const sending = new Set<string>();
/** Sent again as they are, they would only use up the user's data. */
const tooLong = new WeakSet<HeldText>();
const listeners = createListeners();
let sender: Sender | undefined;
const retries = createRetries(() => sendNoteTexts());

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
  if (unsent.length) setFirst(keyOf(userId), JSON.stringify(Object.fromEntries(unsent)));
  else kv.delete(keyOf(userId));
  listeners.call();
}

const put = (userId: string, id: string, text: HeldText) =>
  store(userId, { ...noteTextsOf(userId), [id]: text });

function drop(userId: string, isDropped: (id: string, text: HeldText) => boolean) {
  const all = Object.entries(noteTextsOf(userId));
  const left = all.filter(([id, text]) => !isDropped(id, text));
  if (left.length < all.length) store(userId, Object.fromEntries(left));
}

/** The app says once how a text is sent. */
export function registerNoteSender(send: Sender): void {
  sender = send;
}

/** Saves what a user has written, whatever becomes of the connection, the session and the app. */
export function saveNoteText(userId: string, id: string, { name, body }: NoteText): void {
  if (gone.has(id) || isDeletedUser(userId)) return;
  // Until a shorter one has arrived, the note is still not saved.
  put(userId, id, { name, body, refusal: noteTextsOf(userId)[id]?.refusal });
  void send(userId, id);
}

/**
 * After a note got another name: its text, which waits or has just been on its way, would give it the
 * old one back.
 */
export function renameNoteText(userId: string, id: string, name: string): void {
  const text = noteTextsOf(userId)[id];
  if (text) saveNoteText(userId, id, { ...text, name });
}

/** After notes were deleted. */
export function dropNoteTexts(userId: string, ids: readonly string[]): void {
  for (const id of ids) gone.add(id);
  drop(userId, (id) => gone.has(id));
}

/** The notes have been read, as they were at that moment or later. */
export const noteReadAt = (moment: number): void =>
  drop(heldUserId(), (_, { takenAt }) => takenAt !== undefined && takenAt <= moment);

/** Sends what still waits: at the start, after a sign-in and after a failure. */
export function sendNoteTexts(): void {
  const userId = heldUserId();
  for (const id of Object.keys(noteTextsOf(userId))) void send(userId, id);
}

const refusalOf = (error: SendError): number | undefined =>
  'status' in error &&
  typeof error.status === 'number' &&
  !isGatewayError(error) &&
  !OF_THE_MOMENT.includes(error.status)
    ? error.status
    : undefined;

/** Keeps in mind that a text was refused; the newest one may be another by now. */
function noteRefusal(userId: string, id: string, text: HeldText, refusal: number): void {
  const newest = noteTextsOf(userId)[id];
  if (!newest) return;
  const noted = newest.refusal === refusal ? newest : { ...newest, refusal };
  if (newest === text && refusal === TOO_LONG) tooLong.add(noted);
  if (noted !== newest) put(userId, id, noted);
}

/** One request a note at a time, so that no older text arrives last. */
async function send(userId: string, id: string): Promise<void> {
  if (sending.has(id) || !sender) return;
  sending.add(id);
  try {
    // Until nothing was written meanwhile.
    while (heldUserId() === userId) {
      const text = noteTextsOf(userId)[id];
      if (!text || text.takenAt !== undefined || tooLong.has(text)) return;
      const { error } = await sender(id, { name: text.name, body: text.body });
      // Under another user every note is unknown.
      const isGone = error && 'status' in error && error.status === 404 && heldUserId() === userId;
      if (isGone) return dropNoteTexts(userId, [id]);
      const refusal = error && heldUserId() === userId && refusalOf(error);
      if (refusal) noteRefusal(userId, id, text, refusal);
      if (refusal === TOO_LONG) continue;
      if (error) return retries.later();
      retries.beginAnew();
      if (noteTextsOf(userId)[id] === text) {
        put(userId, id, { ...text, refusal: undefined, takenAt: performance.now() });
      }
    }
  } finally {
    sending.delete(id);
  }
}
