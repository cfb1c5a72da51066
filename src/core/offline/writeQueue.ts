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
  nextPlace,
  placeAfter,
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
  isOfTheMoment,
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

type OnSettled = (handled: number, takenBack: OfflineQueueEntry[]) => void;
type Leaving = Pick<OfflineQueueEntry, 'at' | 'sentAt'>;

/** Which entries have left, and when: the answer may be lost, or come after the app has ended. */
const SENDING_KEY = 'offline.sending.v1';
/** A service that refuses so many writes in a row has something against all of them. */
const REFUSED_IN_A_ROW = 5;

let running: Promise<void> | undefined;
let syncing = false;
let executor: ReplayExecutor | undefined;
let onSettled: OnSettled | undefined;
let onRefused: ((refusesAll: boolean) => void) | undefined;
const retries = createRetries(() => void replayQueue());
/** Until when refused writes step aside, by their place. A start of the app knows of none. */
const asideUntil = new Map<number, number>();
let asideTimer: ReturnType<typeof setTimeout> | undefined;

export const isQueueableWrite = (request: RequestDescriptor): boolean =>
  kindOf(request) !== undefined;

const isAside = ({ at }: OfflineQueueEntry) => performance.now() < (asideUntil.get(at) ?? 0);

/** The oldest write that isn't put off, nor about the same thing as one that is. */
function nextDue(): OfflineQueueEntry | undefined {
  const putOff = new Set<string>();
  return readQueue().find((entry) => {
    const subject = subjectOf(entry);
    if (!isAside(entry)) return !subject || !putOff.has(subject);
    putOff.add(subject);
    return false;
  });
}

/** True for a write that would overtake what was done before it. */
export function isBehindOthers(write: RequestDescriptor): boolean {
  const subject = subjectOf(write);
  const isAbout = (entry: OfflineQueueEntry) => subject !== '' && subjectOf(entry) === subject;
  return nextDue() !== undefined || readQueue().some(isAbout);
}

/** True while a replay that had something to send is under way. */
export const isSyncing = (): boolean => syncing;

interface Waiting extends Partial<WriteOwner> {
  /** Its place in the queue. */
  at?: number;
  /** The service has just refused it. */
  isRefused?: boolean;
  /** When it left, if no answer came. */
  sentAt?: number;
}

/** False when the phone's store has no room for the write: it is then lost unless sent again. */
export function enqueueMutation(
  { url, method, body }: RequestDescriptor,
  { isRefused, sentAt, at = nextPlace(), ...owner }: Waiting = {},
): boolean {
  const { userId, dataName } = { ...currentOwner(), ...owner };
  if (isDeletedUser(userId)) return true;
  const entry: OfflineQueueEntry = { userId, dataName, url, method, body, at, sentAt };
  if (isRefused) stepAside(entry);
  // One that was on its way for long may fail after later ones were queued.
  const isStored = storeQueue([...readAll(), entry].sort((a, b) => a.at - b.at));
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
  if (getQueueLength() > 0) return void replayAll();
  retries.cancel();
  clearTimeout(asideTimer);
}

export function registerReplayExecutor(execute: ReplayExecutor): void {
  executor = execute;
}

/** Called after a run, with how many writes have arrived and which ones were taken back. */
export function registerOnReplaySettled(callback: OnSettled): void {
  onSettled = callback;
}

/** Called after a run in which the service has refused something, or all that it was sent. */
export function registerOnRefused(callback: NonNullable<typeof onRefused>): void {
  onRefused = callback;
}

const leavingBeside = (entry: OfflineQueueEntry) =>
  kv.getRecords<Leaving>(SENDING_KEY).filter(({ at }) => at !== entry.at);

/** For the executor, which may first have to ask whether the service has the write. */
export const noteLeaving = (entry: OfflineQueueEntry): void =>
  kv.setJSON(SENDING_KEY, [...leavingBeside(entry), { at: entry.at, sentAt: Date.now() }]);

/** The error with which the service has refused the write, null once it has taken it. */
async function send(
  entry: OfflineQueueEntry,
  execute: ReplayExecutor,
): Promise<FailedRequest | null | 'no answer'> {
  const left = kv.getRecords<Leaving>(SENDING_KEY).find(({ at }) => at === entry.at);
  try {
    const { error } = await execute({ ...entry, ...left });
    if (isRetryableTransportError(error)) return 'no answer';
    // Not the write is refused, but the session, which another phone may have ended. And nobody else is
    // to hear of a refusal that came after a sign-out.
    if (error && entry.userId && (error.status === 401 || !isCurrent(entry))) return 'no answer';
    kv.setJSON(SENDING_KEY, leavingBeside(entry));
    return error ?? null;
  } catch (error) {
    console.error(error);
    return 'no answer';
  }
}

