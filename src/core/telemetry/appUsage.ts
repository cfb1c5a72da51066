import { AppState, type AppStateStatus } from 'react-native';
import { localDateKey } from '../dates';
import { kv, tryStore } from '../kv';
import { createListeners } from '../listeners';
import { isOnline, subscribeOnline } from '../offline/connectivity';
import { isFinalRefusal } from '../requests/describeRequest';
import { currentToken, currentUserId } from '../session/session';
import { isAccepted, postTelemetry } from './postTelemetry';
import { countTick, emptyBucket, isOngoing, type UsageBucket, type UsageCount } from './usageCount';
import {
  addToOutbox,
  dropExpired,
  noteFailedUpload,
  outboxOf,
  removeFromOutbox,
  type UsageOutboxEntry,
} from './usageOutbox';
import { type AppUsageSummary, wholeNumber } from './usageText';

// Measures how long a signed-in user has the app in front. Seconds are counted into a bucket
// (usageCount.ts); closed buckets wait in the outbox (usageOutbox.ts) until the service has them.

export const WEEK_START = 'mon';
export const SUMMARY_REFRESH_MS = 300_000;

const BUCKET_KEY = 'appUsage.pending.v1';
const TICK_MS = 1_000;
const STORE_EVERY_MS = 5_000;
const UPLOAD_EVERY_MS = 60_000;
const UPLOAD_PAUSE_MS = 30_000;
const UPLOAD_SOON_MS = 2_000;
const NEXT_BATCH_MS = 1_500;
const PER_UPLOAD = 50;
/** A shorter bucket isn't worth an entry of its own. */
const CLOSE_FROM_SECONDS = 5;
/** Offline, one bucket goes on growing: the outbox has room for few entries. */
const CLOSE_OFFLINE_FROM_SECONDS = 5 * 60 * 60;

export interface UsageTrackerState {
  /** Today. */
  date: string;
  counting: boolean;
  /** Today's seconds that the service doesn't know yet. */
  unsyncedSeconds: number;
  queuedEntries: number;
  /** Fresh totals, after an upload that brought some. */
  summary?: AppUsageSummary;
  /** Today's seconds in an upload that the service has just accepted. */
  acceptedSeconds?: number;
}

interface FlushOptions {
  /** Also upload a bucket that holds only a few seconds. */
  force?: boolean;
  /** Don't wait for the pause after the last upload. */
  urgent?: boolean;
}

let storedAt = 0;
let isUploading = false;
let lastUploadAt = 0;
/** The token that the service has refused, or null if there was none. A new token triggers an upload. */
let refusedToken: string | null = null;
let isAwaitingToken = false;
let uploadTimer: ReturnType<typeof setTimeout> | undefined;
/** Undoes what the start has set up; absent while stopped. */
let stop: (() => void) | undefined;
const listeners = createListeners<[state: UsageTrackerState]>();

const userIdOrNull = () => currentUserId() || null;

function readBucket(): UsageBucket {
  const stored = tryStore(() => kv.getJSON<Partial<UsageBucket>>(BUCKET_KEY));
  if (typeof stored?.date !== 'string') return emptyBucket(Date.now(), userIdOrNull());
  return {
    date: stored.date,
    seconds: wholeNumber(stored.seconds),
    sessions: wholeNumber(stored.sessions),
    userId: stored.userId ? String(stored.userId) : null,
  };
}

let count: UsageCount = {
  bucket: readBucket(),
  isCounting: false,
  lastTickAt: Date.now(),
  lastCountingTickAt: 0,
  pendingSessions: 0,
};

function storeBucket(now: number): void {
  kv.setJSON(BUCKET_KEY, count.bucket);
  storedAt = now;
}

/** Moves the bucket to the outbox. Without `force`, a bucket of a few seconds stays if its day and user are current. */
function closeBucket(force: boolean): void {
  const now = Date.now();
  const userId = userIdOrNull();
  const { bucket } = count;
  if (!force && bucket.seconds < CLOSE_FROM_SECONDS && isOngoing(bucket, now, userId)) return;
  addToOutbox(bucket, now);
  count = { ...count, bucket: emptyBucket(now, userId) };
  storeBucket(now);
}

function uploadIn(delayMs: number, options: FlushOptions): void {
  if (!stop) return;
  uploadTimer ??= setTimeout(() => {
    uploadTimer = undefined;
    void flushAppUsage(options);
  }, delayMs);
}

function cancelUploadTimer(): void {
  clearTimeout(uploadTimer);
  uploadTimer = undefined;
}

function tick(): void {
  const now = Date.now();
  const userId = userIdOrNull();
  const before = count;
  const isInUse = userId !== null && AppState.currentState === 'active';
  count = countTick(before, { now, userId, isInUse });

  const hasNewBucket =
    count.bucket.date !== before.bucket.date || count.bucket.userId !== before.bucket.userId;
  const hasStopped = before.isCounting && !isInUse;
  if (hasNewBucket) addToOutbox(before.bucket, now);
  if (hasNewBucket || hasStopped) uploadIn(UPLOAD_SOON_MS, { force: true });
  const hasStarted = isInUse && !before.isCounting;
  if (hasStarted && outboxOf(userId).length) uploadIn(UPLOAD_SOON_MS, {});
  if (isAwaitingToken && currentToken() !== refusedToken) {
    isAwaitingToken = false;
    uploadIn(UPLOAD_SOON_MS, {});
  }
  if (hasNewBucket || hasStopped || (isInUse && now - storedAt >= STORE_EVERY_MS)) storeBucket(now);
  listeners.call(getTrackerState());
}

