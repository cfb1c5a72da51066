import { useEffect, useRef, useState } from 'react';
import { useStore } from 'react-redux';
import { isRecord } from './fields';
import { kv, tryStore } from './kv';
import { setFirst } from './offline/expendable';
import { userId as idOf, type AuthState } from './session/authSlice';
import { isDeletedUser } from './session/deletedUsers';
import { useHeldUser } from './session/useHeldUser';
import { useLiveState } from './useLiveState';

// What people write in a form is nowhere else until it is saved. The phone keeps it under its user, so that
// a sign-out, or the end of the app, takes nothing away: the form has it again when that user opens it.

/** What was written in one field, and what stood there before. */
interface Change {
  from?: unknown;
  to?: unknown;
}

/** A guest's, for this run only: whoever signs in takes them along. */
const guests = new Map<string, Record<string, Change>>();

/** The user's identifier at the end: so the words go with the account. */
const keyOf = (userId: string, place: string) => `pl-words:${place}@${userId}`;

/** A form that holds a text alone has one field. */
const fieldsOf = (words: unknown) =>
  (isRecord(words) ? words : { text: words }) as Record<string, unknown>;

const isSame = (one: unknown, other: unknown): boolean =>
  typeof one === 'string' && typeof other === 'string'
    ? one.trim() === other.trim()
    : JSON.stringify(one) === JSON.stringify(other);

const changesOf = (userId: string, place: string): Record<string, Change> =>
  (userId ? tryStore(() => kv.getRecordMap<Change>(keyOf(userId, place))) : guests.get(place)) ??
  {};

/** At the sign-in: the next user must never be taken for the guest. */
export function takeGuestWords(userId: string): void {
  for (const [place, changes] of guests) {
    const isFree = !Object.keys(changesOf(userId, place)).length;
    if (isFree && Object.keys(changes).length) {
      setFirst(keyOf(userId, place), JSON.stringify(changes));
    }
  }
  guests.clear();
}

/**
 * What a form begins with: in each field that still has the content on which the user wrote, the words
 * that wait there; in all others what it is given.
 */
export function keptWords<Words>(userId: string, place: string, initial: Words): Words {
  const before = fieldsOf(initial);
  const held = Object.entries(changesOf(userId, place))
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
    .map(([name, to]): [string, Change] => [name, { from: before[name], to }]);
  const kept = Object.fromEntries(changes);
  if (!userId) guests.set(place, kept);
  else if (!changes.length) tryStore(() => kv.delete(keyOf(userId, place)));
  else if (!isDeletedUser(userId)) setFirst(keyOf(userId, place), JSON.stringify(kept));
}

export const forgetWords = (userId: string, place: string) => keepWords(userId, place, '', '');

/** Called when a form has been closed: not when its user has gone, and the form with them. */
export function useClosed(closed: () => void): void {
  const store = useStore<{ auth: AuthState }>();
  const userId = idOf(useHeldUser());
  const [epoch] = useState(() => store.getState().auth.examEpoch);
  const latest = useRef(closed);
  useEffect(() => {
    latest.current = closed;
  });
  useEffect(
    () => () => {
      const { auth } = store.getState();
      // With another exam all screens begin anew, also in the moment after a sign-in.
      if (idOf(auth.user) === userId && auth.examEpoch === epoch) latest.current();
    },
    [store, userId, epoch],
  );
}

interface Form<Words> {
  userId: string;
  /** By place: one form may go on from question to question. */
  opened: Record<string, { initial: Words; words: Words }>;
}

/**
 * `useState` for what is written in a form. `place` says which form it is, and of what. A form that is
 * closed has been saved or given up, and is forgotten. One that is mounted before it `isShown` leaves the
 * words where they wait until then: nobody is asked about what they haven't seen.
 */
export function useKeptWords<Words>(place: string, initial: Words, isShown = true) {
  const userId = idOf(useHeldUser());
  const opening = (opened: Form<Words>['opened'] = {}): Form<Words> => ({
    userId,
    opened: isShown
      ? { ...opened, [place]: { initial, words: keptWords(userId, place, initial) } }
      : opened,
  });
  const [held, setForm] = useState(opening);
  let form = held;
  // The next one must never see what the last one wrote.
  if (form.userId !== userId) form = opening();
  else if (isShown && !(place in form.opened)) form = opening(form.opened);
  if (form !== held) setForm(form);

  const stored = useRef<Form<Words>>(form);
  useEffect(() => {
    for (const [at, text] of Object.entries(form.opened)) {
      const last = stored.current.opened[at];
      if (last && last !== text) keepWords(form.userId, at, text.initial, text.words);
    }
    stored.current = form;
  }, [form]);

  useClosed(() => {
    for (const at of Object.keys(form.opened)) forgetWords(userId, at);
  });

  /** An answer may come when the form is at something else, or somebody else's. */
  const setWords = (change: Words | ((words: Words) => Words)) =>
    setForm((last) => {
      const text = last.userId === userId ? last.opened[place] : undefined;
      if (!text) return last;
      const words = change instanceof Function ? change(text.words) : change;
      return { ...last, opened: { ...last.opened, [place]: { ...text, words } } };
    });

  const hasWords = () =>
    Object.values(form.opened).some((text) => !isSame(text.words, text.initial));
  const { words } = form.opened[place] ?? { words: initial };
  return [words, setWords, hasWords] as const;
}

/** For what is written in its place on a screen: null while it isn't being edited. */
export function useKeptDraft<Words>(place: string, initial: Words) {
  const userId = idOf(useHeldUser());
  const draft = useLiveState<Words | null>(null);
  const set = (words: Words | null) => {
    draft.set(words);
    keepWords(userId, place, initial, words ?? initial);
  };
  useClosed(() => {
    if (draft.get() !== null) forgetWords(userId, place);
  });
  return { ...draft, set, begin: () => draft.set(keptWords(userId, place, initial)) };
}
