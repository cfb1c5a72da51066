import { inOneTab } from '../../platform/inOneTab';
import { kv } from '../kv';
import {
  isRetryableTransportError,
  type FailedRequest,
  type RequestDescriptor,
} from '../requests/describeRequest';
import { isDeletedUser } from '../session/deletedUsers';
import { isOnline } from './connectivity';
import {
  currentOwner,
  getQueueLength,
  isCurrent,
  nextPosition,
  positionAfter,
  queueListeners,
  readAll,
  readQueue,
  storeQueue,
  type OfflineQueueEntry,
  type WriteOwner,
} from './queueStore';
import { createRetries } from './retries';
import {
  countKept,
  halvesOfWrite,
  isTemporaryRefusal,
  kindOf,
  LAST_REFUSAL,
  pauseAfter,
  refusesContent,
  subjectOf,
} from './writeRules';

/** Sends one queued write as the signed-in user. */
export type ReplayExecutor = (
  entry: OfflineQueueEntry,
) => Promise<{ data?: unknown; error?: FailedRequest }>;

type OnSettled = (arrivedCount: number, rolledBack: OfflineQueueEntry[]) => void;
type SentEntry = Pick<OfflineQueueEntry, 'at' | 'sentAt'>;

/** When each unanswered entry was sent: its answer may be lost, or come after the app has ended. */
const SENDING_KEY = 'offline.sending.v1';
/** After so many refusals in a row, the service seems to refuse everything: the run ends. */
const REFUSED_IN_A_ROW = 5;

let running: Promise<void> | undefined;
let syncing = false;
let executor: ReplayExecutor | undefined;
let onSettled: OnSettled | undefined;
let onRefused: ((refusesAll: boolean) => void) | undefined;
const retries = createRetries(() => void replayQueue());
/** When each refused write may be retried, by its position. Not stored: a start of the app retries at once. */
const retryAt = new Map<number, number>();
let postponedTimer: ReturnType<typeof setTimeout> | undefined;

export const isQueueableWrite = (request: RequestDescriptor): boolean =>
  kindOf(request) !== undefined;

const isPostponed = ({ at }: OfflineQueueEntry) => performance.now() < (retryAt.get(at) ?? 0);

/** The oldest write that isn't postponed, nor about the same thing as a postponed one. */
function nextDue(): OfflineQueueEntry | undefined {
  const postponedSubjects = new Set<string>();
  return readQueue().find((entry) => {
    const subject = subjectOf(entry);
    if (!isPostponed(entry)) return !subject || !postponedSubjects.has(subject);
    postponedSubjects.add(subject);
    return false;
  });
}

/** Whether the write, sent now, would arrive before an older one that is queued. */
export function wouldOvertake(write: RequestDescriptor): boolean {
  const subject = subjectOf(write);
  const isAbout = (entry: OfflineQueueEntry) => subject !== '' && subjectOf(entry) === subject;
  return nextDue() !== undefined || readQueue().some(isAbout);
}

/** True during a replay that had something to send. */
export const isSyncing = (): boolean => syncing;

interface QueueOptions extends Partial<WriteOwner> {
  /** The write's position in the queue. */
  at?: number;
  /** The service has just refused the write. */
  isRefused?: boolean;
  /** When the write was sent, if no answer came. */
  sentAt?: number;
}

/** False when the phone has no room for the write, which is then lost unless the caller sends it again. */
export function enqueueMutation(
  { url, method, body }: RequestDescriptor,
  { isRefused, sentAt, at = nextPosition(), ...owner }: QueueOptions = {},
): boolean {
  const { userId, dataName } = { ...currentOwner(), ...owner };
  if (isDeletedUser(userId)) return true;
  const entry: OfflineQueueEntry = { userId, dataName, url, method, body, at, sentAt };
  if (isRefused) postpone(entry);
  // A write that was in flight for long may fail after later ones were queued.
  const isStored = storeQueue([...readAll(), entry].sort((a, b) => a.at - b.at));
  // One lost answer doesn't take the app offline, so no return online would start a replay.
  if (!running) retryLater();
  return isStored;
}

/** After a change of user or exam, sends the new owner's writes. All others stay queued. */
export function followSession(): void {
  queueListeners.call();
  if (getQueueLength() > 0) return void replayWithPostponed();
  retries.cancel();
  clearTimeout(postponedTimer);
}

export function registerReplayExecutor(execute: ReplayExecutor): void {
  executor = execute;
}

/** Called after a run, with the number of writes that have arrived and with those to roll back. */
export function registerOnReplaySettled(callback: OnSettled): void {
  onSettled = callback;
}

/** Called after a run in which the service has refused a write, or seems to refuse everything. */
export function registerOnRefused(callback: NonNullable<typeof onRefused>): void {
  onRefused = callback;
}

const otherSentEntries = (entry: OfflineQueueEntry) =>
  kv.getRecords<SentEntry>(SENDING_KEY).filter(({ at }) => at !== entry.at);

/** Called by the executor when the write itself leaves: it may first ask whether the write has arrived. */
export const noteSent = (entry: OfflineQueueEntry): void =>
  kv.setJSON(SENDING_KEY, [...otherSentEntries(entry), { at: entry.at, sentAt: Date.now() }]);

