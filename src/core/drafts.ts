import { isRecord } from './fields';
import { kv, tryStore } from './kv';
import { createListeners } from './listeners';
import { isSameContent, mergeField } from './mergeField';
import { storeMakingRoom } from './offline/storeMakingRoom';
import { isDeletedUser } from './session/deletedUsers';
import { recordKey } from './session/ownRecords';

// The text in a form exists nowhere else until it is saved. The phone keeps it as its user's draft until the
// service has it or "Discard" is pressed: closing the form, signing out or ending the app loses nothing.
// A `formKey` names a form and what it is about, such as "question 12".

/** One field of a draft. */
interface DraftField {
  /** The content that the user has edited: the draft only fits a form that still has it. */
  from?: unknown;
  to?: unknown;
  /** After an edit was sent: all contents that the service may have by now, because the answer can get lost. */
  since?: unknown[];
}
type Draft = Record<string, DraftField>;

/** The drafts of one form by identifier. The last one belongs to the form that was opened last, even while empty. */
type Drafts = Record<string, Draft>;

let count = 0;
const newId = () => `${Date.now()}-${++count}`;
const openIdOf = (drafts: Drafts): string => Object.keys(drafts).at(-1) ?? newId();

/** A draft in flight. The user can go on writing in its form; the same form, opened again, starts a new draft. */
interface DraftInFlight {
  userId: string;
  formKey: string;
  id: string;
  /** The draft as it was sent. */
  sent: Draft;
}
const inFlight = new Set<DraftInFlight>();

/** By key, the edits sent in this run: a form that was opened before the answer still has the old content. */
const sentEdits = new Map<string, Draft>();

/** By `formKey`, kept for this run only: whoever signs in adopts them. */
const guestDrafts = new Map<string, Drafts>();

/** Called when text of a sent draft is still unsaved and its form was reopened meanwhile, without that text. */
export const draftRestored = createListeners<[userId: string, formKey: string]>();

const keyOf = (userId: string, formKey: string) => recordKey(`pl-words:${formKey}`, userId);

/** A form that holds a text alone has one field. */
const fieldsOf = (words: unknown) =>
  (isRecord(words) ? words : { text: words }) as Record<string, unknown>;

function read(userId: string, formKey: string): Drafts {
  if (!userId) return guestDrafts.get(formKey) ?? {};
  return tryStore(() => kv.getRecordMap<Draft>(keyOf(userId, formKey))) ?? {};
}

const hasText = (drafts: Drafts) =>
  Object.values(drafts).some((draft) => Object.keys(draft).length > 0);

function write(userId: string, formKey: string, drafts: Drafts): void {
  if (!userId) guestDrafts.set(formKey, drafts);
  else if (!hasText(drafts)) tryStore(() => kv.delete(keyOf(userId, formKey)));
  else if (!isDeletedUser(userId)) storeMakingRoom(keyOf(userId, formKey), JSON.stringify(drafts));
}

const inFlightOf = (userId: string, formKey: string) =>
  [...inFlight].filter((one) => one.userId === userId && one.formKey === formKey);

/** Joins the texts of several new things. Of an edit that was sent, only the newest text counts. */
function mergeDrafts(drafts: Draft[]): Draft {
  const all: Draft = {};
  for (const [name, change] of drafts.flatMap((draft) => Object.entries(draft))) {
    const older = all[name];
    all[name] = older?.since ? change : { ...change, to: mergeField(name, older?.to, change.to) };
  }
  return all;
}

/** Merges all drafts that aren't in flight into the last one, or into a new one if the last one is in flight. */
function startDraft(userId: string, formKey: string): Draft {
  const sending = inFlightOf(userId, formKey).map(({ id }) => id);
  const drafts = read(userId, formKey);
  const lastId = openIdOf(drafts);
  // The last draft keeps its id: another browser tab may be sending it, and then removes it by that id.
  const id = sending.includes(lastId) ? newId() : lastId;
  const sent = Object.entries(drafts).filter(([one]) => sending.includes(one));
  const waiting = Object.entries(drafts).filter(([one]) => !sending.includes(one));
  const draft = mergeDrafts(waiting.map(([, one]) => one));
  write(userId, formKey, { ...Object.fromEntries(sent), [id]: draft });
  return draft;
}

