import { readSessionDataName } from '../examScope';
import { kv } from '../kv';
import { createListeners } from '../listeners';
import {
  isRetryableTransportError,
  type FailedRequest,
  type RequestDescriptor,
} from '../requests/describeRequest';
import { isDeletedUser } from '../session/deletedUsers';
import { heldUserId } from '../session/session';
import { isOnline } from './connectivity';
import { setFirst } from './expendable';
import { createRetries } from './retries';

/** Whose write it is, and in which exam: sent under another user or exam, it would count as theirs. */
export interface WriteOwner {
  userId: string;
  dataName: string;
}

export interface OfflineQueueEntry extends WriteOwner {
  url: string;
  method: string;
  body?: unknown;
  /** When it was done; with the url it tells one entry from every other. */
  at: number;
}

/** Sends one queued write as the signed-in user. */
export type ReplayExecutor = (
  entry: OfflineQueueEntry,
) => Promise<{ data?: unknown; error?: FailedRequest }>;

const QUEUE_KEY = 'offline.queue.v1';
const MAX_ENTRIES = 500;

const QUEUEABLE_PATHS = [
  '/quiz/save-attempts-batch',
  '/quiz/brain/result',
  '/quiz/games/progress',
  '/quiz/games/session',
  // A result; the creation of a challenge has no such end, and its answer is needed at once.
  '/quiz/games/challenge/',
  '/quiz/weekly/submit',
  '/profile/test-history',
  '/revision-schedule/touch',
  '/revision-schedule/complete',
  '/study-progress/toggle',
];

let lastPlace = 0;
let running: Promise<void> | undefined;
let syncing = false;
let executor: ReplayExecutor | undefined;
let onSettled: ((handled: number) => void) | undefined;
const retries = createRetries(() => void replayQueue());

const queueListeners = createListeners();

export const currentOwner = (): WriteOwner => ({
  userId: heldUserId(),
  dataName: readSessionDataName(),
});

const isOwnedBy = (owner: WriteOwner, { userId, dataName }: WriteOwner): boolean =>
  userId === owner.userId && dataName === owner.dataName;
export const isCurrent = (owner: WriteOwner): boolean => isOwnedBy(currentOwner(), owner);

let known = { text: '', entries: [] as OfflineQueueEntry[] };

/** Asked several times at each answer, while hundreds of writes may wait: parsed once a change. */
function readAll(): OfflineQueueEntry[] {
  const text = kv.getString(QUEUE_KEY) ?? '';
  if (text !== known.text) known = { text, entries: kv.getRecords(QUEUE_KEY) };
  return known.entries;
}

/** What can be sent now. The rest waits until its user is signed in again, in its exam. */
function readQueue(): OfflineQueueEntry[] {
  const all = readAll();
  if (!all.length) return all;
  const held = currentOwner();
  return all.filter((entry) => isOwnedBy(held, entry));
}

function storeQueue(queue: OfflineQueueEntry[]): boolean {
  const isStored = setFirst(QUEUE_KEY, JSON.stringify(queue));
  queueListeners.call();
  return isStored;
}

const isSame = (a: OfflineQueueEntry, b: OfflineQueueEntry): boolean =>
  a.at === b.at && a.url === b.url;

export const isQueueableWrite = ({ method, url }: RequestDescriptor): boolean =>
  method !== 'GET' && QUEUEABLE_PATHS.some((path) => url.startsWith(path));

export const getQueueLength = (): number => readQueue().length;
/** The bodies of the writes that wait to be sent to a path, oldest first. */
export const waitingFor = <Body>(path: string): Body[] =>
  readQueue().flatMap(({ url, body }) => (url === path ? [body as Body] : []));
/** True while a replay that had something to send is under way. */
export const isSyncing = (): boolean => syncing;
/** Called after every change of the queue, and when a replay begins and ends. */
export const subscribeQueue = queueListeners.add;

/** The place in the queue of a write that is done now: behind all others, whatever the clock says. */
export function nextPlace(): number {
  lastPlace = Math.max(Date.now(), lastPlace + 1, (readAll().at(-1)?.at ?? 0) + 1);
  return lastPlace;
}

/** False when the phone's store has no room for the write: it is then lost unless sent again. */
export function enqueueMutation(
  { url, method, body }: RequestDescriptor,
  { userId, dataName }: WriteOwner = currentOwner(),
  at = nextPlace(),
): boolean {
  if (isDeletedUser(userId)) return true;
  const entry: OfflineQueueEntry = { userId, dataName, url, method, body, at };
  // One that was on its way for long may fail after later ones were queued.
  const queue = [...readAll(), entry].sort((a, b) => a.at - b.at);
  const isStored = storeQueue(queue.slice(-MAX_ENTRIES));
  // One lost answer doesn't take the app offline, so no return online would send this.
  if (!running) retryLater();
  return isStored;
}

/**
 * Another user or exam is in use. However a session ended, its writes wait for the same user's next
 * one, whoever signs in meanwhile.
 */
export function followSession(): void {
  queueListeners.call();
  if (getQueueLength() > 0) void replayQueue();
  else retries.cancel();
}

/** The account is gone: nobody will ever send them. */
export function dropWritesOf(userId: string): void {
  const all = readAll();
  const left = all.filter((entry) => entry.userId !== userId);
  if (left.length < all.length) storeQueue(left);
}

export function registerReplayExecutor(execute: ReplayExecutor): void {
  executor = execute;
}

/** The callback gets the number of entries that the run has dealt with. */
export function registerOnReplaySettled(callback: (handled: number) => void): void {
  onSettled = callback;
}

/** True when the service has dealt with the entry, be it by refusing it. */
async function send(entry: OfflineQueueEntry, execute: ReplayExecutor): Promise<boolean> {
  try {
    const { error } = await execute(entry);
    // Not the write is refused, but the session, which another phone may have ended.
    if (error?.status === 401 && entry.userId) return false;
    return !isRetryableTransportError(error);
  } catch (error) {
    console.error(error);
    return false;
  }
}

function retryLater(): void {
  if (getQueueLength() > 0) retries.later();
}

/**
 * Sends the queue in order, one entry at a time, until it is empty or the service can't be reached.
 * Whoever asks while it is being sent waits for that run.
 */
export function replayQueue(): Promise<void> {
  // A run that can send nothing would still let every screen ask anew.
  if (!executor || !isOnline()) return Promise.resolve();
  running ??= sendAll(executor).finally(() => {
    running = undefined;
    retryLater();
  });
  return running;
}

async function sendAll(execute: ReplayExecutor): Promise<void> {
  let handled = 0;
  try {
    if (getQueueLength() > 0) {
      syncing = true;
      queueListeners.call();
    }
    while (isOnline()) {
      const head = readQueue().at(0);
      if (!head || !(await send(head, execute))) break;
      handled += 1;
      // Meanwhile the queue may have grown, lost its oldest entries or changed its user.
      const left = readAll().filter((entry) => !isSame(entry, head));
      // Still stored, it would be sent again and again.
      if (!storeQueue(left)) break;
    }
  } finally {
    syncing = false;
    queueListeners.call();
    if (handled > 0 || getQueueLength() === 0) retries.beginAnew();
    try {
      onSettled?.(handled);
    } catch (error) {
      console.error(error);
    }
  }
}
