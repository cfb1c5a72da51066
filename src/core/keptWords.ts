import { isRecord } from './fields';
import { kv, tryStore } from './kv';
import { createListeners } from './listeners';
import { setFirst } from './offline/expendable';
import { isDeletedUser } from './session/deletedUsers';
import { heldUserId } from './session/session';
import { bothOf, isSame } from './writtenTwice';

// What people write in a form is nowhere else until it is saved. The phone keeps it under its user until the
// service has it or "Discard" was pressed. Whatever becomes of the form, the session and the app meanwhile:
// the form has it again when that user opens it.

/** What was written in one field, and what stood there before. */
interface Change {
  from?: unknown;
  to?: unknown;
}
type Draft = Record<string, Change>;

/** What waits at one place, the oldest first. */
type Drafts = Record<string, Draft>;

/** The draft that the form writes on. */
const OPEN = '';

/** Those that the service is just told of: whoever opens the form meanwhile begins anew. */
const underWay = new Set<string>();
let count = 0;
const newId = () => `${Date.now()}-${++count}`;

/** A guest's, for this run only: whoever signs in takes them along. */
const guests = new Map<string, Drafts>();

/** Called when words are back at their place that couldn't be saved, and whose form has gone. */
export const cameBack = createListeners<[userId: string, place: string]>();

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
  else if (!isDeletedUser(userId)) setFirst(keyOf(userId, place), JSON.stringify(kept));
}

function bothDrafts(older: Draft, newer: Draft): Draft {
  const both = { ...older };
  for (const [name, { from, to }] of Object.entries(newer)) {
    const before = older[name];
    // What was written on an earlier content went with that.
    const isOnSame = before !== undefined && isSame(before.from, from);
    both[name] = { from, to: isOnSame ? bothOf(name, before.to, to) : to };
  }
  return both;
}

/** The one for a form that is opened: all that waits comes into it. */
function openDraft(userId: string, place: string): Draft {
  const drafts = Object.entries(read(userId, place));
  const waiting = drafts.filter(([id]) => !underWay.has(id));
  const open = waiting.map(([, draft]) => draft).reduce(bothDrafts, {});
  if (waiting.some(([id]) => id !== OPEN)) {
    const others = drafts.filter(([id]) => underWay.has(id));
    write(userId, place, { ...Object.fromEntries(others), [OPEN]: open });
  }
  return open;
}

/** At the sign-in: the next user must never be taken for the guest. */
export function takeGuestWords(userId: string): void {
  for (const [place, { [OPEN]: open = {}, ...others }] of guests) {
    write(userId, place, { ...read(userId, place), ...others, [newId()]: open });
  }
  guests.clear();
}

/**
 * What a form begins with: in each field that still has the content on which the user wrote, the words
 * that wait there; in all others what it is given.
 */
export function keptWords<Words>(userId: string, place: string, initial: Words): Words {
  const before = fieldsOf(initial);
  const held = Object.entries(openDraft(userId, place))
    // In an earlier version of the app, the only text of a form had this name.
    .map(
      ([name, change]) => [name === 'text' && !(name in before) ? 'title' : name, change] as const,
    )
    .filter(([name, { from }]) => isSame(from, before[name]))
    .map(([name, { to }]) => [name, to] as const);
  if (!held.length) return initial;
  const words = Object.fromEntries(held);
  return (isRecord(initial) ? { ...initial, ...words } : words.text) as Words;
}

/** Forgets them once they are what the form began with. */
export function keepWords<Words>(userId: string, place: string, initial: Words, words: Words) {
  const before = fieldsOf(initial);
  const changes = Object.entries(fieldsOf(words))
    .filter(([name, to]) => !isSame(to, before[name]))
    .map(([name, to]) => [name, { from: before[name], to }] as const);
  write(userId, place, { ...read(userId, place), [OPEN]: Object.fromEntries(changes) });
}

export const forgetWords = (userId: string, place: string) => keepWords(userId, place, '', '');

/** Takes a form's words out of it while the service is told of them: exactly those are forgotten then. */
export function sendWords(userId: string, place: string) {
  const id = newId();
  const { [OPEN]: sent = {}, ...others } = read(userId, place);
  write(userId, place, { ...others, [id]: sent });
  underWay.add(id);
  const end = (open: Drafts) => {
    underWay.delete(id);
    // What a guest sent has gone along with whoever has signed in since.
    const owner = userId || heldUserId();
    const { [id]: _, ...left } = read(owner, place);
    write(owner, place, { ...open, ...left });
  };
  return {
    /** They are saved, or given up. */
    forget: () => end({}),
    /** They are still in their form, which may hold newer ones by now. */
    putBack: () => end({ [OPEN]: sent }),
    /** Their form has gone: they wait for the next one. */
    leave(): void {
      underWay.delete(id);
      cameBack.call(userId, place);
    },
    again: () => void underWay.add(id),
  };
}
