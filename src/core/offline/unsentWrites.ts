import { kv } from '../kv';
import { onForeground } from '../onForeground';
import { wasLetGo } from '../requests/failureMessage';
import { isDeletedUser } from '../session/deletedUsers';
import { setFirst } from './expendable';
import { createRetries } from './retries';
import { enqueueMutation, isCurrent, replayQueue, type WriteOwner } from './writeQueue';

// What a screen holds while it is being sent, or because the service has refused it so far: a copy on
// the phone, since the system may end the app at any time.

export interface UnsentWrite extends WriteOwner {
  url: string;
  body: unknown;
}

const UNSENT_KEY = 'pl-unsent-writes-v1';
const unsent = new Map<object, UnsentWrite>();

function store(): boolean {
  if (unsent.size) return setFirst(UNSENT_KEY, JSON.stringify([...unsent.values()]));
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

/** The bodies of the writes held for a path, of the user and exam in use. */
export const unsentFor = <Body>(path: string): Body[] =>
  [...unsent.values()].flatMap((write) =>
    write.url === path && isCurrent(write) ? [write.body as Body] : [],
  );

/** Into the queue, under its own user and exam. False when the phone has no room. */
export const queueWrite = ({ url, body, ...owner }: UnsentWrite): boolean =>
  enqueueMutation({ url, method: 'POST', body }, owner);

/**
 * Sends a write of which the phone holds a copy: now, if its user and exam are those in use, else it
 * waits for them. Gives the error with which the service has refused it; the copy then stays.
 */
export async function sendUnsent<Failure>(
  write: UnsentWrite,
  post: () => Promise<Failure | undefined>,
): Promise<Failure | undefined> {
  if (!isCurrent(write)) {
    if (queueWrite(write)) keepUnsent(write, null);
    return undefined;
  }
  const error = await post();
  if (error && !wasLetGo(error)) return error;
  keepUnsent(write, null);
  return undefined;
}

const putOff = new Set<() => void>();
const retries = createRetries(() => {
  queuePutOff();
  void replayQueue();
});

/**
 * The service has stumbled over it: out of the queue, where it would hold up all others, for a while or
 * until the next return to the app or its start.
 */
export function queueOnReturn(write: UnsentWrite): void {
  keepUnsent(write, write);
  function goBack() {
    stopWaiting();
    putOff.delete(goBack);
    if (queueWrite(write)) keepUnsent(write, null);
  }
  const stopWaiting = onForeground(goBack);
  putOff.add(goBack);
  retries.later();
}

/** Back into the queue at once: the session in which they could be sent ends. */
export function queuePutOff(): void {
  for (const goBack of [...putOff]) goBack();
}

/** At the start: hands over to the queue what the last run of the app didn't get to send. */
export function queueUnsent(): void {
  let hasRoom = true;
  for (const write of kv.getRecords<UnsentWrite>(UNSENT_KEY)) {
    hasRoom &&= queueWrite(write);
    // It stays here for the next start, and with it what was done after it.
    if (!hasRoom) unsent.set(write, write);
  }
  store();
}
