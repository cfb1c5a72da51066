import { isRecord } from './fields';
import { kv, tryStore } from './kv';
import { createListeners } from './listeners';
import { storeMakingRoom } from './offline/expendable';
import { isDeletedUser } from './session/deletedUsers';
import { mergeField, isSame } from './mergeField';

// What people write in a form is nowhere else until it is saved. The phone keeps it under its user until the
// service has it or "Discard" was pressed. Whatever becomes of the form, the session and the app meanwhile:
// the form has it again when that user opens it.

/** What was written in one field, and what stood there before. */
interface Change {
  from?: unknown;
  to?: unknown;
  /** Once an edit was sent: all that a form may find there. Nobody may know whether it has arrived. */
  since?: unknown[];
}
type Draft = Record<string, Change>;

/** What waits at one place, the oldest first. */
type Drafts = Record<string, Draft>;

/** The draft of the form that was opened last. */
const OPEN = '';

/** What the service is just told: its form may write on, but whoever opens that anew begins anew. */
interface Sending {
  userId: string;
  place: string;
  /** The draft that was sent, and has what was written on since. */
  id: string;
  sent: Draft;
}
const underWay = new Set<Sending>();
/** By key, what was sent of edits in this run: a form that was opened before the answer still goes by the old text. */
const edits = new Map<string, Draft>();
let count = 0;
const newId = () => `${Date.now()}-${++count}`;

/** A guest's, for this run only: whoever signs in takes them along. */
const guests = new Map<string, Drafts>();

/** Called when words are back at their place that couldn't be saved, and whose form has gone. */
export const draftRestored = createListeners<[userId: string, place: string]>();

/** The user's identifier at the end: so the words go with the account. */
const keyOf = (userId: string, place: string) => `pl-words:${place}@${userId}`;

/** A form that holds a text alone has one field. */
const fieldsOf = (words: unknown) =>
  (isRecord(words) ? words : { text: words }) as Record<string, unknown>;

function read(userId: string, place: string): Drafts {
  if (!userId) return guests.get(place) ?? {};
  const stored = tryStore(() => kv.getRecordMap<Draft>(keyOf(userId, place))) ?? {};
  // An earlier version of the app kept a single one.
  const isSingle = Object.values(stored).some((entry) => 'to' in entry);
  return isSingle ? { [OPEN]: stored as Draft } : stored;
}

function write(userId: string, place: string, drafts: Drafts): void {
  const entries = Object.entries(drafts).filter(([, draft]) => Object.keys(draft).length);
  const kept = Object.fromEntries(entries);
  if (!userId) guests.set(place, kept);
  else if (!entries.length) tryStore(() => kv.delete(keyOf(userId, place)));
  else if (!isDeletedUser(userId)) storeMakingRoom(keyOf(userId, place), JSON.stringify(kept));
}

/** New things that were written apart are both kept; of an edit that was sent, the newest text counts. */
function joined(drafts: Draft[]): Draft {
  const all: Draft = {};
  for (const [name, change] of drafts.flatMap((draft) => Object.entries(draft))) {
    const older = all[name];
    all[name] = older?.since ? change : { ...change, to: mergeField(name, older?.to, change.to) };
  }
  return all;
}

const sendingsOf = (userId: string, place: string) =>
  [...underWay].filter((one) => one.userId === userId && one.place === place);

/** The drafts of a place, of which no form has the last one open any more. */
function setAside(userId: string, place: string): Drafts {
  const id = newId();
  for (const one of sendingsOf(userId, place)) one.id ||= id;
  const drafts = Object.entries(read(userId, place));
  return Object.fromEntries(drafts.map(([at, draft]) => [at || id, draft]));
}

/** The one for a form that is opened: all that waits comes into it. */
function beginDraft(userId: string, place: string): Draft {
  const drafts = setAside(userId, place);
  const sent: Drafts = {};
  for (const { id } of sendingsOf(userId, place)) {
    if (drafts[id]) sent[id] = drafts[id];
    delete drafts[id];
  }
  const open = joined(Object.values(drafts));
  write(userId, place, { ...sent, [OPEN]: open });
  return open;
}

/** At the sign-in: the next user must never be taken for the guest. */
export function adoptGuestDrafts(userId: string): void {
  for (const place of guests.keys()) {
    write(userId, place, { ...read(userId, place), ...setAside('', place) });
  }
  for (const sending of underWay) sending.userId ||= userId;
  guests.clear();
}

/**
 * What a form begins with: in each field that still has the content on which the user wrote, the words
 * that wait there; in all others what it is given.
 */
export function openDraft<Words>(userId: string, place: string, initial: Words): Words {
  const before = fieldsOf(initial);
  const held = Object.entries(beginDraft(userId, place))
    // In an earlier version of the app, the only text of a form had this name.
    .map(
      ([name, change]) => [name === 'text' && !(name in before) ? 'title' : name, change] as const,
    )
    .filter(([name, { from, since = [] }]) =>
      [from, ...since].some((content) => isSame(content, before[name])),
    )
    .map(([name, { to }]) => [name, to] as const);
  if (!held.length) return initial;
  const words = Object.fromEntries(held);
  return (isRecord(initial) ? { ...initial, ...words } : words.text) as Words;
}

/** Forgets them once they are what the form began with; what the service is just told stays until it answers. */
export function saveDraft<Words>(userId: string, place: string, initial: Words, words: Words) {
  const before = fieldsOf(initial);
  const drafts = read(userId, place);
  const edited = { ...drafts[OPEN], ...edits.get(keyOf(userId, place)) };
  const changes = Object.entries(fieldsOf(words))
    .filter(([name, to]) => !isSame(to, before[name]))
    .map(([name, to]) => [name, { from: before[name], to, since: edited[name]?.since }] as const);
  const sending = sendingsOf(userId, place).find(({ id }) => id === OPEN);
  const open = changes.length ? Object.fromEntries(changes) : (sending?.sent ?? {});
  write(userId, place, { ...drafts, [OPEN]: open });
}

export const discardDraft = (userId: string, place: string) => saveDraft(userId, place, '', '');

/**
 * Notes that the service is told of a form's words. What is written on since isn't sent. `isEdit`: the service
 * has a text there already.
 */
export function markSending(userId: string, place: string, isEdit = false) {
  if (isEdit) {
    // Whatever becomes of an older version, this one takes its place.
    for (const older of sendingsOf(userId, place)) underWay.delete(older);
    const open = joined(Object.values(read(userId, place)));
    for (const [name, change] of Object.entries(open)) {
      change.since = mergeField(name, change.since, [change.from, change.to]) as unknown[];
    }
    write(userId, place, { [OPEN]: open });
    edits.set(keyOf(userId, place), { ...edits.get(keyOf(userId, place)), ...open });
  }
  const sending: Sending = { userId, place, id: OPEN, sent: read(userId, place)[OPEN] ?? {} };
  underWay.add(sending);
  const end = (isOver: boolean): boolean => {
    const isNewest = underWay.delete(sending);
    // What a guest sent has gone along with whoever has signed in since.
    const { userId: owner, id } = sending;
    const { [id]: draft, ...others } = read(owner, place);
    if (isOver && isSame(draft, sending.sent)) write(owner, place, others);
    else if (draft && id !== OPEN) draftRestored.call(owner, place);
    return isNewest;
  };
  return {
    /** They are saved, or given up. */
    discard: () => void end(true),
    /** They aren't saved, and wait for their form. False if a newer version has taken their place. */
    keep: () => end(false),
    resend: () => void underWay.add(sending),
  };
}