/** The error if the service has refused the write; null if the service has accepted it. */
async function send(
  entry: OfflineQueueEntry,
  execute: ReplayExecutor,
): Promise<FailedRequest | null | 'no answer'> {
  const left = kv.getRecords<SentEntry>(SENDING_KEY).find(({ at }) => at === entry.at);
  try {
    const { error } = await execute({ ...entry, ...left });
    if (isRetryableTransportError(error)) return 'no answer';
    // A 401 refuses the session, which another phone may have ended, not the write. A refusal that comes after
    // a sign-out must not be shown to the next user.
    if (error && entry.userId && (error.status === 401 || !isCurrent(entry))) return 'no answer';
    kv.setJSON(SENDING_KEY, otherSentEntries(entry));
    return error ?? null;
  } catch (error) {
    console.error(error);
    return 'no answer';
  }
}

/** Lets later writes overtake a refused one, which is retried after ever longer pauses. */
function postpone(entry: OfflineQueueEntry): OfflineQueueEntry {
  entry.refusals = (entry.refusals ?? 0) + 1;
  entry.sentAt = undefined;
  retryAt.set(entry.at, performance.now() + pauseAfter(entry.refusals));
  return entry;
}

/** What replaces a refused write in the queue: the same one, postponed, or its halves. */
function afterRefusal(entry: OfflineQueueEntry, error: FailedRequest): OfflineQueueEntry[] {
  const refused = postpone({ ...entry });
  const isContent = refusesContent(error) || (refused.refusals! > 1 && !isTemporaryRefusal(error));
  // One bad answer must not hold up the others.
  const halves = isContent && halvesOfWrite(entry);
  if (halves) {
    retryAt.delete(entry.at);
    return halves.map((body, half) => ({
      ...{ ...entry, refusals: undefined, sentAt: undefined, body },
      at: half ? positionAfter(entry) : entry.at,
    }));
  }
  return [refused];
}

/** The halves of a refused batch aren't rolled back: each is sent by itself first. */
function mustRollBack(left: OfflineQueueEntry, error: FailedRequest): boolean {
  const { refusals = 0 } = left;
  const isLast = refusesContent(error) || refusals >= LAST_REFUSAL;
  return refusals > 0 && isLast && countKept(left) === 0;
}

function retryLater(): void {
  clearTimeout(postponedTimer);
  if (nextDue()) return retries.later();
  const pauses = readQueue()
    .filter(isPostponed)
    .map(({ at }) => retryAt.get(at)! - performance.now());
  if (pauses.length) postponedTimer = setTimeout(() => void replayQueue(), Math.min(...pauses) + 1);
}

/** Replays the queue unless nothing is due: all screens refetch after a run. */
export async function replayIfDue(): Promise<void> {
  if (nextDue()) await replayQueue();
}

/** The tabs of a browser share the queue: only one at a time sends it. */
async function replayInOneTab(execute: ReplayExecutor): Promise<void> {
  if (!nextDue()) return runReplay(execute);
  const before = new Map(readQueue().map(({ at, refusals }) => [at, refusals]));
  await inOneTab(() => {
    // Another tab may have had its turn first. What it was refused is postponed here, too.
    for (const { at, refusals = 0 } of readQueue()) {
      const isNew = refusals > (before.get(at) ?? 0);
      if (isNew) retryAt.set(at, performance.now() + pauseAfter(refusals));
    }
    return runReplay(execute);
  });
}

/** Sends all due writes in order, until the service can't be reached. Calls during a run wait for that run. */
export function replayQueue(): Promise<void> {
  // All screens refetch after a run: don't start one that can't send anything.
  if (!executor || !isOnline()) return Promise.resolve();
  running ??= replayInOneTab(executor).finally(() => {
    running = undefined;
    retryLater();
  });
  return running;
}

/** Replays the queue with the writes that are postponed after a refusal. */
export async function replayWithPostponed(): Promise<void> {
  // A write in flight may be refused once more, which would postpone it again.
  if (running) await running;
  retryAt.clear();
  return replayQueue();
}

async function runReplay(execute: ReplayExecutor): Promise<void> {
  let arrivedCount = 0;
  let refused = 0;
  let refusedInARow = 0;
  const toRollBack: OfflineQueueEntry[] = [];
  try {
    if (nextDue()) {
      syncing = true;
      queueListeners.call();
    }
    while (isOnline() && refusedInARow < REFUSED_IN_A_ROW) {
      const entry = nextDue();
      const error = entry && (await send(entry, execute));
      if (!entry || error === 'no answer') break;
      const left = error ? afterRefusal(entry, error) : [];
      if (error && left.every((one) => mustRollBack(one, error))) toRollBack.push(entry);
      refusedInARow = error ? refusedInARow + 1 : 0;
      if (error) refused += 1;
      else arrivedCount += 1;
      if (!replaceEntry(entry, left)) break;
    }
  } finally {
    // Removed only when the owner is told: during a long run the app may end, or somebody else sign in.
    const rolledBack = toRollBack.filter((entry) => isCurrent(entry) && replaceEntry(entry, []));
    syncing = false;
    queueListeners.call();
    if (arrivedCount > 0 || getQueueLength() === 0) retries.resetPause();
    try {
      // If everything was refused, screens have nothing new to fetch.
      if (arrivedCount || rolledBack.length || !refused) onSettled?.(arrivedCount, rolledBack);
      if (refused) onRefused?.(refusedInARow >= REFUSED_IN_A_ROW);
    } catch (error) {
      console.error(error);
    }
  }
}

/** False if a full phone can't store the change: the entry would be sent again and again. */
function replaceEntry({ at }: OfflineQueueEntry, others: OfflineQueueEntry[]): boolean {
  // The queue may have grown while the entry was in flight.
  const left = readAll().flatMap((entry) => (entry.at === at ? others : [entry]));
  return storeQueue(left.sort((a, b) => a.at - b.at));
}