/** Nothing waits behind a refused write; it is tried again after ever longer pauses. */
function stepAside(entry: OfflineQueueEntry): OfflineQueueEntry {
  entry.refusals = (entry.refusals ?? 0) + 1;
  entry.sentAt = undefined;
  asideUntil.set(entry.at, performance.now() + pauseAfter(entry.refusals));
  return entry;
}

/** What a refused write becomes: itself, put off, or its halves. */
function afterRefusal(entry: OfflineQueueEntry, error: FailedRequest): OfflineQueueEntry[] {
  const refused = stepAside({ ...entry });
  const isContent = refusesContent(error) || (refused.refusals! > 1 && !isOfTheMoment(error));
  // One bad answer must not hold the others.
  const halves = isContent && halvesOfWrite(entry);
  if (halves) {
    asideUntil.delete(entry.at);
    return halves.map((body, half) => ({
      ...{ ...entry, refusals: undefined, sentAt: undefined, body },
      at: half ? placeAfter(entry) : entry.at,
    }));
  }
  return [refused];
}

/** Never the halves of a refused batch: each is sent by itself first. */
function isGivenUp(left: OfflineQueueEntry, error: FailedRequest): boolean {
  const { refusals = 0 } = left;
  const isLast = refusesContent(error) || refusals >= LAST_REFUSAL;
  return refusals > 0 && isLast && countKept(left) === 0;
}

function retryLater(): void {
  clearTimeout(asideTimer);
  if (nextDue()) return retries.later();
  const pauses = readQueue()
    .filter(isAside)
    .map(({ at }) => asideUntil.get(at)! - performance.now());
  if (pauses.length) asideTimer = setTimeout(() => void replayQueue(), Math.min(...pauses) + 1);
}

/** For a write that must not overtake others. Does nothing without any: after a run, all screens ask anew. */
export async function sendDue(): Promise<void> {
  if (nextDue()) await replayQueue();
}

/**
 * Sends what is due, in order and one entry at a time, until the service can't be reached. Whoever asks
 * while it is being sent waits for that run.
 */
export function replayQueue(): Promise<void> {
  // After a run all screens ask the service anew: there must be none that can't send anything.
  if (!executor || !isOnline()) return Promise.resolve();
  running ??= sendAll(executor).finally(() => {
    running = undefined;
    retryLater();
  });
  return running;
}

/** Sends at once, too, what was put off after a refusal. */
export async function replayAll(): Promise<void> {
  // What is on its way may be refused once more, and would step aside again.
  if (running) await running;
  asideUntil.clear();
  return replayQueue();
}

async function sendAll(execute: ReplayExecutor): Promise<void> {
  let handled = 0;
  let refused = 0;
  let refusedInARow = 0;
  const givenUp: OfflineQueueEntry[] = [];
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
      if (error && left.every((one) => isGivenUp(one, error))) givenUp.push(entry);
      refusedInARow = error ? refusedInARow + 1 : 0;
      if (error) refused += 1;
      else handled += 1;
      if (!replaceEntry(entry, left)) break;
    }
  } finally {
    // Not before its owner is told: the app may end during a long run, or somebody else sign in.
    const takenBack = givenUp.filter((entry) => isCurrent(entry) && replaceEntry(entry, []));
    syncing = false;
    queueListeners.call();
    if (handled > 0 || getQueueLength() === 0) retries.beginAnew();
    try {
      // After a run in which all was refused, no screen has anything new to ask for.
      if (handled || takenBack.length || !refused) onSettled?.(handled, takenBack);
      if (refused) onRefused?.(refusedInARow >= REFUSED_IN_A_ROW);
    } catch (error) {
      console.error(error);
    }
  }
}

/** False when it is still stored: it would be sent again and again. */
function replaceEntry({ at }: OfflineQueueEntry, others: OfflineQueueEntry[]): boolean {
  // Meanwhile the queue may have grown or changed its user.
  const left = readAll().flatMap((entry) => (entry.at === at ? others : [entry]));
  return storeQueue(left.sort((a, b) => a.at - b.at));
}
