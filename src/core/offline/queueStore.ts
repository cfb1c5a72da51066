import { readSessionDataName } from '../examScope';
import { kv } from '../kv';
import { createListeners } from '../listeners';
import { currentUserId } from '../session/session';
import { storeMakingRoom } from './storeMakingRoom';

/** The user and exam under which a change was made: sent under others, it would count for them. */
export interface WriteOwner {
  userId: string;
  dataName: string;
}

export interface OfflineQueueEntry extends WriteOwner {
  url: string;
  method: string;
  body?: unknown;
  /** When the write was made: its position in the queue, which no other entry has. */
  at: number;
  /** How often the service has refused the write. */
  refusals?: number;
  /** The owner has been told of the refusals. */
  isTold?: true;
  /** When the write was sent, if no answer came: it may have arrived. */
  sentAt?: number;
}

const QUEUE_KEY = 'offline.queue.v1';
let lastPosition = 0;

export const queueListeners = createListeners();

export const currentOwner = (): WriteOwner => ({
  userId: currentUserId(),
  dataName: readSessionDataName(),
});

const isOwnedBy = (owner: WriteOwner, { userId, dataName }: WriteOwner): boolean =>
  userId === owner.userId && dataName === owner.dataName;
export const isCurrent = (owner: WriteOwner): boolean => isOwnedBy(currentOwner(), owner);

let parsed = { text: '', entries: [] as OfflineQueueEntry[] };

/** Read several times per answer, while hundreds of writes may be queued: parsed only after a change. */
export function readAll(): OfflineQueueEntry[] {
  const text = kv.getString(QUEUE_KEY) ?? '';
  if (text !== parsed.text) parsed = { text, entries: kv.getRecords(QUEUE_KEY) };
  return parsed.entries;
}

/** The writes of the current user and exam. Others wait until theirs are current again. */
export function readQueue(): OfflineQueueEntry[] {
  const all = readAll();
  if (!all.length) return all;
  const current = currentOwner();
  return all.filter((entry) => isOwnedBy(current, entry));
}

export function storeQueue(queue: OfflineQueueEntry[]): boolean {
  const isStored = storeMakingRoom(QUEUE_KEY, JSON.stringify(queue));
  queueListeners.call();
  return isStored;
}

export const getQueueLength = (): number => readQueue().length;
/** The bodies of the writes that wait to be sent to a path, oldest first. */
export const queuedFor = <Body>(path: string): Body[] =>
  readQueue().flatMap(({ url, body }) => (url === path ? [body as Body] : []));
/** Called after every change of the queue, and when a replay begins and ends. */
export const subscribeQueue = queueListeners.add;

/** The position of a new write: behind all others, even if the phone's clock was set back. */
export function nextPosition(): number {
  lastPosition = Math.max(Date.now(), lastPosition + 1, (readAll().at(-1)?.at ?? 0) + 1);
  return lastPosition;
}

/** Between an entry and the one that follows it. */
export function positionAfter(entry: OfflineQueueEntry): number {
  const next = readAll().find(({ at }) => at > entry.at);
  return next ? (entry.at + next.at) / 2 : nextPosition();
}

/** After the deletion of an account, whose writes could never be sent. */
export function dropWritesOf(userId: string): void {
  const all = readAll();
  const left = all.filter((entry) => entry.userId !== userId);
  if (left.length < all.length) storeQueue(left);
}
