import { readSessionDataName } from '../examScope';
import { kv } from '../kv';
import { createListeners } from '../listeners';
import { currentUserId } from '../session/session';
import { storeMakingRoom } from './expendable';

/** Whose write it is, and in which exam: sent under another user or exam, it would count as theirs. */
export interface WriteOwner {
  userId: string;
  dataName: string;
}

export interface OfflineQueueEntry extends WriteOwner {
  url: string;
  method: string;
  body?: unknown;
  /** When it was done; it tells one entry from every other. */
  at: number;
  /** How often the service has refused it. */
  refusals?: number;
  /** Its owner has been told that it is refused. */
  isTold?: true;
  /** When it left, if no answer came: the service may have it. */
  sentAt?: number;
}

const QUEUE_KEY = 'offline.queue.v1';
let lastPlace = 0;

export const queueListeners = createListeners();

export const currentOwner = (): WriteOwner => ({
  userId: currentUserId(),
  dataName: readSessionDataName(),
});

const isOwnedBy = (owner: WriteOwner, { userId, dataName }: WriteOwner): boolean =>
  userId === owner.userId && dataName === owner.dataName;
export const isCurrent = (owner: WriteOwner): boolean => isOwnedBy(currentOwner(), owner);

let known = { text: '', entries: [] as OfflineQueueEntry[] };

/** Asked several times at each answer, while hundreds of writes may wait: parsed once a change. */
export function readAll(): OfflineQueueEntry[] {
  const text = kv.getString(QUEUE_KEY) ?? '';
  if (text !== known.text) known = { text, entries: kv.getRecords(QUEUE_KEY) };
  return known.entries;
}

/** What can be sent now. The rest waits until its user is signed in again, in its exam. */
export function readQueue(): OfflineQueueEntry[] {
  const all = readAll();
  if (!all.length) return all;
  const held = currentOwner();
  return all.filter((entry) => isOwnedBy(held, entry));
}

export function storeQueue(queue: OfflineQueueEntry[]): boolean {
  const isStored = storeMakingRoom(QUEUE_KEY, JSON.stringify(queue));
  queueListeners.call();
  return isStored;
}

export const getQueueLength = (): number => readQueue().length;
/** The bodies of the writes that wait to be sent to a path, oldest first. */
export const waitingFor = <Body>(path: string): Body[] =>
  readQueue().flatMap(({ url, body }) => (url === path ? [body as Body] : []));
/** Called after every change of the queue, and when a replay begins and ends. */
export const subscribeQueue = queueListeners.add;

/** The place in the queue of a write that is done now: behind all others, whatever the clock says. */
export function nextPlace(): number {
  lastPlace = Math.max(Date.now(), lastPlace + 1, (readAll().at(-1)?.at ?? 0) + 1);
  return lastPlace;
}

/** Between an entry and the one that follows it. */
export function placeAfter(entry: OfflineQueueEntry): number {
  const next = readAll().find(({ at }) => at > entry.at);
  return next ? (entry.at + next.at) / 2 : nextPlace();
}

/** The account is gone: nobody will ever send them. */
export function dropWritesOf(userId: string): void {
  const all = readAll();
  const left = all.filter((entry) => entry.userId !== userId);
  if (left.length < all.length) storeQueue(left);
}
