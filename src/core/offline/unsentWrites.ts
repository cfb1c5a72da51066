import { kv } from '../kv';
import { wasAborted } from '../requests/failureMessage';
import { isDeletedUser } from '../session/deletedUsers';
import { storeMakingRoom } from './expendable';
import { isCurrent, type WriteOwner } from './queueStore';
import { createRetries } from './retries';
import { enqueueMutation, replayQueue } from './writeQueue';

// What a screen holds, and what is on its way to the service: a copy on the phone, since the system may
// end the app at any time.

export interface UnsentWrite extends WriteOwner {
  /** POST unless it says otherwise. */
  method?: string;
  url: string;
  body: unknown;
  /** When it left: should the app end before the answer, the service may have it. */
  sentAt?: number;
}

const UNSENT_KEY = 'pl-unsent-writes-v1';
const unsent = new Map<object, UnsentWrite>();

function store(): boolean {
  if (unsent.size) return storeMakingRoom(UNSENT_KEY, JSON.stringify([...unsent.values()]));
  kv.delete(UNSENT_KEY);
  return true;
}

/** Replaces the holder's copy; null once the write is sent. False when the phone has no room. */
export function keepUnsent(holder: object, write: UnsentWrite | null): boolean {
  if (write && !isDeletedUser(write.userId)) unsent.set(holder, write);
  else if (!unsent.delete(holder)) return true;
  return store();
}

/** The account is gone. */
export function dropUnsentOf(userId: string): void {
  for (const [holder, write] of unsent) if (write.userId === userId) unsent.delete(holder);
  store();
}

/** A user's, in all exams. */
export const unsentOf = (userId: string) =>
  [...unsent.values()]
    .filter((write) => write.userId === userId)
    .map((write) => ({ method: 'POST', ...write }));

/** The bodies of the writes held for a path, of the user and exam in use. */
export const unsentFor = <Body>(path: string): Body[] =>
  [...unsent.values()].flatMap((write) =>
    write.url === path && isCurrent(write) ? [write.body as Body] : [],
  );

/** Into the queue, under its own user and exam. False when the phone has no room. */
export const queueWrite = ({ method = 'POST', url, body, ...owner }: UnsentWrite): boolean =>
  enqueueMutation({ url, method, body }, owner);

const orphaned = new Set<UnsentWrite>();
const retries = createRetries(() => {
  for (const write of orphaned) {
    if (!queueWrite(write)) return retries.later();
    orphaned.delete(write);
    keepUnsent(write, null);
  }
  void replayQueue();
});

/**
 * Takes over a write that nobody holds any more. False while a full phone can't keep it, so that it would
 * end with the app.
 */
export function takeOver(write: UnsentWrite): boolean {
  if (queueWrite(write)) return keepUnsent(write, null);
  orphaned.add(write);
  retries.later();
  return keepUnsent(write, write);
}

/** Sends such a write now, if its user and exam are those in use; else it waits for them. */
export async function deliver(
  write: UnsentWrite,
  post: () => PromiseLike<{ error?: unknown }>,
): Promise<boolean> {
  if (!isCurrent(write)) return takeOver(write);
  const sent = post();
  // From here on, the request has a copy of its own.
  keepUnsent(write, null);
  const { error } = await sent;
  return !error || wasAborted(error) || takeOver(write);
}

/** At the start: hands over to the queue what the last run of the app didn't get to send. */
export function queueUnsent(): void {
  let hasRoom = true;
  const writes = kv.getRecords<UnsentWrite>(UNSENT_KEY);
  // What had left was done before what still waited for it.
  writes.sort((a, b) => (a.sentAt ?? Infinity) - (b.sentAt ?? Infinity) || 0);
  for (const write of writes) {
    hasRoom &&= queueWrite(write);
    // It stays here for the next start, and with it what was done after it.
    if (!hasRoom) unsent.set(write, write);
  }
  store();
}