function onAppState(appState: AppStateStatus): void {
  if (appState === 'active') {
    // The time away is never counted.
    count = { ...count, lastTickAt: Date.now() };
    tick();
    return;
  }
  // The system may end the app at any time from here on.
  closeBucket(true);
  if (appState === 'background') void flushAppUsage({ force: true, urgent: true });
}

export function initAppUsageTracking(): void {
  if (stop) return;
  count = { ...count, bucket: readBucket(), lastTickAt: Date.now() };
  closeBucket(true);

  const appState = AppState.addEventListener('change', onAppState);
  const stopListening = subscribeOnline((online) => {
    if (online) void flushAppUsage({ force: true, urgent: true });
  });
  const ticks = setInterval(tick, TICK_MS);
  const uploads = setInterval(() => void flushAppUsage(), UPLOAD_EVERY_MS);
  stop = () => {
    appState.remove();
    stopListening();
    clearInterval(ticks);
    clearInterval(uploads);
    cancelUploadTimer();
  };
  uploadIn(UPLOAD_SOON_MS, { force: true });
  tick();
}

export function stopAppUsageTracking(): void {
  stop?.();
  stop = undefined;
  count = { ...count, isCounting: false };
}

const send = (batch: UsageOutboxEntry[]) =>
  postTelemetry('/app-usage/flush', {
    today: localDateKey(),
    weekStart: WEEK_START,
    entries: batch.map(({ flushId, date, seconds, sessions, platform }) => ({
      flushId,
      date,
      seconds,
      sessions,
      platform,
    })),
  });

function awaitTokenAfter(token: string | null): void {
  refusedToken = token;
  isAwaitingToken = true;
}

/** Uploads the counted time. Returns the service's fresh totals, or null if it sent none. */
export async function flushAppUsage({
  force = false,
  urgent = false,
}: FlushOptions = {}): Promise<AppUsageSummary | null> {
  const now = Date.now();
  const token = currentToken();
  if (!currentUserId() || isUploading) return null;
  if (!token) awaitTokenAfter(null);
  if (!urgent && now - lastUploadAt < UPLOAD_PAUSE_MS) return null;
  if (!isOnline() || !token) {
    if (count.bucket.seconds < CLOSE_OFFLINE_FROM_SECONDS) storeBucket(now);
    else closeBucket(true);
    return null;
  }
  closeBucket(force);
  dropExpired(now);
  const userId = currentUserId();
  const batch = outboxOf(userId).slice(0, PER_UPLOAD);
  if (!batch.length) return null;

  isUploading = true;
  lastUploadAt = now;
  // Reports the queued entries: totals that are fetched from now on may already contain them.
  listeners.call(getTrackerState());
  const answer = await send(batch);
  isUploading = false;
  if (answer.status === 401) awaitTokenAfter(token);

  if (!isAccepted(answer)) {
    lastUploadAt = 0;
    if (isFinalRefusal(answer)) removeFromOutbox(batch);
    else noteFailedUpload(batch);
    return null;
  }
  removeFromOutbox(batch);
  if (outboxOf(userIdOrNull()).length) {
    cancelUploadTimer();
    uploadIn(NEXT_BATCH_MS, { force: true, urgent: true });
  }
  const state = getTrackerState();
  // Another user may have signed in meanwhile, and must not see these totals.
  if (currentUserId() !== userId) {
    listeners.call(state);
    return null;
  }
  const { summary } = (answer.body ?? {}) as { summary?: AppUsageSummary };
  const acceptedSeconds = secondsOn(state.date, batch);
  listeners.call({ ...state, acceptedSeconds, ...(summary && { summary }) });
  return summary ?? null;
}

/** After the deletion of an account. */
export function dropUsageOf(userId: string): void {
  removeFromOutbox(outboxOf(userId));
  if (count.bucket.userId !== userId) return;
  const now = Date.now();
  count = { ...count, bucket: emptyBucket(now, null) };
  storeBucket(now);
}

const secondsOn = (date: string, entries: UsageOutboxEntry[]): number =>
  entries.filter((entry) => entry.date === date).reduce((sum, entry) => sum + entry.seconds, 0);

function unsyncedOn(date: string, userId: string | null, queued: UsageOutboxEntry[]): number {
  const { bucket } = count;
  const isOpen = userId !== null && bucket.userId === userId && bucket.date === date;
  return secondsOn(date, queued) + (isOpen ? bucket.seconds : 0);
}

/** The seconds of the current user on that day that the service doesn't know yet. */
export function getUnsyncedSeconds(date: string = localDateKey()): number {
  const userId = userIdOrNull();
  return unsyncedOn(date, userId, outboxOf(userId));
}

export function getTrackerState(): UsageTrackerState {
  const date = localDateKey();
  const userId = userIdOrNull();
  const queued = outboxOf(userId);
  return {
    date,
    counting: count.isCounting,
    unsyncedSeconds: unsyncedOn(date, userId, queued),
    queuedEntries: queued.length,
  };
}

/** Calls at once, then every second and after each upload. Returns the function that unsubscribes. */
export function subscribeAppUsage(listener: (state: UsageTrackerState) => void): () => void {
  const unsubscribe = listeners.add(listener);
  listener(getTrackerState());
  return unsubscribe;
}
