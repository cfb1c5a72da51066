import { kv } from '../kv';
import { wasAborted } from '../requests/failureMessage';
import { isDeletedUser } from '../session/deletedUsers';
import { storeMakingRoom } from './storeMakingRoom';
import { isCurrent, type WriteOwner } from './queueStore';
import { createRetries } from './retries';
import { enqueueMutation, replayQueue } from './writeQueue';

// Copies of writes that an open screen collects or that are in flight: the system may end the app at any time.

export interface UnsentWrite extends WriteOwner {
  /** POST by default. */
  method?: string;
  url: string;
  body: unknown;
  /** When the write was sent: if the app ends before the answer, it may have arrived. */
  sentAt?: number;
}

const UNSENT_KEY = 'pl-unsent-writes-v1';
const unsent = new Map<object, UnsentWrite>();

function store(): boolean {
  if (unsent.size) return storeMakingRoom(UNSENT_KEY, JSON.stringify([...unsent.values()]));
  kv.delete(UNSENT_KEY);
  return true;
}

/**
 * Stores a copy of the write that `holder`, any object, collects or sends, in place of its last one; null deletes
 * the copy. False when the phone has no room.
 */
export function keepUnsent(holder: object, write: UnsentWrite | null): boolean {
  if (write && !isDeletedUser(write.userId)) unsent.set(holder, write);
  else if (!unsent.delete(holder)) return true;
  return store();
}

/** After the deletion of an account. */
export function dropUnsentOf(userId: string): void {
  for (const [holder, write] of unsent) if (write.userId === userId) unsent.delete(holder);
  store();
}

/** A user's copies, in all exams. */
export const unsentOf = (userId: string) =>
  [...unsent.values()]
    .filter((write) => write.userId === userId)
    .map((write) => ({ method: 'POST', ...write }));

/** The bodies of the writes held for a path, of the user and exam in use. */
export const unsentFor = <Body>(path: string): Body[] =>
  [...unsent.values()].flatMap((write) =>
    write.url === path && isCurrent(write) ? [write.body as Body] : [],
  );

/** Queues a write under its own user and exam. False when the phone has no room. */
export const queueWrite = ({ method = 'POST', url, body, ...owner }: UnsentWrite): boolean =>
  enqueueMutation({ url, method, body }, owner);

/** Writes whose screen is gone, and for which the queue had no room. */
const orphaned = new Set<UnsentWrite>();
const retries = createRetries(() => {
  for (const write of orphaned) {
    if (!queueWrite(write)) return retries.later();
    orphaned.delete(write);
    keepUnsent(write, null);
  }
  void replayQueue();
});

/** Queues a write whose screen is gone. False while a full phone holds the write in memory only. */
export function queueOrphan(write: UnsentWrite): boolean {
  if (queueWrite(write)) return keepUnsent(write, null);
  orphaned.add(write);
  retries.later();
  return keepUnsent(write, write);
}

/**
 * Sends a write whose screen may soon be gone. Queues it if its user or exam isn't current, or sending fails. False
 * while a full phone holds the write in memory only.
 */
export async function deliver(
  write: UnsentWrite,
  post: () => PromiseLike<{ error?: unknown }>,
): Promise<boolean> {
  if (!isCurrent(write)) return queueOrphan(write);
  const sent = post();
  // The request has stored a copy of its own by now.
  keepUnsent(write, null);
  const { error } = await sent;
  return !error || wasAborted(error) || queueOrphan(write);
}

/** At the start: queues what the last run of the app left unsent. */
export function queueUnsent(): void {
  let hasRoom = true;
  const writes = kv.getRecords<UnsentWrite>(UNSENT_KEY);
  // Writes that were in flight are older than those that were still being collected.
  writes.sort((a, b) => (a.sentAt ?? Infinity) - (b.sentAt ?? Infinity) || 0);
  for (const write of writes) {
    hasRoom &&= queueWrite(write);
    // On a full phone, this write and all later ones stay here until the next start.
    if (!hasRoom) unsent.set(write, write);
  }
  store();
}