/** Gives the guest's drafts to the user who signs in, so that no later user gets them. */
export function adoptGuestDrafts(userId: string): void {
  for (const [formKey, drafts] of guestDrafts) {
    write(userId, formKey, { ...read(userId, formKey), ...drafts });
  }
  for (const sending of inFlight) sending.userId ||= userId;
  guestDrafts.clear();
}

/**
 * What a form shows when it opens. A drafted field is restored unless its saved content has changed since, for
 * example on another phone; all other fields are as in `initial`.
 */
export function openDraft<Words>(userId: string, formKey: string, initial: Words): Words {
  const before = fieldsOf(initial);
  const restored = Object.entries(startDraft(userId, formKey))
    .filter(([name, { from, since: knownContents = [] }]) =>
      [from, ...knownContents].some((content) => isSameContent(content, before[name])),
    )
    .map(([name, { to }]) => [name, to] as const);
  if (!restored.length) return initial;
  const words = Object.fromEntries(restored);
  return (isRecord(initial) ? { ...initial, ...words } : words.text) as Words;
}

/** Whether a form has text that isn't saved yet, also while it is in flight. */
export const hasDraft = (userId: string, formKey: string): boolean =>
  hasText(read(userId, formKey));

/** Stores the fields that differ from `initial`. If none does, only what is in flight stays. */
export function saveDraft<Words>(userId: string, formKey: string, initial: Words, words: Words) {
  const before = fieldsOf(initial);
  const drafts = read(userId, formKey);
  const id = openIdOf(drafts);
  const edited = { ...drafts[id], ...sentEdits.get(keyOf(userId, formKey)) };
  const changes = Object.entries(fieldsOf(words))
    .filter(([name, to]) => !isSameContent(to, before[name]))
    .map(([name, to]) => [name, { from: before[name], to, since: edited[name]?.since }] as const);
  const sending = inFlightOf(userId, formKey).find((one) => one.id === id);
  const draft = changes.length ? Object.fromEntries(changes) : (sending?.sent ?? {});
  write(userId, formKey, { ...drafts, [id]: draft });
}

export const discardDraft = (userId: string, formKey: string) => saveDraft(userId, formKey, '', '');

/**
 * Marks the open draft as in flight. The caller sends it, and reports the result by one of the returned functions.
 * `isEdit`: the service has an older version, which this one replaces.
 */
export function markSending(userId: string, formKey: string, isEdit = false) {
  const drafts = read(userId, formKey);
  const id = openIdOf(drafts);
  if (isEdit) {
    // This version supersedes all older ones: their failures no longer matter.
    for (const older of inFlightOf(userId, formKey)) inFlight.delete(older);
    const edit = mergeDrafts(Object.values(drafts));
    for (const [name, change] of Object.entries(edit)) {
      change.since = mergeField(name, change.since, [change.from, change.to]) as unknown[];
    }
    write(userId, formKey, { [id]: edit });
    const key = keyOf(userId, formKey);
    sentEdits.set(key, { ...sentEdits.get(key), ...edit });
  }
  // Read back, since a full phone still holds the earlier draft: `end` compares with what is stored.
  const sent = read(userId, formKey)[id] ?? {};
  const sending: DraftInFlight = { userId, formKey, id, sent };
  inFlight.add(sending);
  const end = (isOver: boolean): boolean => {
    const isNewest = inFlight.delete(sending);
    // A guest's draft belongs to whoever has signed in since.
    const { userId: owner } = sending;
    const current = read(owner, formKey);
    if (isOver && isSameContent(current[id], sent)) write(owner, formKey, { ...current, [id]: {} });
    else if (isNewest && current[id] && id !== openIdOf(current))
      draftRestored.call(owner, formKey);
    return isNewest;
  };
  return {
    /** The draft is saved, or no longer wanted. Text that was written since stays. */
    discard: () => void end(true),
    /** The save has failed: the draft waits for its form. False if a newer version was sent meanwhile. */
    keep: () => end(false),
    /** After `keep`: the same draft is sent once more. */
    resend: () => void inFlight.add(sending),
  };
}
